/*
 * Follows single values through the module's queue, its periodic sync and the provider behind it.
 * Saving changes the local value at once and queues it, syncing sends the queue and takes higher
 * revisions from the provider, and the account's status decides what can be loaded.
 */
#include <gmock/gmock.h>

#include "cloudsave/datacloud/DataCloud.h"
#include "framework/storage/DataCacheLite.h"
#include "support/Stage.h"

namespace {

using Quillon::DataCacheLite;
using Quillon::DataCloudSystem::DataCloud;
using Quillon::DataCloudSystem::DataInfo;

class DataCloudModule : public testing::Test {
 protected:
  DataCloudModule() {
    module.Initialize();
    // Keeps the ids of the latest update only.
    module.DataUpdated.Add([this](const std::vector<std::string>& ids) { updated = ids; });
  }
  static std::string AtProvider(const std::string& id) {
    return DataCacheLite::DecodeBase64(DataCacheLite::LoadString(id));
  }
  static std::size_t Queued() {
    // Reads the stored cache and not the module's memory, so the counts also show that the queue
    // is saved.
    return DataCacheLite::LoadData<DataCloud::CachedData>("data-cloud-cache")->SendToCloudQueue.size();
  }

  Stage stage;
  DataCloud& module = DataCloud::CreateInstance();
  std::vector<std::string> updated;
};

TEST_F(DataCloudModule, ChangesWaitInTheQueueUntilTheNextSync) {
  for (const char* text : {"a", "a", "b", "c"})
    module.SaveString("x", text);
  module.SaveString("y", "d");
  // Four and not five, because saving "a" again changes nothing. Clearing the queue then leaves
  // the latest change for each id, one for x and one for y.
  EXPECT_EQ(Queued(), 4u);
  module.ClearDataQueue();
  EXPECT_EQ(Queued(), 2u);
  EXPECT_EQ(module.LoadString("x"), "c");
  EXPECT_EQ(AtProvider("x"), "");

  // Long enough for the periodic sync to come round.
  stage.Play(121);
  EXPECT_EQ(Queued(), 0u);
  // The first "a" has revision 0, and "b" and "c" raise it to 2; the repeated "a" did not count.
  EXPECT_EQ(AtProvider("x"), R"({"Id":"x","Data":"c","Revision":2})");

  module.DeleteData("x");
  EXPECT_FALSE(module.LoadString("x"));
  EXPECT_THAT(module.GetAllIds(), testing::ElementsAre("y"));
}

TEST_F(DataCloudModule, AHigherRevisionIsTakenAndGarbageIsSkipped) {
  module.SaveString("x", "mine");
  module.Cloud()->SetData("broken", "not Base64!");
  module.Cloud()->SetData("x", DataCacheLite::SerializeAndEncode(DataInfo{"x", "theirs", 4}, false));
  // Revision 4 beats the local one, so "theirs" is taken and the queued "mine" must not be sent
  // over it. The broken entry is passed over without stopping the sync.
  module.Sync();
  EXPECT_THAT(updated, testing::ElementsAre("x"));
  EXPECT_EQ(module.LoadString("x"), "theirs");
  EXPECT_THAT(AtProvider("x"), testing::HasSubstr("theirs"));

  module.Cloud()->AccountChanged(Quillon::AccountStatus::LoggedOut);
  // Logging out hides the value but does not delete it, as the next login shows.
  EXPECT_FALSE(module.LoadString("x"));
  module.Cloud()->AccountChanged(Quillon::AccountStatus::LoggedIn);
  EXPECT_EQ(module.LoadString("x"), "theirs");
}

}  // namespace
