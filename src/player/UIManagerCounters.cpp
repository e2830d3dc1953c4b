#include "UIManager.h"

#include "core/store/PlayerData.h"
#include "events/piggy/PiggyBankManager.h"
#include "events/tournaments/TournamentBoosterManager.h"
#include "look/Label.h"
#include "look/Purse.h"
#include "offline/cities/Cities.h"
#include "platform/Random.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Picture.h"
#include "player/CoinMove.h"
#include "player/GameManager.h"
#include "player/VerificationManager.h"
#include "player/VipManager.h"
#include "shop/AvatarUtil.h"
#include "shop/ShopManager.h"
#include "stage/audio/AudioManager.h"
#include "table/BasePlayer.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"

#include <climits>

using namespace Qt::StringLiterals;

void UIManager::SetCoin()
{
    Purse::Coins().setValue(SetNut(QString::number(GameManager::instance->Coin)));
}

void UIManager::SetTicket()
{
    Purse::Tickets().setValue(SetNut(QString::number(GameManager::instance->Ticket)));
}

void UIManager::SetLevel()
{
    level->SetText(QString::number(GameManager::instance->Level));
}

void UIManager::SetLucky()
{
    Cities::instance->lucky = GameManager::instance->Lucky;
}

namespace {

struct Counter {
    QBindable<QString> text;
    int GameManager::*shown;
    Stored<int> GameManager::*balance;
    int steps; // after which it jumps to the balance
};

// The balance is there already: the counter runs after it, ten by ten.
Task CountUp(Counter counter)
{
    GameManager &manager = *GameManager::instance;
    int &shown = manager.*counter.shown;
    for (int step = 0; step < counter.steps && shown < manager.*counter.balance; ++step) {
        shown = std::min<int>(shown + 10, manager.*counter.balance);
        counter.text.setValue(UIManager::SetNut(QString::number(shown)));
        co_await Seconds(0.1f);
    }
}

}

Task UIManager::SetCoin(int value, Action onDone)
{
    AudioManager::instance->PlayAudioEffect(AudioManager::collectCoins);
    const auto purse = Purse::InSight();
    if (value >= 1)
        StartTask(Obj3D(coin3D, purse ? purse->coin : coin, 10, nullptr));
    co_await Seconds(2);
    co_await Run(
        CountUp({ Purse::Coins(), &GameManager::coinTemp, &GameManager::Coin, value > 100 ? 9 : INT_MAX }));
    SetCoin();
    if (onDone)
        onDone();
}

Task UIManager::SetTicket(int value, Action onDone)
{
    AudioManager::instance->PlayAudioEffect(AudioManager::collectCoins);
    const auto purse = Purse::InSight();
    if (value >= 1)
        StartTask(Obj3D(ticket3D, purse ? purse->ticket : ticket, 5, nullptr));
    PiggyBankManager::instance->PlayPiggyBankIncreaseAnim();
    co_await Seconds(1.5f);
    co_await Run(CountUp(
        { Purse::Tickets(), &GameManager::ticketTemp, &GameManager::Ticket, value > 50 ? 4 : INT_MAX }));
    SetTicket();
    if (onDone)
        onDone();
}

Task UIManager::Obj3D(QQmlComponent *obj, Ref<SceneObject> targetObj, int num, Action onDone)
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

void UIManager::CkeckMaxResources()
{
    const auto manager = GameManager::instance;
    maxCoin.SetActive(manager->Coin >= manager->MaxTotalCoin());
    maxTicket.SetActive(manager->Ticket >= manager->MaxTotalTicket());
}

// Only who owns some of these sees them.
void UIManager::SetTicketDonate()
{
    const int tickets = GameManager::instance->TicketDonate, coins = GameManager::instance->CoinDonate;
    const auto show = [](Label &label, int amount, int most) {
        label.SetText(SetNut(QString::number(amount)));
        label.color = QColor(amount < most ? "#FFF9EA" : "#F4B63F"); // no more fits in
    };
    ticketDonate.Do([&](Label &label) { show(label, tickets, GameManager::MaxTotalDonateTicket()); });
    coinDonate.Do([&](Label &label) { show(label, coins, GameManager::MaxTotalDonateCoin()); });
    ticketDonateObj.SetActive(tickets > 0);
    coinDonateObj.SetActive(coins > 0);
}

