/*
 * Holds which clip belongs to which moment of the game, as plain data that LwkAudioManager reads
 * and passes to the playing methods of AudioManagerBase. GameSoundsConfiguration inherits the
 * event clips, so the manager reaches both groups through one object. A clip without a file name
 * is silent, so a record may be filled in part. The macro after each struct lists its members for
 * Boost.Describe, which is how generic code can walk through them by name.
 */
#pragma once

#include <vector>

#include "presentation/audio/GameAudioClip.h"

namespace Presentation {

// The sounds of events.
struct EventSounds {
  // Played as a loop: its Volume becomes the volume of the source and is set again when sound is
  // switched on.
  GameAudioClip carRaceLoopAudioClip;
  GameAudioClip carRaceMoveAudioClip;
  // Heard through CarRaceWin.
  GameAudioClip carRaceBannerInAudioClip;
  // RiverAdventureCardMove picks one of these at random; an empty list makes the move silent.
  std::vector<GameAudioClip> firstTryChallengeCardMoveAudioClip;
  GameAudioClip firstTryChallengeCardOut;
  GameAudioClip firstTryChallengeIslandOut;
  // Heard when the player's own card moves, through RiverAdventurePlayerCardMove.
  GameAudioClip firstTryChallengeUserInAudioClip;
  GameAudioClip firstTryChallengeWonAudioClip;
  GameAudioClip jigsawItemCollectAudioClip;
  GameAudioClip renovateItemCollectAudioClip;
  GameAudioClip renovateCompleteAudioClip;
  // This clip and those down to the poof are chosen by a RenovateSoundEnum value and start after
  // the delay that comes with it.
  GameAudioClip renovateCleanAudioClip;
  GameAudioClip renovatePaintAudioClip;
  GameAudioClip renovateDrillAudioClip;
  GameAudioClip renovateHammerAudioClip;
  GameAudioClip renovateSparkleAudioClip;
  GameAudioClip renovateMagicPoofAudioClip;
  GameAudioClip fortuneWheelSpinAudioClip;
  GameAudioClip monthlyPassUnlockAudioClip;
  GameAudioClip vipGrantedAudioClip;
};
// A new clip must be added here too, or code that goes by the description passes it over.
BOOST_DESCRIBE_STRUCT(EventSounds, (),
                      (carRaceLoopAudioClip, carRaceMoveAudioClip, carRaceBannerInAudioClip,
                       firstTryChallengeCardMoveAudioClip, firstTryChallengeCardOut,
                       firstTryChallengeIslandOut, firstTryChallengeUserInAudioClip,
                       firstTryChallengeWonAudioClip, jigsawItemCollectAudioClip,
                       renovateItemCollectAudioClip, renovateCompleteAudioClip, renovateCleanAudioClip,
                       renovatePaintAudioClip, renovateDrillAudioClip, renovateHammerAudioClip,
                       renovateSparkleAudioClip, renovateMagicPoofAudioClip, fortuneWheelSpinAudioClip,
                       monthlyPassUnlockAudioClip, vipGrantedAudioClip))

// A designer record: which sound is heard when.
struct GameSoundsConfiguration : EventSounds {
  // Applied in LwkAudioManager::OnCreate to the engine's audio as a whole; changing it later has
  // no effect by itself.
  float globalAudioListenerVolume = 0.6f;
  // Its Volume is copied in OnCreate, and that copy is what music returns to when it is switched
  // on.
  GameAudioClip musicLoopAudioClip;
  // This and the next three share one limit: of several asked for in the same frame, the first is
  // heard.
  GameAudioClip closeButtonAudioClip;
  GameAudioClip popupOpenButtonAudioClip;
  GameAudioClip actionButtonAudioClip;
  GameAudioClip homeFooterButtonAudioClip;
  GameAudioClip rewardChestAppearChestAudioClip;
  GameAudioClip rewardChestOpenChestAudioClip;
  GameAudioClip smallStarAudioClip;
  GameAudioClip bigStar;
  GameAudioClip gemCollectAudioClip;
  GameAudioClip claimDailyGiftAudioClip;
  GameAudioClip levelLostPopupOpenedAudioClip;
  GameAudioClip levelCompletePopupOpenedAudioClip;
  GameAudioClip extraTimeAddedAudioClip;
  GameAudioClip freezeStartedAudioClip;
  GameAudioClip freezeEndedAudioClip;
  // Looped on freezeLoopAudioSource, which can be paused and resumed apart from the music.
  GameAudioClip freezeLoopAudioClip;
  GameAudioClip weeklyItemCollectAudioClip;
  GameAudioClip weeklyItemAppearAudioClip;
  GameAudioClip weeklyRewardItemReachedTopBar;
  GameAudioClip weeklyRewardReceivedAudioClip;
  GameAudioClip weeklyRewardTapToClaimAudioClip;
  GameAudioClip levelClearFirstTrySfx1AudioClip;
  GameAudioClip levelClearFirstTrySfx2AudioClip;
  GameAudioClip levelStartAudioClip;
  GameAudioClip itemAppearsAbovePlayButtonAudioClip;
  // Chosen by index. With three clips, 0, 1 and 2 have their own, and anything higher repeats the
  // last.
  std::vector<GameAudioClip> itemLandsOnPlayButtonAudioClip;
  GameAudioClip coinStartAnimationToTopBarAudioClip;
  GameAudioClip coinStartAnimationToTopBarShortAudioClip;
  // Follows the same rule as the clips for items landing on the play button.
  std::vector<GameAudioClip> coinLandsOnTopBarAudioClip;
  GameAudioClip wisdomCounterAppears;
  GameAudioClip chestBarAppears;
  GameAudioClip weeklyBarAppears;
  GameAudioClip wisdomCounterIncrease;
  GameAudioClip playButtonAppears;
  GameAudioClip playButtonTextChanges;
};
// Naming EventSounds as the base lets generic code reach the inherited clips as well.
BOOST_DESCRIBE_STRUCT(GameSoundsConfiguration, (EventSounds),
                      (globalAudioListenerVolume, musicLoopAudioClip, closeButtonAudioClip,
                       popupOpenButtonAudioClip, actionButtonAudioClip, homeFooterButtonAudioClip,
                       rewardChestAppearChestAudioClip, rewardChestOpenChestAudioClip, smallStarAudioClip,
                       bigStar, gemCollectAudioClip, claimDailyGiftAudioClip, levelLostPopupOpenedAudioClip,
                       levelCompletePopupOpenedAudioClip, extraTimeAddedAudioClip, freezeStartedAudioClip,
                       freezeEndedAudioClip, freezeLoopAudioClip, weeklyItemCollectAudioClip,
                       weeklyItemAppearAudioClip, weeklyRewardItemReachedTopBar,
                       weeklyRewardReceivedAudioClip, weeklyRewardTapToClaimAudioClip,
                       levelClearFirstTrySfx1AudioClip, levelClearFirstTrySfx2AudioClip, levelStartAudioClip,
                       itemAppearsAbovePlayButtonAudioClip, itemLandsOnPlayButtonAudioClip,
                       coinStartAnimationToTopBarAudioClip, coinStartAnimationToTopBarShortAudioClip,
                       coinLandsOnTopBarAudioClip, wisdomCounterAppears, chestBarAppears, weeklyBarAppears,
                       wisdomCounterIncrease, playButtonAppears, playButtonTextChanges))

}  // namespace Presentation
