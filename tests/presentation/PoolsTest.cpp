/*
 * Checks the two ways of reusing objects instead of creating them anew. ObjectPooler is a
 * component with a stock of copies of one template, which may or may not grow. PoolManager is
 * reached through static calls, keeps a pool per template and takes views back with Return or
 * ReturnAll. Both tests of reuse also destroy a pooled object from outside, after which the pool
 * must no longer hand it out.
 */
#include <gtest/gtest.h>

#include "engine/ui/Picture.h"
#include "presentation/common/ObjectPooler.h"
#include "presentation/common/PoolManager.h"
#include "support/Stage.h"

using namespace Engine;
using Loomwick::LWKPoolManager::Scripts::PoolManager;
using LoomwickCommon::PoolSystem::ObjectPooler;

namespace {

const ObjectTemplate Coin("Coin", [](SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Center({50, 60}));
  root.Add<Picture>();
});

}  // namespace

TEST(ObjectPoolers, GiveFreeCopiesAndGrowIfTheyMay) {
  Stage stage;
  for (bool grows : {true, false}) {
    SceneObject& object = stage.Make();
    // Kept inactive until itemToPool is set, so that the component doesn't wake up without its
    // template.
    object.SetActive(false);
    auto& pooler = object.Add<ObjectPooler>();
    pooler.itemToPool = {Coin, 3, grows};
    object.SetActive(true);
    // Puts all three copies to use, so that the fourth request has to grow the pool or come back
    // empty.
    for (int i = 0; i < 3; ++i) {
      pooler.GetPooledGameObjectClass<Picture>()->Object().SetActive(true);
    }
    SceneObject* fourth = pooler.GetPooledGameObject();
    EXPECT_EQ(fourth != nullptr, grows);
    if (fourth) {
      fourth->SetActive(true);
    }
    SceneObject* first = pooler.PooledObjects().front();
    pooler.MoveBackToPool(*first);
    EXPECT_EQ(pooler.GetPooledGameObject(), first);
    EXPECT_EQ(pooler.PooledObjects().size(), grows ? 4u : 3u);
    // All remaining copies are in use now, so the growing pool must make another and the fixed one
    // has nothing to give until MoveAllBackToPool.
    DestroyNow(first);
    EXPECT_EQ(pooler.GetPooledGameObject() != nullptr, grows) << "a destroyed copy is forgotten";
    pooler.MoveAllBackToPool();
    EXPECT_TRUE(pooler.GetPooledGameObject());
  }
}

TEST(PoolManagers, UseReturnedViewsAgainOldestFirst) {
  Stage stage;
  auto& manager = stage.Add<PoolManager>("Pools");
  // One manager is enough: the second is gone after a frame.
  stage.Add<PoolManager>("Second");
  stage.Frame();
  EXPECT_EQ(Scenes::FindObject("Second"), nullptr);

  SceneObject& parent = stage.Make();
  auto& a = PoolManager::InstantiatePooledObject<Picture>(Coin, &parent);
  auto& b = PoolManager::InstantiatePooledObject<Picture>(Coin, {10, 20}, &parent);
  EXPECT_EQ(b.Object().LocalPosition(), (Vector3{10, 20}));
  // Spoils size and scale, which must be back at the template's values when the view is used
  // again.
  b.Box().SetSize({500, 500});
  b.Object().SetLocalScale(3);
  PoolManager::Return(b);
  PoolManager::Return(a);
  // A repeated return changes nothing: b keeps its place before a and is the next to be handed
  // out.
  PoolManager::Return(b);
  EXPECT_TRUE(manager.Object().Find("SubPool_Coin/Coin"));
  EXPECT_FALSE(b.Object().IsActive());

  auto& again = PoolManager::InstantiatePooledObject<Picture>(Coin, &parent);
  EXPECT_EQ(&again, &b);
  EXPECT_TRUE(b.Object().IsActive());
  EXPECT_EQ(b.Box().Size(), (Vector2{50, 60}));
  EXPECT_EQ(b.Object().LocalScale(), Vector3::One());
  EXPECT_EQ(b.Box().AnchoredPosition(), Vector2{});

  PoolManager::ReturnAll(Coin);
  EXPECT_FALSE(b.Object().IsActive());
  // Here a has waited since before ReturnAll brought b back, so a comes first.
  EXPECT_EQ(&PoolManager::InstantiatePooledObject<Picture>(Coin), &a);
  DestroyNow(&b.Object());
  EXPECT_NE(&PoolManager::InstantiatePooledObject<Picture>(Coin), &a) << "a destroyed view is left out";
}

TEST(PoolManagers, DestroyWhatNoPoolHasMade) {
  Stage stage;
  stage.Add<PoolManager>();
  PoolManager::ReturnAll(Coin);
  EXPECT_TRUE(stage.Logged("[QHXPOOLER] You are trying to pool everything of something that is not pooled."));
  // An object that came from no pool is reported and then destroyed, not kept.
  PoolManager::Return(stage.Make("Stranger"));
  EXPECT_TRUE(stage.Logged("[QHXPOOLER] Couldn't find pool for object Stranger or Stranger is not a pooled"));
  stage.Frame();
  EXPECT_EQ(Scenes::FindObject("Stranger"), nullptr);
}
