/*
 * Copies a message into a new record and queues it.
 */
#pragma once

#include "eventservice/integration/TervaskGeneralMessages.h"
#include "eventservice/records/ClientInit.h"

// What both adapters copy alike.
namespace EventService {

inline void QueueAbTest(const TervaskGeneralClientInitExtended& message) {
  ClientInitExtended record;
  record.AbTest = message.AbTestName;
  record.AbTestGroup = message.AbTestGroup;
  record.Queue();
}

// The caller names Record, and Message is deduced. Record needs a default constructor, a Take for
// that message, and Queue.
template <class Record, class Message>
void QueueAs(const Message& message) {
  Record record;
  record.Take(message);
  record.Queue();
}

}  // namespace EventService
