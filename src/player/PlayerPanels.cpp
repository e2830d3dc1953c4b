#include "PlayerPanels.h"

#include "AvatarUtil.h"
#include "core/config/Authored.h"
#include "core/store/PlayerData.h"
#include "look/Label.h"
#include "look/Purse.h"
#include "platform/Random.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Picture.h"
#include "player/CoinMove.h"
#include "player/OwnPlayer.h"
#include "player/VerificationManager.h"
#include "player/VipStatus.h"
#include "stage/LazyScreen.h"
#include "stage/audio/AudioManager.h"

#include <climits>

using namespace Qt::StringLiterals;

void PlayerPanels::Created()
{
    Panels::Created();
    instance = this;
    Guarded("Reading the personas",
            [this] { aiPlayers = FromJson<std::vector<AiPlayerUI>>(Authored(u"personas"_s)); });
}

void PlayerPanels::SetCoin()
{
    Purse::Coins().setValue(SetNut(QString::number(OwnPlayer::instance->Coin)));
}

void PlayerPanels::SetTicket()
{
    Purse::Tickets().setValue(SetNut(QString::number(OwnPlayer::instance->Ticket)));
}

void PlayerPanels::SetLevel()
{
    level->SetText(QString::number(OwnPlayer::instance->Level));
}

namespace {

struct Counter {
    QBindable<QString> text;
    int OwnPlayer::*shown;
    Stored<int> OwnPlayer::*balance;
    int steps; // then it jumps to the balance
};

// The balance has already changed: the counter follows it in steps of ten.
Task CountUp(Counter counter)
{
    OwnPlayer &manager = *OwnPlayer::instance;
    int &shown = manager.*counter.shown;
    for (int step = 0; step < counter.steps && shown < manager.*counter.balance; ++step) {
        shown = std::min<int>(shown + 10, manager.*counter.balance);
        counter.text.setValue(PlayerPanels::SetNut(QString::number(shown)));
        co_await Seconds(0.1f);
    }
}

}

Task PlayerPanels::SetCoin(int value, Action onDone)
{
    AudioManager::instance->PlayAudioEffect(AudioManager::collectCoins);
    const auto purse = Purse::InSight();
    if (value >= 1)
        StartTask(Obj3D(coin3D, purse ? purse->coin : coin, 10, nullptr));
    co_await Seconds(2);
    co_await Run(
        CountUp({ Purse::Coins(), &OwnPlayer::coinTemp, &OwnPlayer::Coin, value > 100 ? 9 : INT_MAX }));
    SetCoin();
    if (onDone)
        onDone();
}

Task PlayerPanels::SetTicket(int value, Action onDone)
{
    AudioManager::instance->PlayAudioEffect(AudioManager::collectCoins);
    const auto purse = Purse::InSight();
    if (value >= 1)
        StartTask(Obj3D(ticket3D, purse ? purse->ticket : ticket, 5, nullptr));
    emit TicketsCome();
    co_await Seconds(1.5f);
    co_await Run(
        CountUp({ Purse::Tickets(), &OwnPlayer::ticketTemp, &OwnPlayer::Ticket, value > 50 ? 4 : INT_MAX }));
    SetTicket();
    if (onDone)
        onDone();
}

Task PlayerPanels::Obj3D(QQmlComponent *obj, Ref<SceneObject> targetObj, int num, Action onDone)
{
    RefList<CoinMove> waiting;
    for (int i = 0; obj && i < num; ++i) {
        waiting.push_back(Instantiate<CoinMove>(obj, this));
        waiting.back()->SetPosition({ float(Random::Int(-200, 200)), float(Random::Int(-200, 200)) });
        co_await Seconds(0.1f);
    }
    co_await Seconds(0.2f);
    for (const auto &each : waiting) {
        each->target = targetObj;
        co_await Seconds(0.08f);
    }
    if (onDone)
        onDone();
}

void PlayerPanels::CkeckMaxResources()
{
    const auto manager = OwnPlayer::instance;
    maxCoin.SetActive(manager->Coin >= manager->MaxTotalCoin());
    maxTicket.SetActive(manager->Ticket >= manager->MaxTotalTicket());
}

