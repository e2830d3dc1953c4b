#include "ChangeFee.h"

#include "core/config/Challenge.h"
#include "core/util/StringExtensionsUtil.h"
#include "look/Phrase.h"
#include "player/GameAnalyticsUtil.h"
#include "player/OwnPlayer.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;

std::vector<int> ChangeFee::All(const QString &kind)
{
    std::vector<int> fees;
    for (const ChallengeStep &step : Challenge::StepsOf(OwnPlayer::instance->GameData, u"change_cost")) {
        if (step.name != kind || !step.win_conditions)
            continue;
        for (const ConfigItem &price : *step.win_conditions) {
            const auto tickets = StringExtensionsUtil::ToInt(price.item_count);
            if (!tickets) {
                qWarning("The fee of a %s is not a number: %s", qPrintable(kind),
                         qPrintable(price.item_count));
                return fees;
            }
            fees.push_back(*tickets);
        }
    }
    return fees;
}

int ChangeFee::Next(const std::vector<int> &fees, int changes)
{
    return fees.empty() ? 0 : fees[std::clamp(changes, 0, int(fees.size()) - 1)];
}

bool ChangeFee::CanPay(int fee)
{
    if (fee <= 0 || OwnPlayer::instance->Ticket >= fee)
        return true;
    AudioManager::instance->PlayAudioEffect(AudioManager::dontPlay);
    Panels::instance->ShowNotice(Phrase::NotEnoughTickets);
    return false;
}

void ChangeFee::Pay(int fee, const QString &sink, const QString &itemType, const QString &itemId)
{
    if (fee <= 0)
        return;
    OwnPlayer::instance->DecreaseTicket(fee, sink);
    GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Sink, GameAnalyticsCurrencyType::Ticket,
                                        float(fee), itemType, itemId);
}
