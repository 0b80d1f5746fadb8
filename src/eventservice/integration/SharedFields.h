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

template <class Record, class Message>
void QueuePurchase(const Message& message, int levelIndex) {
  Record record;
  record.LevelIndex = levelIndex;
  record.LocalCurrency = message.LocalCurrency;
  record.LocalPrice = message.LocalPrice;
  record.ProductFamily = message.ProductFamily;
  record.ProductId = message.ProductId;
  record.ProductSubFamily = message.ProductSubFamily;
  record.PurchaseValue = message.PurchaseValue;
  record.Receipt = message.Receipt;
  record.StoreId = message.StoreId;
  record.TransactionId = message.TransactionId;
  record.InAppPurchaseEventId = message.InAppPurchaseEventId;
  record.SignedReceipt = message.SignedReceipt;
  record.Queue();
}

}  // namespace EventService
