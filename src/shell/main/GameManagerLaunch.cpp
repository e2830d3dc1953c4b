#include "GameManager.h"

#include "core/records/RewardRecords.h"
#include "core/util/EventUtil.h"
#include "guide/rules/GameRulesManager.h"
#include "platform/services/AppEvents.h"
#include "platform/services/Preferences.h"
#include "player/GameAnalyticsUtil.h"
#include "player/launch/IntentUtil.h"
#include "player/launch/ReferralUtil.h"
#include "shop/GiftManager.h"
#include "shop/gift/GiftPanelUIHelper.h"

using namespace Qt::StringLiterals;

// After each start, shows the rules if they are new, then the gifts for an invited player.
void GameManager::CheckRules()
{
    if (Preferences::Int(u"rule_ver"_s, -1) == RulesVersion())
        return ShowReferralGiftPanel();
    Preferences::SetText(u"rules"_s, u"notAccepted"_s);
    GameRulesManager::instance->ShowRules([this] { ShowReferralGiftPanel(); });
}

void GameManager::ShowReferralGiftPanel()
{
    if (ReferralUtil::GetReferralId().isEmpty() || ReferralUtil::IsReferralGiftClaimed())
        return ClaimInstallGift();
    const int coins = ReferralCoinReward();
    IncreaseCoin(coins, u"Referral"_s, false, false, true, false);
    ReferralUtil::SaveReferralGiftClaimed();
    EventUtil::SendEvent(u"Install_Referral"_s);
    GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Source, GameAnalyticsCurrencyType::Coin,
                                        float(coins), u"Ingame"_s, u"Referral"_s);
    SaveOnline();
    GiftPanelUIHelper::instance->Init({ { GiftRewardType::coin, QString::number(coins) } },
                                      { u"Referral reward"_s, u"جایزهٔ دعوت"_s },
                                      [this] { ClaimInstallGift(); });
}

// If the server doesn't answer, the gift is claimed at the next start.
void GameManager::ClaimInstallGift()
{
    const QString code = IntentUtil::GetInstallGiftCode();
    if (code.isEmpty() || IntentUtil::IsInstallGiftClaimed())
        return;
    GiftManager::GetGiftFromPush(code, {}, [](GiftAnswer answer) {
        if (answer == GiftAnswer::None)
            return;
        EventUtil::SendEvent(u"Install_Gift"_s);
        IntentUtil::SaveInstallGiftClaimed();
    });
}

void GameManager::CheckGiftCodeIntent()
{
    const auto follow = [] {
        IntentUtil::CheckInvitation(); // the start skips this without a server
        IntentUtil::CheckGiftCode(AppEvents::TakeLaunchLink(),
                                  [](const QString &code) { GiftManager::GetGiftFromPush(code, {}); });
    };
    follow();
    AppEvents::onLink = [follow](const QString &link) { // an invitation may be opened while the game runs
        AppEvents::SetLaunchLink(link);
        follow();
        if (instance)
            instance->ShowReferralGiftPanel();
    };
}
