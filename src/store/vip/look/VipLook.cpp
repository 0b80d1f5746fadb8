/*
 * Builds the six VIP views in code and registers each as a template and in the gallery. The views
 * share a frame: a night background, a castle, and a gilt panel with the list of benefits. Offers
 * add a close button, the subscription terms and three links, then either a row of plan cards or a
 * trial with a ticket for each day; the thanks view adds a text and one button. Each builder puts
 * its view component on the root first and then hands it the buttons and texts it has to fill or
 * listen to.
 */
#include "store/vip/look/VipLook.h"

#include "analytics/Analytics.h"
#include "engine/objects/Templates.h"
#include "kit/Kit.h"
#include "store/vip/look/VipGallery.h"
#include "store/vip/views/LwkVipFullPopup.h"
#include "store/vip/views/LwkVipGrantedView.h"
#include "store/vip/views/LwkVipPromoPopup.h"
#include "store/vip/views/VipFullPopupView.h"
#include "store/vip/views/VipPromoBulletView.h"
#include "store/vip/views/VipPromotionalView.h"
#include "store/vip/views/VipTrialSigns.h"

namespace Store::Look {
namespace {

using Engine::AddWidget;
using Engine::Color;
using Engine::Place;
using Engine::SceneObject;
using Engine::Vector2;

constexpr int VipOrder = Kit::CanvasOrder::Chests + 50;  // the wheel's chest offers VIP
constexpr Color Royal = Color::Hex(0x4a2a92), RoyalWell = Color::Hex(0x32196e),
                RoyalSide = Color::Hex(0x1a0c44);
constexpr Color Gilt = Color::Hex(0xffd54a), Lilac = Color::Hex(0xd5c2ff);
constexpr float VipPanelWidth = 940, OfferHeight = 1190, ThanksHeight = 860;
// Tops are measured down from the panel's upper edge. The benefits end at 122 + 384 = 506, the
// cards run from 560 to 990, and the terms from 1030 to 1154 of the offer's 1190.
constexpr float BenefitHeight = 116, PlansTop = 560, PlanHeight = 430;

// Across the parent, with a margin on both sides.
Place VipStrip(float top, float height, float margin) {
  Place place = Place::Top(height, top);
  // The width is counted from the parent's: a margin of 40 gives -80, which in a panel of 940
  // leaves 860.
  place.size.x = -2 * margin;
  return place;
}

// --- what all views have ---

// The castle on its clouds, whose foot stands behind the panel's top edge.
void AddVipCastle(Kit::Parent parent, float foot) {
  const auto at = [&](Vector2 size, Vector2 position) {
    // Positions below are relative to the foot, so the whole group moves with the panel's height.
    return Place::Center(size, position + Vector2{0, foot});
  };
  Kit::AddShine(parent, at({820, 820}, {0, 230}));
  // 540 high and centred 240 above the foot, the castle reaches 30 below it, where the panel
  // covers it.
  Kit::AddIcon(parent, "vip/castle", at({1000, 540}, {0, 240}));
  Kit::AddIcon(parent, "kit/treasure", at({250, 186}, {-335, 140}));
  Kit::AddIcon(parent, "kit/pal_pink", at({190, 155}, {300, 135}));
  auto& crown = Kit::AddIcon(parent, "crown", at({130, 130}, {306, 238}));
  crown.Object().SetAngle(-10);
  auto& ticket = Kit::AddIcon(parent, "vip", at({230, 230}, {-345, 385}));
  ticket.Object().SetAngle(12);
  Kit::Drift(ticket, {0, 12}, 3);
}

void AddVipBenefits(Kit::Parent panel) {
  static constexpr std::pair<const char*, const char*> benefits[]{
      {"no_ads", "lwk_vip_benefit_breaks"},
      {"tick_badge", "lwk_vip_benefit_banners"},
      {"gift", "lwk_vip_benefit_pass"},
  };
  // Three rows of 116 and 36 to spare make 384. The rows start at 18, 134 and 250, and the last
  // ends at 366, which leaves 18 below as above.
  auto& well = Kit::AddBox(panel, "Benefits", {.color = RoyalWell, .radius = 48, .side = 0, .rim = 0},
                           VipStrip(122, 3 * BenefitHeight + 36, 40));
  float top = 18;
  for (const auto& [icon, key] : benefits) {
    auto& line = AddWidget<Engine::Rectangle>(well, "Benefit", VipStrip(top, BenefitHeight, 30));
    Kit::AddIcon(line, icon, Place::At({0, 0.5f}, {96, 96}));
    auto& bullet = line.Add<VipPromoBulletView>();
    // The bullet needs its text before Setup hands it the key.
    bullet.bulletText = Kit::AddLocalization(Kit::AddLabel(
        line, {.size = Kit::MiddleSize, .align = Kit::TextAlign::Left, .place = Place::Fill(126, 4, 0, 4)}));
    bullet.Setup(key);
    top += BenefitHeight;
  }
}

// Fills in the view's group and popup for the caller. The close button is left to the caller, as
// the thanks view has none on its panel.
Kit::Panel AddVipPanel(VipView& view, const char* titleKey, float height, bool close, int order) {
  SceneObject& root = view.Object();
  Kit::AddCanvas(root, order);
  view.popupCanvasGroup = root.Add<Engine::Group>();
  view.popupCanvasGroup->greysControls = false;  // it is locked only while it moves
  Kit::AddWorld(root, {.picture = "vip/night"});
  view.popup = AddWidget<Engine::Rectangle>(root, "Popup", Place::Center({1080, 1920}));

  const float middle = -200;
  // The castle is added before the panel and so lies behind it. The top edge is at -200 + 595 =
  // 395 for an offer and at -200 + 430 = 230 for the thanks.
  AddVipCastle(*view.popup, middle + height / 2);
  const Kit::Panel panel =
      Kit::AddPanel(*view.popup, {.titleKey = titleKey,
                                  .ribbon = Kit::Gold,
                                  .tails = true,
                                  .close = close,
                                  .place = Place::Center({VipPanelWidth, height}, {0, middle})});
  panel.box->SetArt(
      {.color = Royal, .radius = 72, .side = 20, .sideColor = RoyalSide, .rim = 10, .rimColor = Gilt});
  panel.title->shadow = 4;
  AddVipBenefits(panel);
  return panel;
}

Engine::Button& AddVipLink(Kit::Parent parent, const char* name, const char* key, float x) {
  // An offer's panel ends at -795, and a link reaches from -836 to -920, inside the popup's lower
  // edge at -960. Links 300 wide at steps of 320 leave gaps of 20.
  auto& button = AddWidget<Engine::Button>(parent, name, Place::Center({300, 84}, {x, -878}));
  auto& pill = Kit::AddBox(
      button, "Pill", {.color = RoyalSide.WithAlpha(0.6f), .radius = 42, .side = 0, .rim = 0}, Place::Fill());
  button.face = pill.Box();
  Kit::AddLabel(
      pill, {.key = key, .size = 34, .color = Lilac, .oneLine = true, .place = Place::Fill(20, 0, 20, 0)});
  return button;
}

// The caller passes the report for closing, so that the full offer and the promotion are told
// apart. Only a click on the close button sends it.
Kit::Panel AddVipOffer(VipView& view, const char* titleKey, void (*reportClosing)()) {
  const Kit::Panel panel = AddVipPanel(view, titleKey, OfferHeight, true, VipOrder);
  // Exists because AddVipPanel was asked for a close button; the click below relies on it.
  view.closeButton = panel.close;
  view.closeButton->onClick.Add(reportClosing);
  view.subscriptionText = Kit::AddLocalization(Kit::AddLabel(panel, {.key = "lwk_vip_subscription_terms",
                                                                     .parameters = {""},
                                                                     .size = 32,
                                                                     .color = Lilac,
                                                                     .place = VipStrip(1030, 124, 60)}));
  view.termsButton = AddVipLink(*view.popup, "Terms", "lwk_vip_terms", -320);
  view.restorePurchasesButton = AddVipLink(*view.popup, "Restore", "lwk_vip_restore", 0);
  view.privacyPolicyButton = AddVipLink(*view.popup, "Privacy", "lwk_vip_privacy", 320);
  return panel;
}

// --- plans ---

struct VipPlan {
  // References into the scene: they hold only as long as the card does.
  Engine::Button& button;  // the whole card
  Engine::Label &title, &price;
};

VipPlan AddVipPlan(Kit::Parent line, const char* name, const char* titleKey, Color color,
                   const char* picture) {
  auto& button = AddWidget<Engine::Button>(line, name, Place::Center({414, PlanHeight}));
  // The line may shrink a card from its preferred 414 down to 200. Two cards and the gap of 32
  // fill the 860 exactly; three get about 265 each.
  auto& wish = button.Add<Engine::LayoutItem>();
  wish.min.x = 200;
  wish.preferred = {414, PlanHeight};
  auto& card = Kit::AddBox(button, "Card", {.color = color, .radius = 52, .side = 16}, Place::Fill());
  button.face = card.Box();

  auto& title = Kit::AddLabel(
      card, {.key = titleKey, .size = 58, .oneLine = true, .shadow = 4, .place = VipStrip(36, 76, 20)});
  // The glow and the picture share a centre, 200 below the card's top, and end before or just
  // behind the price tag that starts at 294.
  Kit::AddIcon(card, "vip/glow", VipStrip(100, 200, 16));
  Kit::AddIcon(card, picture, VipStrip(116, 168, 30));
  auto& tag =
      Kit::AddBox(card, "Price", {.color = Kit::Go, .radius = 32, .side = 12}, VipStrip(294, 100, 28));
  auto& price =
      Kit::AddLabel(tag, {.size = 56, .oneLine = true, .shadow = 4, .place = Place::Fill(16, 8, 16, 8)});
  return {button, title, price};
}

Engine::HorizontalLayout& AddVipPlans(Kit::Parent panel) {
  auto& line = Kit::AddLine(panel, VipStrip(PlansTop, PlanHeight, 40), 32);
  // Without this the cards would keep their own width, and three of them would not fit.
  line.controlWidth = true;
  return line;
}

// Over a card's top edge.
Place VipFlagPlace() {
  // The flag stands 34 above the card and reaches 30 into it, so it ends before the title at 36.
  // It also fills the space between the benefits at 506 and the cards at 560.
  return VipStrip(-34, 64, 14);
}

Engine::Button& AddVipCall(Kit::Parent panel, const char* name, const char* key, float top) {
  // Margins of 110 leave a button 720 wide in the panel.
  auto& button =
      Kit::AddButton(panel, {.key = key, .place = VipStrip(top, 160, 110), .textSize = 66, .name = name});
  Kit::Breathe(button);
  return button;
}

// The tickets end at 706 and the button at 880, ahead of the text at 912.
constexpr float TrialButtonTop = 720;

struct VipTrial {
  Engine::Button& button;
  Engine::Label& afterwards;  // what it costs then
  VipTrialSigns& signs;
};

// The free days, a ticket each, above a button.
VipTrial AddVipTrial(const Kit::Panel& panel) {
  // Three tickets of 200 and two gaps of 30 take 660 of the 860. Their number is fixed here and
  // doesn't follow the product's free days.
  auto& days = Kit::AddLine(panel, VipStrip(526, 180, 40), 30);
  for (int day = 1; day <= 3; ++day) {
    auto& ticket = Kit::AddIcon(days, "vip", Place::Center({200, 180}));
    Kit::AddBadge(ticket, {.text = std::to_string(day), .place = Place::At({1, 1}, {62, 62}, {4, -10})});
  }
  auto& afterwards = Kit::AddLabel(panel, {.size = 44, .color = Gilt, .place = VipStrip(912, 110, 60)});
  auto& button = AddVipCall(panel, "VipTrial", "lwk_vip_try", TrialButtonTop);
  // Both trial popups get this component on the panel's box. It holds the title, the button's
  // text, the row of tickets and the price text, so one place can change them together.
  auto& signs = panel.box->Add<VipTrialSigns>();
  signs.title = Kit::AddLocalization(*panel.title);
  signs.buyText = Kit::AddLocalization(Kit::LabelOf(button));
  // The row goes in as one object, which takes its tickets and badges along.
  signs.signs = {days.Object(), afterwards.Object()};
  return {button, afterwards, signs};
}

// --- the game's views ---

void BuildLwkVipFullPopup(SceneObject& root) {
  auto& view = root.Add<LwkVipFullPopup>();
  const Kit::Panel panel =
      AddVipOffer(view, "lwk_vip_title", Analytics::Analytics::SendUserClosedVipFullPopup);
  auto& line = AddVipPlans(panel);
  // Both cards start with the same title key; the view gets their titles and prices to tell them
  // apart.
  const VipPlan first = AddVipPlan(line, "VipPlan1", "lwk_vip_plan", Kit::Other, "vip");
  view.button1 = first.button;
  view.button1Tmp = Kit::AddLocalization(first.title);
  view.button1Price = first.price;
  const VipPlan second = AddVipPlan(line, "VipPlan2", "lwk_vip_plan", Kit::Berry, "crown");
  view.button2BestValue = second.button;
  view.button2Tmp = Kit::AddLocalization(second.title);
  view.button2Price = second.price;
  Kit::Localize(Kit::LabelOf(Kit::AddTag(second.button, "", Kit::Gold, VipFlagPlace())),
                "lwk_vip_best_value");

  // The single button lies at 690 to 850, within the area of the cards, so it and the cards would
  // overlap if both were visible.
  auto& only = AddVipCall(panel, "VipPlan", "lwk_vip_plan", 690);
  view.middleButton = only;
  view.middleButtonText = Kit::AddLocalization(Kit::LabelOf(only));
  view.middleButtonText->SetLocalizationKey("lwk_vip_planprice", "VIP {0}", {""});
}

void BuildLwkVipPromoPopup(SceneObject& root) {
  auto& view = root.Add<LwkVipPromoPopup>();
  const Kit::Panel panel =
      AddVipOffer(view, "lwk_vip_promo_title", Analytics::Analytics::SendUserClosedVipWeeklyPromoPopup);
  const VipTrial trial = AddVipTrial(panel);
  // The text gets its key here, while VipPromotionalView below receives the same label without
  // one.
  view.afterTrialText = Kit::AddLocalization(Kit::Localize(trial.afterwards, "qn_vip_free_days_promo", {""}));
  view.middlePromoButton = trial.button;
  view.trialSigns = trial.signs;
}

template <class View>
void BuildVipGrantedView(SceneObject& root) {
  VipView& view = root.Add<View>();
  // One order above the offers, so that the thanks cover an offer that is still open.
  const Kit::Panel panel = AddVipPanel(view, "lwk_vip_granted_title", ThanksHeight, false, VipOrder + 1);
  Kit::AddLabel(panel,
                {.key = "lwk_vip_granted", .size = 50, .color = Gilt, .place = VipStrip(526, 110, 60)});
  // The continue button does the closing; it is the first and only one in the list.
  view.closeButton = Kit::AddButtons(panel, {{.key = "qz_button_continue", .name = "VipContinue"}})[0];
  Kit::AddBurst(*view.popup, Kit::Burst::Confetti, {0, 420});
}

// --- the framework's, for a game that promotes by days ---

void BuildVipFullPopupView(SceneObject& root) {
  auto& view = root.Add<VipFullPopupView>();
  // Three cards share the line here, so each is narrower than in the game's own popup. Month and
  // year carry a flag, and the six months have none.
  auto& line =
      AddVipPlans(AddVipOffer(view, "lwk_vip_title", Analytics::Analytics::SendUserClosedVipFullPopup));
  const VipPlan month = AddVipPlan(line, "VipMonth", "lwk_vip_onemonth", Kit::Other, "vip");
  view.oneMonthButton = month.button;
  view.oneMonthAmountText = Kit::AddLocalization(Kit::Localize(month.price, "lwk_vip_amount", {""}));
  view.oneMonthUnderText = Kit::AddLocalization(Kit::Localize(
      Kit::LabelOf(Kit::AddTag(month.button, "", RoyalSide, VipFlagPlace())), "lwk_vip_monthly", {""}));
  const VipPlan sixMonths = AddVipPlan(line, "VipSixMonths", "lwk_vip_sixmonths", Kit::Cool, "gem");
  view.sixMonthButton = sixMonths.button;
  view.sixMonthsPriceText = sixMonths.price;
  const VipPlan year = AddVipPlan(line, "VipYear", "lwk_vip_oneyear", Kit::Berry, "crown");
  view.oneYearButton = year.button;
  view.oneYearPriceText = year.price;
  view.saveText = Kit::AddLocalization(Kit::Localize(
      Kit::LabelOf(Kit::AddTag(year.button, "", Kit::Gold, VipFlagPlace())), "lwk_vip_save", {""}));
}

void BuildVipPromotionalView(SceneObject& root) {
  auto& view = root.Add<VipPromotionalView>();
  const Kit::Panel panel =
      AddVipOffer(view, "lwk_vip_promo_title", Analytics::Analytics::SendUserClosedVipWeeklyPromoPopup);
  const VipTrial trial = AddVipTrial(panel);
  view.firstDaysFreeText = trial.afterwards;
  view.tryForFreeButton = trial.button;
  view.trialSigns = trial.signs;
}

}  // namespace

void RegisterVipViews() {
  // The same name goes to the template and to the gallery, which creates the view by it. A name
  // changed here must also change wherever a view is created by name.
  const auto add = [](const char* name, Engine::ObjectTemplate::Builder build) {
    Engine::Templates::Register(name, std::move(build));
    AddVipViewToGallery(name);
  };
  add("LwkVipFullPopup", BuildLwkVipFullPopup);
  add("LwkVipPromoPopup", BuildLwkVipPromoPopup);
  add("LwkVipGrantedView", BuildVipGrantedView<LwkVipGrantedView>);
  add("VipFullPopupView", BuildVipFullPopupView);
  add("VipPromotionalView", BuildVipPromotionalView);
  add("VipGrantedView", BuildVipGrantedView<VipGrantedView>);
}

}  // namespace Store::Look
