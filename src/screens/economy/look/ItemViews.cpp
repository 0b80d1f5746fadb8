/*
 * Builds the templates of reward views and collected tokens in code and shows them all on one
 * gallery page. Each builder receives an empty root, gives it a size, adds the view component and
 * fills that component's references with the widgets it creates. The reward builders share one
 * skeleton and the token builders another, then add what is special to them. Builders find each
 * other's templates by name, so the names given at registration and those looked up here must
 * agree.
 */
#include "screens/economy/look/ItemViews.h"

#include "engine/base/Run.h"
#include "engine/objects/Templates.h"
#include "kit/Basics.h"
#include "kit/Gallery.h"
#include "metagame/collectables/CollectableData.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/rewards/RewardViewDatabase.h"
#include "presentation/localization/LocalizedTextMeshPro.h"
#include "screens/economy/ChestRewardView.h"
#include "screens/economy/CollectableGroupUIPrefab.h"
#include "screens/economy/MultipliedRewardsAnimation.h"
#include "screens/economy/RewardView.h"
#include "screens/economy/RewardViewLabelAdapter.h"
#include "screens/economy/VipPromoRewardView.h"
#include "screens/flights/look/Sparkles.h"

namespace Screens::Look {
namespace {

using Engine::Place;
using Engine::SceneObject;
using Engine::Templates;

constexpr Engine::Vector2 RewardSize{200, 200}, TokenSize{110, 110};

// A share of the parent, whatever its size.
Place Share(Engine::Vector2 from, Engine::Vector2 to) {
  // The anchors alone decide the rectangle: with no offset and no extra size, it grows and shrinks
  // with the parent.
  return {.anchorMin = from, .anchorMax = to, .position = {}, .size = {}};
}

void SetSize(SceneObject& root, Engine::Vector2 size) {
  // The root may have a rectangle already, so it is reused rather than added twice.
  root.GetOrAdd<Engine::Rectangle>().Put(Place::Center(size));
}

Engine::Label& AddAmountLabel(Kit::Parent parent, float size, const Place& place) {
  return Kit::AddLabel(
      parent, {.size = size, .oneLine = true, .shadow = 4, .outline = 5, .place = place, .name = "Amount"});
}

void BuildMultiplier(SceneObject& root) {
  SetSize(root, RewardSize);
  auto& badge = root.Add<Screens::MultipliedRewardsAnimation>();
  badge.uiParticle = AddSparkles(root, 18, 170);
  badge.multipliedText =
      Kit::AddLabel(root, {.size = 120, .color = Engine::Color::Hex(0xffd54a), .shadow = 8, .outline = 9});
}

// The skeleton for each view derived from RewardView. It returns the concrete type, so that a
// builder can go on to set the fields of a subclass.
template <class View>
View& AddRewardView(SceneObject& root) {
  SetSize(root, RewardSize);
  auto& view = root.Add<View>();
  // In a root of 200 by 200 this gives 176 by 172, with the free strip at the bottom left to the
  // amount.
  view.itemImage = Kit::AddIcon(root, "gift", Share({0.06f, 0.14f}, {0.94f, 1}));
  // The words get a group of fixed size, unlike the icon. Their font size and offsets are meant
  // for 200 by 200, and the adapter scales the whole group when the view has another size.
  auto& words = Engine::AddWidget<Engine::Group>(root, "Words", Place::Center(RewardSize));
  view.labelAdapters = {words.Add<Screens::RewardViewLabelAdapter>()};
  view.itemAmount = AddAmountLabel(words, 60, Place::Bottom(72, -4));
  view.multipliedRewardsAnimation = Templates::Get("MultipliedRewards");
  return view;
}

void BuildUnlimitedView(SceneObject& root) {
  AddRewardView<Screens::RewardView>(root);
  // The mark covers the upper right corner and juts out a little: 2% of the width to the right and
  // 6% of the height at the top.
  Kit::AddIcon(root, "items/unlimited", Share({0.56f, 0.68f}, {1.02f, 1.06f}));
}

// The icon is the week's plain token.
void BuildDoubleTokensView(SceneObject& root) {
  const Screens::RewardView& view = AddRewardView<Screens::RewardView>(root);
  // Added to the group that carries the adapter, not to the root, so that it scales together with
  // the amount.
  Kit::AddLabel(*view.labelAdapters.front(), {.text = "x2",
                                              .size = 64,
                                              .color = Engine::Color::Hex(0xffd54a),
                                              .shadow = 4,
                                              .outline = 6,
                                              .place = Place::At({1, 1}, {100, 76}, {8, 12})});
}

void BuildVipPromoView(SceneObject& root) {
  auto& view = AddRewardView<Screens::VipPromoRewardView>(root);
  // VipPromoRewardView::SetupView doesn't call the base class and sets no picture, so the icon
  // chosen here is the one that stays.
  view.itemImage->image = Kit::Icon("vip").Picture();
  view.button = root.Add<Engine::Button>();
  // The localizing component sits on the amount label itself, and SetupView hands it the number of
  // days as its one parameter.
  view.daysFreeTmp = view.itemAmount->Add<Brisoka::Localization::Components::LocalizedTextMeshPro>();
  view.daysFreeTmp->localizationKey = "lwk_vip_promo_days_free";
  view.daysFreeTmp->parameters = {""};
}

// Has no amount label and no adapter, so it doesn't use the skeleton of the other rewards.
void BuildChestView(SceneObject& root) {
  SetSize(root, RewardSize);
  root.Add<Screens::ChestRewardView>().chestImage = Kit::AddIcon(root, "chest", Place::Fill());
}

template <class View>
View& AddTokenView(SceneObject& root) {
  SetSize(root, TokenSize);
  auto& view = root.Add<View>();
  view.collectableImage = Kit::AddIcon(root, "star", Place::Fill());
  // Anchored to the lower right corner and moved 18 out to the right and 14 down, so that the
  // number overlaps the edge of the icon.
  view.collectableAmount = AddAmountLabel(root, 46, Place::At({1, 0}, {80, 56}, {18, -14}));
  return view;
}

void BuildTokenGroup(SceneObject& root) {
  auto& group = AddTokenView<Screens::CollectableGroupUIPrefab>(root);
  group.collectableImage->blocksTouches = true;
  group.button = root.Add<Engine::Button>();
  group.collectableUIPrefab = Templates::Get("CollectableUI");
  // Members of a group are shown at 0.8 of a token's size, so 110 becomes 88.
  group.collectableSize = {0.8f, 0.8f, 1};
  // Below it and to the left: groups stand at the right end of their line, near the edge.
  auto& members = Kit::AddLine(root, Place::At({1, 1}, {0, 110}, {0, -112}), 0);
  // Only the width follows the members, from 0 upwards; the height stays at 110.
  members.Add<Engine::Fitter>().height = false;
  group.groupParent = members.Object();
  group.groupParentCanvasGroup = members.Add<Engine::Group>();
}

void ShowItems(Engine::Canvas& canvas) {
  const Metagame::GameConfiguration& game = Metagame::GameConfiguration::Get();
  // Comes before the first view, because it also initializes the database that the loop below
  // reads.
  LendInventory();
  int count = 0;
  // Four cards a row, 250 apart and centred: x is -375, -125, 125, 375. Rows start at 820 and go
  // down by 225, so the fifth card, with count 4, lies at -375, 595.
  const auto nextCard = [&]() -> SceneObject& {
    const Engine::Vector2 at{static_cast<float>(count % 4) * 250 - 375,
                             820 - static_cast<float>(count / 4) * 225};
    ++count;
    return Engine::AddWidget<Engine::Group>(canvas.Object(), "Card", Place::Center(RewardSize, at)).Object();
  };
  for (const auto& entry : game.RewardsViewDatabase->m_RewardPrefabs) {
    const auto& id = entry->RewardIds.front();
    Screens::RewardView::Show({{{id, id->IsUnlimited ? 30 + 60 * (count % 2) : 3}}}, nextCard());
  }
  // A copy, so that adding the jigsaw kind leaves the database's own list as it was.
  auto kinds = game.CollectablesDatabase->AllCollectables();
  kinds.push_back(game.CollectablesDatabase->jigsawCollectable);
  for (const auto& kind : kinds) {
    Instantiate<Screens::CollectableUIPrefab>(Templates::Get("CollectableUI"), &nextCard())
        .Setup(kind->Icon(0), 4, true, true);
  }
  // Indexes 1 and 2 need three kinds. The jigsaw is one of them, so the database has to supply at
  // least two more.
  const std::vector<Metagame::CollectableData> group{{0, kinds[1], 3, 2, 1, true},
                                                     {0, kinds[2], 3, 1, 1, true}};
  Instantiate<Screens::CollectableGroupUIPrefab>(Templates::Get("CollectableGroupUI"), &nextCard())
      .Setup(kinds[1]->groupIcon, 3, true, &group, true);
}

}  // namespace

void LendInventory() {
  // Owns the inventory beyond this call; a local pointer would destroy it on return.
  static Engine::RunLocal<std::unique_ptr<Metagame::InventoryManager>> inventory;
  // An inventory that exists already is kept, so pages can call this repeatedly.
  if (Metagame::InventoryManager::Current()) return;
  const Metagame::GameConfiguration& game = Metagame::GameConfiguration::Get();
  // Runs before the inventory is constructed, as that is given this database.
  game.RewardsViewDatabase->Init();
  *inventory =
      std::make_unique<Metagame::InventoryManager>(*game.InventoryDatabase, *game.RewardsViewDatabase);
}

void RegisterItemViews() {
  // The names are keys: the builders above ask for "MultipliedRewards" and "CollectableUI", and
  // the gallery page asks for both token templates.
  Templates::Register("MultipliedRewards", BuildMultiplier);
  Templates::Register("RewardView", AddRewardView<Screens::RewardView>);
  Templates::Register("UnlimitedRewardView", BuildUnlimitedView);
  Templates::Register("DoubleTokensRewardView", BuildDoubleTokensView);
  Templates::Register("VipPromoRewardView", BuildVipPromoView);
  Templates::Register("ChestRewardView", BuildChestView);
  Templates::Register("CollectableUI", AddTokenView<Screens::CollectableUIPrefab>);
  Templates::Register("CollectableGroupUI", BuildTokenGroup);
  Kit::Gallery::Add("Items", ShowItems);
}

}  // namespace Screens::Look
