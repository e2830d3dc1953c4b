#include "OnlineVisitorUIHelper.h"

#include "core/store/PlayerData.h"
#include "core/util/DebugUtil.h"
#include "core/util/NumberExtensionsUtil.h"
#include "events/challenges/ChallengeManager.h"
#include "events/piggy/PiggyBankManager.h"
#include "events/tournaments/TournamentManager.h"
#include "look/Caption.h"
#include "look/Phrase.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/room/RoomDataUtil.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Clips.h"
#include "player/OwnPlayer.h"
#include "player/PendingClaims.h"
#include "player/TimeManager.h"
#include "player/achievements/AchievementManager.h"
#include "server/api/Ask.h"
#include "server/api/ShopOperations.h"
#include "server/api/Social.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"
#include "stage/WhyRefused.h"
#include "stage/audio/AudioManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

bool IsSame(const RoomPlayerDonation &one, const RoomPlayerDonation &other)
{
    return one.PlayerId == other.PlayerId && one.DonatedAt == other.DonatedAt;
}

const Words Unanswered{
    u"No connection. What doesn't reach the table comes back at the next start."_s,
    u"اتصال برقرار نیست. آنچه به میز نرسد، در شروع بعدی برمی‌گردد."_s
};

bool MayDonate(DonationType type)
{
    const QString own = PlayerData::OwnId();
    const auto clients = OnlineHokmHelper::DonateClients();
    return (type == DonationType::Coin ? OnlineHokmHelper::CanAllPlayerCoinDonate()
                                       : OnlineHokmHelper::CanAllPlayerDonate()) ||
           (!own.isEmpty() && std::ranges::find(clients, own) != clients.end());
}

void GiveBack(DonationType type, int amount)
{
    const auto manager = OwnPlayer::instance;
    const QString source = u"RefusedDonation"_s;
    type == DonationType::Coin ? manager->IncreaseCoinDonate(amount, source)
                               : manager->IncreaseTicketDonate(amount, source);
}

// Counts the donation towards the player's own goals, and for his piggy bank.
void Count(DonationType type, int amount)
{
    ChallengeManager::instance->CheckChallengeWinConditions(u"donation"_s, 1);
    AchievementManager::instance->CheckAchievement(AchievementType::Donation, false);
    if (type != DonationType::Coin)
        PiggyBankManager::instance->AddTicketToBank(amount, PiggyBankManager::DonateTicketPercent());
    TournamentManager::instance->CountDonation(type, amount, u"TableDonate"_s);
}

// A claim holds the type, the amount, its index among the offered amounts, and the players at the table. If
// the server refuses it, the player gets the amount back. Without a response the table may have received it,
// so the request is repeated at the next start.
const PendingClaims Owed(
    "owed_donations",
    [](const QStringList &claim, const QString &key, const Post::Callback &onDone,
       const Post::Callback &onError) {
        const auto seat = [&](int place) { return claim.value(3 + place); };
        Social::DoDonateAction(DonationType(claim.at(0).toInt()), claim.at(2).toInt(), 0,
                               Preferences::Text(u"name"_s, u"Guest"_s), seat(0), seat(1), seat(2), seat(3),
                               seat(4), seat(5), onDone, onError, {}, key);
    },
    [](const QStringList &claim) { GiveBack(DonationType(claim.at(0).toInt()), claim.at(1).toInt()); },
    [](const QStringList &claim) { Count(DonationType(claim.at(0).toInt()), claim.at(1).toInt()); });

const StartStep start(StartAt::PrivateDuel, [] {
    const auto askAgain = [](const Post::Respond &) {
        Owed.AskAgain([] { OwnPlayer::instance->SaveOnline(); });
    };
    if (Social::HasAccount() && !Owed.IsEmpty()) // the piggy bank needs the time to know whether it is open
        TimeManager::AwaitServerTime(askAgain, askAgain);
});

}

// --- donations of others

void OnlineVisitorUIHelper::InitDonationData(const RoomPlayerDonationData &donationData)
{
    _donates = donationData.RoomPlayerDonations;
}

