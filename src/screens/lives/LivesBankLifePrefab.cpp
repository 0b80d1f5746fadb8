/*
 * Shows one held life as an entry and lets the player claim it. A claim adds the amount to the
 * player's lives, then DestroyMeWithAnimation takes the entry out of the bank and shrinks it away.
 * When the lives are already full the entry stays, and a note fades in and out instead.
 * ClaimLifeWithoutView does the same work without the check or the animation.
 */
#include "screens/lives/LivesBankLifePrefab.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "kit/Localize.h"
#include "metagame/DataManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "screens/lives/LivesBankController.h"

namespace Screens {

using namespace Engine;
using Metagame::ConstantsLWK;
using Metagame::DataManager;

void LivesBankLifePrefab::OnCreate() {
  useLife->onClick.Add(this, &LivesBankLifePrefab::OnClaimLife);
}

void LivesBankLifePrefab::SetUp(const ReceivedLifeInfo& life) {
  // The copy is needed later, for the amount to claim and for finding the stored life to remove.
  _myLife = life;
  const std::string amount = std::to_string(life.amount);
  whoGivesU->SetText(life.sender);
  // The game's own gifts are stored under an English name.
  if (life.sender == ReceivedLifeInfo().sender) Kit::Localize(*whoGivesU, "lwk_lives_bank_gift");
  whatGivesU->SetLocalizationKey("lwk_lives_bank_extra_life", "{0} EXTRA LIFE", {amount});
  whatGivesUHeart->SetText(amount);
}

void LivesBankLifePrefab::OnClaimLife() {
  // Switched off before anything else, so a second tap can't claim the same life again. If the
  // lives are full, ShowLivesAreFull switches it back on.
  useLife->interactable = false;
  const auto data = DataManager::Get();
  if (data->GetInventoryAmountOf(ConstantsLWK::LIVES_KEY) >= ConstantsLWK::MAX_LIVES)
    return ShowLivesAreFull();
  data->GetLifeFromLivesBank(_myLife.amount);
  DestroyMeWithAnimation();
}

void LivesBankLifePrefab::ClaimLifeWithoutView() {
  LivesBankController::Get()->RemoveLife(*this);
  DataManager::Get()->GetLifeFromLivesBank(_myLife.amount);
  // This comes last, since the entry's own data is still needed for the two calls above.
  DestroyNow(&Object());
}

void LivesBankLifePrefab::ShowLivesAreFull() {
  moreLivesDescriptionText->SetLocalizationKey(LivesFullDescriptionKey);
  // The button stays off for the whole note: 0.5 to fade in, 0.5 to stand and 0.5 to fade out, 1.5
  // seconds in all.
  Sequence()
      .Target(this)
      .Append(Fade(*moreLivesDescription, 1, 0.5f))
      .AppendInterval(0.5f)
      .Append(Fade(*moreLivesDescription, 0, 0.5f))
      .AppendCallback(this, [this] { useLife->interactable = true; });
}

void LivesBankLifePrefab::DestroyMeWithAnimation() {
  // A note still running would otherwise reach its callback and make the button usable again
  // during the farewell.
  KillTweens(this);
  useLife->interactable = false;
  // The life leaves the bank before the animation, so the counts are right at once and an
  // interrupted animation can't bring it back.
  LivesBankController::Get()->RemoveLife(*this);
  auto& box = Need<Rectangle>();
  // The container swells for 0.2 seconds and is gone at 0.3. The box starts to lose its height at
  // 0.22 and ends at 0.32, and only then is the object destroyed.
  Sequence()
      .Target(this)
      .Append(Scale(*container, 1.1f, 0.2f))
      .Append(Scale(*container, 0, 0.1f))
      .Insert(0.22f, Resize(box, {box.Width(), 0}, 0.1f))
      .AppendCallback(this, [this] { Destroy(&Object()); });
}

}  // namespace Screens
