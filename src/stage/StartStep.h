#pragma once

#include "platform/records/Enumeration.h"

#include <functional>

// The steps of the main scene's start, in this order.
NAMED_ENUM(StartAt, int, Payments, Store, Content, PhoneFeatures, Theme, Menu, LastLogin, MenuSound,
           Notifications, ScheduledNotifications, ServerNotifications, AbTests, Chat, OfflineMaps,
           ChatPhrases, Shop, Level, Profile, Reminders, Language, Spin, Messages, Stickers, HonorChamber,
           Souvenirs, Challenges, PiggyBank, DailyReward, Cinema, Clans, PrivateDuel, Vip, Verification,
           NewbieOffer, Referral, ProfileCosts, Birthdays, ProfileVisitors, Tutorials, Tournament,
           TournamentBoosters, City, Music, Rules, LaunchLink, Ads, PhoneNumber)

// Each manager registers its step in its .cpp. If a step throws, that is logged, and the next one runs.
//     const StartStep start(StartAt::Stickers, [] { StickerHelper::instance->Init(); });
class StartStep {
public:
    StartStep(StartAt at, std::function<void()> run);

    static void RunAll();
};