// Announces one donation at a time. The next one follows when the room is updated again.
void OnlineVisitorUIHelper::ReceiveDonate(const RoomPlayerDonationData &donationData)
{
    const auto &all = donationData.RoomPlayerDonations;
    const auto next = std::ranges::find_if(all, [this](const RoomPlayerDonation &each) {
        return std::ranges::none_of(_donates, [&](const auto &known) { return IsSame(known, each); });
    });
    if (next == all.end() || !donateDonePopup)
        return;
    _donates.push_back(*next);
    const bool isCoin = next->DonationType == DonationType::Coin;
    const QString amount = NumberExtensionsUtil::Grouped(next->Amount);
    donateDoneText->SetWords(
        { next->PlayerName + u" donated "_s + amount + (isCoin ? u" coins"_s : u" tickets"_s),
          next->PlayerName + u"\u200F با "_s + amount + // or the amount would stand before a Latin name
              (isCoin ? u" سکه از میز حمایت کرد"_s : u" بلیت از میز حمایت کرد"_s) });
    donateDonePopup->SetActive(true);
    donateDonePopup->PlayFromStart();
    AudioManager::instance->PlayAudioEffect(AudioManager::achivmentDone);
    if (!isVisitor)
        emit ShareGiven();
}

// --- the player's donations

void OnlineVisitorUIHelper::ResetDonatePanel()
{
    donatePanel->SetActive(false);
}

void OnlineVisitorUIHelper::OpenDonations(DonationType type)
{
    if (MayDonate(type))
        return Toggle(type == DonationType::Coin ? CoinPanel : DonatePanel);
    Panels::instance->ShowNotice(
        { u"You can't donate right now"_s, u"الان نمی‌توانی حمایت کنی"_s });
}

void OnlineVisitorUIHelper::ChooseDonation(DonationType type, int index)
{
    const auto room = RoomDataUtil::GetCurrentRoomMetaData();
    if (!room)
        return;
    ResetPredictPanel();
    isCoinDonation = type == DonationType::Coin;
    donateIndex = index;
    donateAmount = (isCoinDonation ? donateCoinAmounts : donateAmounts).at(index);
    donateShare = Spectators::ShareOf(donateAmount, room->PlayersCount);
    const auto piggy = PiggyBankManager::instance;
    donatePiggy = isCoinDonation
                      ? 0
                      : piggy->CalculatePiggyTicket(donateAmount, PiggyBankManager::DonateTicketPercent());
    donatePanel->SetActive(true);
}

void OnlineVisitorUIHelper::OnAcceptDonateBtn()
{
    const auto manager = OwnPlayer::instance;
    ResetDonatePanel();
    if ((isCoinDonation ? manager->CoinDonate : manager->TicketDonate) < donateAmount)
        return Panels::instance->ShowNotice(isCoinDonation ? Phrase::NotEnoughDonationCoins
                                                           : Phrase::NotEnoughDonationTickets);
    OnClickCloseBtns();
    StartTask(Donate(isCoinDonation ? DonationType::Coin : DonationType::Ticket, donateIndex, donateAmount));
}

// The amount is deducted at once, so that it can't be spent twice, and returned if the server refuses the
// donation.
Task OnlineVisitorUIHelper::Donate(DonationType type, int index, int amount)
{
    const auto room = RoomDataUtil::GetCurrentRoomMetaData();
    if (!room)
        co_return;
    QStringList claim{ QString::number(int(type)), QString::number(amount), QString::number(index) };
    for (const RoomOnlinePlayer &seated : room->OrderedRoomOnlinePlayers)
        claim += seated.PlayerId;
    const auto manager = OwnPlayer::instance;
    const bool isCoin = type == DonationType::Coin;
    const QString roomId = OnlineHokmHelper::RoomId(), sink = u"gameDonate_"_s + roomId;
    isCoin ? manager->DecreaseDonateCoin(amount, sink) : manager->DecreaseDonateTicket(amount, sink);
    const auto done =
        co_await Ask<QString>([=](const auto &done, const auto &failed) { Owed.Add(claim, done, failed); });
    if (!done) {
        DebugUtil::LogError("OnlineVisitorUIHelper", "Donate", u"Donate Fail,Err: "_s + done.why.data);
        Panels::instance->ShowNotice(
            WhyRefused(done.why, PendingClaims::IsAnswer(done.why) ? Phrase::NoServer : Unanswered));
        co_return;
    }
    if (roomId == OnlineHokmHelper::RoomId()) // otherwise he is watching another game by now
        RoomDataUtil::SendDonation(type, amount);
    manager->SaveOnline();
}
