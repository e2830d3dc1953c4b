#include "GamePrice.h"

#include "player/GameAnalyticsUtil.h"
#include "player/OwnPlayer.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

bool GamePrice::CanPay() const
{
    const auto manager = OwnPlayer::instance;
    if (isTicket ? manager->CheckCanPayTicketPrice(amount, true)
                 : manager->CheckCanPayCoinPrice(amount, true))
        return true;
    if (isTicket && manager->Ticket >= amount) // some are reserved for an auction
        Panels::instance->OpenErrorPanel(
            { u"Some of your tickets are reserved for an avatar auction"_s,
              u"بخشی از بلیت‌هایت برای حراج چهره نگه داشته شده است"_s });
    AudioManager::instance->PlayAudioEffect(AudioManager::dontPlay);
    return false;
}

void GamePrice::Pay(const QString &sink, const QString &itemType, const QString &itemId) const
{
    if (amount <= 0)
        return;
    const auto manager = OwnPlayer::instance;
    isTicket ? manager->DecreaseTicket(amount, sink) : manager->DecreaseCoin(amount, sink);
    GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Sink,
                                        isTicket ? GameAnalyticsCurrencyType::Ticket
                                                 : GameAnalyticsCurrencyType::Coin,
                                        float(amount), itemType, itemId.isEmpty() ? sink : itemId);
}

// Checks the balance again after the confirmation, because it may have changed.
void GamePrice::AskToPay(const Words &question, const QString &sink, std::function<void()> onPaid) const
{
    if (!CanPay())
        return;
    PopupManager::instance->Confirm(question, [price = *this, sink, onPaid = std::move(onPaid)] {
        if (!price.CanPay())
            return;
        price.Pay(sink);
        onPaid();
    });
}
