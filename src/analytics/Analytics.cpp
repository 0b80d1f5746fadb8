/*
 * Routes events and user properties to the manager and gives access to the state of the pipeline.
 * The sending forms differ in their defaults and the sampled flag, and all end in
 * SendOrCacheEventImpl, which hands the event to the manager or, while there is none, appends it
 * to CachedEvents. User properties have no such store. Screen, mode and listener lists live in the
 * same Pipeline, so they can be used before a manager exists.
 */
#include "analytics/Analytics.h"

#include "analytics/core/Config.h"
#include "analytics/core/Pipeline.h"
#include "engine/base/Run.h"

namespace Analytics {

Pipeline& Pipeline::Current() {
  // A static inside a function is built on the first call, so no caller can meet it unbuilt,
  // whatever the order in which the source files are initialized.
  static Engine::RunLocal<Pipeline> pipeline;
  return *pipeline;
}

Manager* Analytics::CurrentManager() {
  return Pipeline::Current().manager.get();
}

Quillon::IModuleStatus* Analytics::ModuleStatusProvider() {
  return CurrentManager();
}

OstrelAnalytics* Analytics::VendorAnalytics() {
  return Pipeline::Current().ostrelAnalytics.get();
}

bool Analytics::IsReady() {
  // The order of the two tests matters: without a manager the second would go through a null
  // pointer.
  return ManagerExists() && CurrentManager()->Initialized();
}

std::vector<IProvider*> Analytics::NotInitializedProviders() {
  // An empty list has two meanings: no provider is waiting, or there is no manager yet. IsReady
  // tells them apart, being false in the second case.
  return ManagerExists() ? CurrentManager()->NotInitializedProviders() : std::vector<IProvider*>();
}

// --- events ---

void Analytics::SendOrCacheEvent(Text groupName, Text eventName, Parameters parameters) {
  SendOrCacheEvent(groupName, eventName, DefaultProviderTypes, std::move(parameters));
}

void Analytics::SendOrCacheEvent(Text groupName, Text eventName, ProviderTypes selectedProviders,
                                 Parameters parameters) {
  SendOrCacheEventImpl(groupName, eventName, selectedProviders, false, std::move(parameters));
}

void Analytics::SendOrCacheSampledEvent(Text groupName, Text eventName, Parameters parameters) {
  SendOrCacheSampledEvent(groupName, eventName, DefaultProviderTypes, std::move(parameters));
}

void Analytics::SendOrCacheSampledEvent(Text groupName, Text eventName, ProviderTypes selectedProviders,
                                        Parameters parameters) {
  SendOrCacheEventImpl(groupName, eventName, selectedProviders, true, std::move(parameters));
}

void Analytics::SendDuplicate(Text groupName, Text eventName, bool isSampled) {
  // With the setting off the call does nothing; the event is not cached either.
  if (Config::SendDuplicatedSingleEvents)
    SendOrCacheEventImpl(groupName, eventName, DefaultProviderTypes, isSampled, {});
}

void Analytics::SendOrCacheEventImpl(Text groupName, Text eventName, ProviderTypes selectedProviders,
                                     bool isSampled, Parameters parameters) {
  Pipeline& pipeline = Pipeline::Current();
  if (pipeline.manager) {
    pipeline.manager->SendEvent(groupName, eventName, selectedProviders, isSampled, std::move(parameters));
  } else {
    // The chosen providers and the sampled flag are stored with the event, so nothing about its
    // routing is lost while it waits.
    pipeline.CachedEvents.push_back(
        {groupName, eventName, selectedProviders, isSampled, std::move(parameters)});
  }
}

// --- user properties ---

void Analytics::SetUserProperty(Text propertyId, Text value) {
  if (Manager* manager = CurrentManager()) manager->SetUserProperty(propertyId, value);
}

void Analytics::SetSkillCategorizationUserProperty(Text skill) {
  SetUserProperty(ParamSkillCategorization, skill);
}

void Analytics::SetIapCatUserProperty(Text iapCat) {
  SetUserProperty(ParamIapCat, iapCat);
}

void Analytics::SetChallengeState(Text challengeNameStateUserProperty, Text challengeState) {
  SetUserProperty(challengeNameStateUserProperty, challengeState);
}

void Analytics::SetVipStatusUserProperty(bool vipIsActive) {
  // `True` and `False` are named constants here, not the C++ literals: the property's value has to
  // be text.
  SetUserProperty(VipStatusUserProperty, vipIsActive ? True : False);
}

// --- where the player is ---

Engine::CallbackList<AppScreen>& Analytics::OnShowScreen() {
  return Pipeline::Current().onShowScreen;
}
Engine::CallbackList<GameEvent>& Analytics::OnGame() {
  return Pipeline::Current().onGame;
}
Engine::CallbackList<>& Analytics::OnDispose() {
  return Pipeline::Current().onDispose;
}
AppScreen Analytics::CurrentAppScreen() {
  return Pipeline::Current().screen;
}
void Analytics::SetCurrentAppScreen(AppScreen screen) {
  // Only stores the value. The listeners of OnShowScreen are not called from here.
  Pipeline::Current().screen = screen;
}
Analytics::Mode Analytics::CurrentGameMode() {
  return Pipeline::Current().mode;
}
void Analytics::SetCurrentGameMode(Mode mode) {
  Pipeline::Current().mode = mode;
}

}  // namespace Analytics
