#include "BirthDayUIHelper.h"

#include "BirthDayButton.h"
#include "BirthDayDonateItem.h"
#include "BirthDayItem.h"
#include "BirthDayManager.h"
#include "core/util/NumberExtensionsUtil.h"
#include "look/FetchedList.h"
#include "look/InputField.h"
#include "look/Phrase.h"
#include "player/BasePlayer.h"
#include "player/ChangeFee.h"
#include "player/ExposedLook.h"
#include "player/OwnPlayer.h"
#include "player/SentPresents.h"
#include "server/api/Ask.h"
#include "stage/BackStack.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/Route.h"
#include "stage/WhyRefused.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

namespace {

void Toast(const Words &words)
{
    Panels::instance->OpenErrorPanel(words);
}

const Words Sent{ u"Sent"_s, u"فرستاده شد"_s };

void TellWhyNot(const Post::Respond &why)
{
    Toast(WhyRefused(why, Phrase::WentWrong));
}

}

// --- today's birthdays

void BirthDayUIHelper::InitPanel(const std::vector<ClientExposedData> &players)
{
    _birthDayPlayers = players;
    SetOnlineMenuButtonUI();
}

void BirthDayUIHelper::Add(const Ref<BirthDayButton> &button)
{
    buttons.push_back(button);
    SetOnlineMenuButtonUI();
}

void BirthDayUIHelper::SetOnlineMenuButtonUI()
{
    std::erase(buttons, nullptr); // those of closed screens
    for (const auto &button : buttons) {
        button->number = int(_birthDayPlayers.size());
        button->SetActive(!_birthDayPlayers.empty());
        for (size_t i = 0; i < button->players.size(); ++i) {
            const bool shows = i < _birthDayPlayers.size();
            button->players[i]->SetActive(shows);
            if (shows)
                button->players[i]->PlayerSetup(LookOf(_birthDayPlayers[i]), { .particles = false });
        }
    }
}

void BirthDayUIHelper::OpenBirthDaysPanel()
{
    panelType = DonateGiftCardType::Birthday;
    Panels::instance->OpenPopup(birthDayPanel);
    birthDayPlayersController->Show<BirthDayItem>(
        _birthDayPlayers, [](BirthDayItem &row, const ClientExposedData &player) { row.SetData(player); });
}

// Clears texts that were written for another player.
void BirthDayUIHelper::TakeReceiver(const ClientExposedData &player)
{
    if (player.ClientId != receiver.ClientId) {
        for (const auto &words : { sendGiftInputField, sendMessageInputField }) {
            if (words) // null until its popup is created
                words->SetText({});
        }
    }
    receiver = player;
}

// --- gifts

void BirthDayUIHelper::OpenSendGiftPanel(const ClientExposedData &player)
{
    const auto owned = [](int amount) { return NumberExtensionsUtil::Grouped(amount); };
    const auto manager = OwnPlayer::instance;
    donateTicketAmount = owned(manager->TicketDonate);
    donateCoinAmount = owned(manager->CoinDonate);
    celebrates = panelType == DonateGiftCardType::Birthday;
    Panels::instance->OpenPopup(sendGiftPanel);
    TakeReceiver(player);
    sendGiftPanelBasePlayer->PlayerSetup(LookOf(player), { .particles = false });
    CheckDonateItems();
}

// Selects the smallest gift that the player can afford.
void BirthDayUIHelper::CheckDonateItems()
{
    constexpr int FirstOfTickets = 1, FirstOfCoins = 4;
    const auto manager = OwnPlayer::instance;
    _sendingDonateItem = nullptr;
    for (const auto &item : birthDayDonateItems) {
        item->usable = item->amount <= (item->coins ? manager->CoinDonate : manager->TicketDonate);
        const bool isFirst = item->index == (item->coins ? FirstOfCoins : FirstOfTickets);
        if (!_sendingDonateItem && item->usable && isFirst)
            _sendingDonateItem = item;
    }
    for (const auto &item : birthDayDonateItems)
        item->selected = item == _sendingDonateItem;
}