// Both are hidden while the player has none.
void PlayerPanels::SetTicketDonate()
{
    const int tickets = OwnPlayer::instance->TicketDonate, coins = OwnPlayer::instance->CoinDonate;
    const auto show = [](Label &label, int amount, int most) {
        label.SetText(SetNut(QString::number(amount)));
        label.color = QColor(amount < most ? "#FFF9EA" : "#F4B63F"); // the cap is reached
    };
    ticketDonate.Do([&](Label &label) { show(label, tickets, OwnPlayer::MaxTotalDonateTicket()); });
    coinDonate.Do([&](Label &label) { show(label, coins, OwnPlayer::MaxTotalDonateCoin()); });
    ticketDonateObj.SetActive(tickets > 0);
    coinDonateObj.SetActive(coins > 0);
}

void PlayerPanels::SetCoinDonate()
{
    SetTicketDonate();
}

void PlayerPanels::SetTicketBlock()
{
    const int blocked = OwnPlayer::instance->TicketBlock;
    ticketBlocked.SetActive(blocked > 0);
    ticketBlocked.Do([=](Label &label) { label.SetText(u" - %1"_s.arg(blocked)); });
}

void PlayerPanels::SetProfileData(bool)
{
    QString name = Preferences::Text(u"name"_s);
    if (name.isEmpty()) {
        name = u"Guest%1"_s.arg(Random::Int(0, 5000), 4, 10, QLatin1Char('0'));
        PlayerData::Save(u"name"_s, name);
    }
    myName->SetText(name);
    basePlayer->PlayerSetup(OwnLook());
}

PlayerLook PlayerPanels::OwnLook() const
{
    const auto manager = OwnPlayer::instance;
    const int legendary = Preferences::Int(u"bought_border"_s, -1);
    return { .playerId = PlayerData::OwnId(),
             .name = Preferences::Text(u"name"_s, u"Guest"_s),
             .avatar = AvatarUtil::GetSelectedAvatar(),
             .normalBorder = levelBorder,
             .border = manager->Is_King() ? -1
                       : legendary >= 0   ? -2 - legendary
                                          : int(manager->Level),
             .verification = int(VerificationManager::GetVerificationType()),
             .level = manager->Level,
             .vip = VipStatus::VIP(),
             .vipm = VipStatus::VIPm(),
             .booster = OwnPlayer::TournamentBooster() };
}

void PlayerPanels::SetBorderColor(int type)
{
    static const QColor colours[] = { "#2BB8A6", "#DCE7E6", "#F4B63F", "#B98AF5" };
    const int kind = type < 0 || type > 748 ? 3 : type > 298 ? 2 : type > 98 ? 1 : 0;
    avatarShineColor.Do([&](Picture &shine) { shine.tint = colours[kind]; });
    for (int i = 0; i < int(avatarParticle.size()); ++i)
        avatarParticle[i]->SetActive(i == kind - 1);
}

void PlayerPanels::SetAvatarBorder(const Sprite &avatar, int index)
{
    levelBorder = avatar;
    SetBorderColor(index);
    basePlayer->SetBorder(OwnLook(), true);
}

void PlayerPanels::SetLenBorder(int)
{
    basePlayer->SetBorder(OwnLook(), true);
}

void PlayerPanels::ChangePage(const Sprite &city)
{
    mapEnterPicture.Do([&](Picture &picture) { picture.SetSprite(city); });
    swapPanel.SetActive(true);
    swapPanel.Do([](Clips &clips) { clips.PlayFromStart(); });
    AudioManager::instance->PlayAudioEffect(AudioManager::startGame);
}

void PlayerPanels::CheckNameValidation(const QString &value)
{
    if (value.isEmpty() || (value.back() >= u' ' && value.back() <= u'\u00FF'))
        return;
    OpenErrorPanel({ u"You can only use English characters"_s,
                     u"فقط حروف انگلیسی می‌توانی بنویسی"_s });
}

#include "moc_PlayerPanels.cpp"