void UIManager::SetCoinDonate()
{
    SetTicketDonate();
}

void UIManager::SetTicketBlock()
{
    const int blocked = GameManager::instance->TicketBlock;
    ticketBlocked.SetActive(blocked > 0);
    ticketBlocked.Do([=](Label &label) { label.SetText(u" - %1"_s.arg(blocked)); });
}

void UIManager::SetProfileData(bool)
{
    QString name = Preferences::Text(u"name"_s);
    if (name.isEmpty()) {
        name = u"Guest%1"_s.arg(Random::Int(0, 5000), 4, 10, QLatin1Char('0'));
        PlayerData::Save(u"name"_s, name);
    }
    myName->SetText(name);
    basePlayer->PlayerSetup(OwnLook());
}

PlayerLook UIManager::OwnLook() const
{
    const auto manager = GameManager::instance;
    const int legendary = Preferences::Int(u"bought_border"_s, -1);
    return { .playerId = Preferences::Text(u"client_id"_s),
             .name = Preferences::Text(u"name"_s, u"Guest"_s),
             .avatar = AvatarUtil::GetSelectedAvatar(),
             .normalBorder = levelBorder,
             .border = manager->Is_King() ? -1
                       : legendary >= 0   ? -2 - legendary
                                          : int(manager->Level),
             .verification = int(VerificationManager::GetVerificationType()),
             .level = manager->Level,
             .vip = VipManager::VIP(),
             .vipm = VipManager::VIPm(),
             .booster = TournamentBoosterManager::GetBoosterMultiplier() };
}

void UIManager::SetBorderColor(int type)
{
    static const QColor colours[] = { "#2BB8A6", "#DCE7E6", "#F4B63F", "#B98AF5" };
    const int kind = type < 0 || type > 748 ? 3 : type > 298 ? 2 : type > 98 ? 1 : 0;
    avatarShineColor.Do([&](Picture &shine) { shine.tint = colours[kind]; });
    for (int i = 0; i < int(avatarParticle.size()); ++i)
        avatarParticle[i]->SetActive(i == kind - 1);
}

void UIManager::SetAvatarBorder(const Sprite &avatar, int index)
{
    levelBorder = avatar;
    SetBorderColor(index);
    basePlayer->SetBorder(OwnLook(), true);
}

void UIManager::SetLenBorder(int)
{
    basePlayer->SetBorder(OwnLook(), true);
}

void UIManager::SetNormalBorder(bool canSaveShopData)
{
    const auto shop = ShopManager::instance;
    shop->BorderShopPackSelectIndex = -1;
    for (BorderInfo &border : shop->borderInfos)
        border.selected = false;
    basePlayer->SetBorder(OwnLook(), true);
    if (canSaveShopData)
        shop->SaveShopData(true);
}

namespace {

void ShowLuckyAtTable(bool lucky)
{
    if (const auto view = HokmGameManger::Instance->hokmUIHelper) // it was opened before
        view->player01Lucky.SetActive(lucky);
}

}

void UIManager::SelectLucky()
{
    const bool lucky = GameManager::instance->isLucky;
    Cities::instance->luckyShine = lucky;
    ShowLuckyAtTable(lucky);
    AudioManager::instance->PlayAudioEffect(lucky ? AudioManager::lucky : AudioManager::back);
}

void UIManager::DisableLucky()
{
    Cities::instance->luckyShine = false;
}

void UIManager::ResetLucky(bool canEnable)
{
    GameManager::instance->isLucky = GameManager::instance->isLuckyMan = canEnable;
    Cities::instance->luckyShine = canEnable;
    ShowLuckyAtTable(canEnable);
}