void BirthDayUIHelper::OnSelectDonateTicketItem(int index)
{
    for (const auto &item : birthDayDonateItems) {
        item->selected = item->index == index;
        if (item->selected)
            _sendingDonateItem = item;
    }
}

void BirthDayUIHelper::OnClickSendBirthDayGift()
{
    const auto item = _sendingDonateItem;
    if (!item || item->amount <= 0)
        return Toast({ u"Choose how much to give"_s, u"اول بگو چقدر هدیه می‌دهی"_s });
    const int amount = item->amount;
    const auto manager = OwnPlayer::instance;
    if (!item->coins && amount > manager->TicketDonate)
        return Toast(Phrase::NotEnoughDonationTickets);
    if (item->coins && amount > manager->CoinDonate)
        return Toast(Phrase::NotEnoughDonationCoins);
    PopupManager::instance->Confirm(
        { u"Send this gift?"_s, u"این هدیه را می‌فرستی؟"_s },
        [this, amount, type = item->coins ? DonationType::Coin : DonationType::Ticket] {
            StartTask(SendGift(receiver.ClientId, sendGiftInputField->Text().trimmed(), amount, type));
        });
}

Task BirthDayUIHelper::SendGift(QString clientId, QString message, int amount, DonationType type)
{
    const LoadingPage page;
    const SentPresents::Present present{ clientId, message, amount, type, panelType };
    const auto sent = co_await Ask<QString>([=](const auto &done, const auto &failed) {
        SentPresents::Send(present, u"playerDonate_"_s + clientId, done, failed);
    });
    if (!sent && !SentPresents::IsOnItsWay(sent.why))
        co_return TellWhyNot(sent.why);
    OwnPlayer::instance->SaveOnline();
    sendGiftInputField->SetText({});
    OnClickCloseSendGiftPanel();
    Panels::instance->ShowNotice(sent ? Sent : SentPresents::Later());
}

void BirthDayUIHelper::OnClickCloseSendGiftPanel()
{
    sendGiftPanel->SetActive(false);
    BackStack::Forget(sendGiftPanel);
}

void BirthDayUIHelper::OnClickOpenSouvenirPanel()
{
    Route::Go(Route::SouvenirShop, receiver.ClientId, receiver.ClientName);
}

// --- messages

void BirthDayUIHelper::OpenSendMessagePanel(const ClientExposedData &player)
{
    sendMessageCost = BirthDayManager::Instance->birthDayMessageCost;
    Panels::instance->OpenPopup(sendMessagePanel);
    TakeReceiver(player);
    sendMessagePanelBasePlayer->PlayerSetup(LookOf(player), { .particles = false });
}

void BirthDayUIHelper::OnClickSendBirthDayMessage()
{
    const QString message = sendMessageInputField->Text().trimmed();
    if (message.isEmpty())
        return Toast({ u"Write your wishes first"_s, u"اول آرزویت را بنویس"_s });
    if (ChangeFee::CanPay(sendMessageCost))
        PopupManager::instance->Confirm(
            { u"Send these wishes?"_s, u"این تبریک را می‌فرستی؟"_s },
            [this, message] { StartTask(SendMessage(receiver.ClientId, message)); });
}

Task BirthDayUIHelper::SendMessage(QString clientId, QString message)
{
    const LoadingPage page;
    const auto sent =
        co_await Ask<QString>([=, cost = int(sendMessageCost)](const auto &done, const auto &failed) {
            SentPresents::Send({ .receiver = clientId, .message = message, .amount = cost },
                               u"SendBirthDayMessage"_s, done, failed);
        });
    if (!sent && !SentPresents::IsOnItsWay(sent.why))
        co_return TellWhyNot(sent.why);
    OwnPlayer::instance->SaveOnline();
    sendMessageInputField->SetText({});
    sendMessagePanel->SetActive(false);
    Panels::instance->ShowNotice(sent ? Sent : SentPresents::Later());
}

#include "moc_BirthDayUIHelper.cpp"
