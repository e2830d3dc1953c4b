#include "UIManager.h"

#include "core/state/GameManager.h"
#include "core/state/PlayerData.h"
#include "core/status/VerificationManager.h"
#include "core/status/VipManager.h"
#include "hokm/table/BasePlayer.h"
#include "look/Label.h"
#include "platform/Random.h"
#include "platform/Unbuilt.h"
#include "platform/services/Preferences.h"
#include "shell/audio/AudioManager.h"
#include "shop/AvatarUtil.h"

#include <QLocale>

using namespace Qt::StringLiterals;

QString UIManager::SetNut(const QString &textString)
{
    if (textString.trimmed().isEmpty())
        return {};
    bool isNumber = false;
    const double number = QLocale::c().toDouble(textString.trimmed().remove(u','), &isNumber);
    if (!isNumber)
        return textString;
    static const QLocale grouped(QLocale::English, QLocale::UnitedStates);
    QString text = grouped.toString(number, 'f', 2);
    while (text.endsWith(u'0'))
        text.chop(1);
    if (text.endsWith(u'.'))
        text.chop(1);
    return text;
}

void UIManager::SetCoin()
{
    coin->SetText(SetNut(QString::number(GameManager::instance->Coin)));
}

void UIManager::SetTicket()
{
    ticket->SetText(SetNut(QString::number(GameManager::instance->Ticket)));
}

void UIManager::SetLevel()
{
    level->SetText(QString::number(GameManager::instance->Level));
}

void UIManager::SetLucky()
{
    lucky.Do([](Label &label) { label.SetText(QString::number(GameManager::instance->Lucky)); });
}

// The balance is there already: the counter runs after it.
Task UIManager::CountUp(Ref<Label> label, int shown, int balance, Action onDone)
{
    AudioManager::instance->PlayAudioEffect(AudioManager::collectCoins);
    constexpr int steps = 24;
    for (int step = 1; step <= steps; ++step) {
        label->SetText(SetNut(QString::number(shown + qint64(balance - shown) * step / steps)));
        co_await Seconds(0.03f);
    }
    if (onDone)
        onDone();
}

Task UIManager::SetCoin(int, Action onDone)
{
    StartTask(Obj3D(coin3D, coin, 8, nullptr));
    co_await Seconds(0.5f);
    co_await Run(CountUp(coin, GameManager::instance->coinTemp, GameManager::instance->Coin, nullptr));
    SetCoin();
    if (onDone)
        onDone();
}

Task UIManager::SetTicket(int, Action onDone)
{
    StartTask(Obj3D(ticket3D, ticket, 5, nullptr));
    co_await Seconds(0.5f);
    co_await Run(CountUp(ticket, GameManager::instance->ticketTemp, GameManager::instance->Ticket, nullptr));
    SetTicket();
    if (onDone)
        onDone();
}

Task UIManager::Obj3D(QQmlComponent *obj, Ref<SceneObject> targetObj, int num, Action onDone)
{
    RefList<SceneObject> flying;
    for (int i = 0; obj && i < num; ++i) {
        flying.push_back(Instantiate<SceneObject>(obj, this));
        flying.back()->SetPosition({ Random::Float(-120, 120), Random::Float(-120, 120) });
        co_await Seconds(0.03f);
    }
    constexpr float steps = 20;
    std::vector<QVector2D> starts;
    for (const auto &each : flying)
        starts.push_back(each->ScenePosition());
    for (float step = 1; step <= steps; ++step) {
        const float share = step * step / (steps * steps);
        for (size_t i = 0; i < flying.size(); ++i)
            flying[i]->SetScenePosition(starts[i] + (targetObj->ScenePosition() - starts[i]) * share);
        co_await NextFrame();
    }
    for (const auto &each : flying)
        Destroy(each);
    if (onDone)
        onDone();
}

void UIManager::CkeckMaxResources()
{
    const auto manager = GameManager::instance;
    maxCoin.SetActive(manager->Coin >= manager->MaxTotalCoin());
    maxTicket.SetActive(manager->Ticket >= manager->MaxTotalTicket());
}

void UIManager::SetTicketDonate()
{
    UNBUILT("UIManager::SetTicketDonate");
}

void UIManager::SetCoinDonate()
{
    UNBUILT("UIManager::SetCoinDonate");
}

void UIManager::SetProfileData(bool)
{
    QString name = Preferences::Text(u"name"_s);
    if (name.isEmpty()) {
        name = u"Guest%1"_s.arg(Random::Int(0, 5000), 4, 10, QLatin1Char('0'));
        PlayerData::Save(u"name"_s, name);
    }
    myName->SetText(name);
    clientId.Do([](Label &label) { label.SetText(Preferences::Text(u"client_id"_s)); });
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
             .vipm = VipManager::VIPm() };
}

void UIManager::SetAvatarBorder(const Sprite &avatar, int)
{
    levelBorder = avatar;
    basePlayer->SetBorder(OwnLook(), true);
}

void UIManager::SelectLucky()
{
    const bool lucky = GameManager::instance->isLucky;
    player01Lucky.SetActive(lucky);
    AudioManager::instance->PlayAudioEffect(lucky ? AudioManager::lucky : AudioManager::back);
}

void UIManager::DisableLucky()
{
    luckyShine.SetActive(false);
}

void UIManager::ResetLucky(bool canEnable)
{
    GameManager::instance->isLucky = GameManager::instance->isLuckyMan = canEnable;
    player01Lucky.SetActive(canEnable);
}
