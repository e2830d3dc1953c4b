#include "ExpManager.h"

#include "GameAnalyticsUtil.h"
#include "OwnPlayer.h"
#include "UnlockMapHelper.h"
#include "core/config/Authored.h"
#include "core/store/PlayerData.h"
#include "core/store/StoredRecord.h"
#include "core/util/AppMetricaManager.h"
#include "look/Label.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Picture.h"
#include "player/PlayerPanels.h"
#include "stage/StartStep.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::Level, [] { ExpManager::instance->XpManagerInit(); });

constexpr int Steps = 20;
const QString Owed = u"exp_owed"_s, PrestigeAt = u"prestige_level"_s, Gifts = u"level_gifts"_s;

std::vector<Experince> ReadLevels()
{
    std::vector<Experince> levels{ Experince() }; // so that the index is the level
    for (const Experince &row : FromJson<std::vector<Experince>>(Authored(u"levels"_s))) {
        for (int i = 0; i < row.levels; ++i) {
            levels.push_back(row);
            levels.back().maxValue += i * row.growth;
            levels.back().newBoarder &= i == 0;
            levels.back().lastLvl &= i + 1 == row.levels;
        }
    }
    return levels;
}

}

void Experince::Fields(FieldList &list)
{
    list("maxValue", maxValue)("prestigePrice", prestigePrice)("prestigeLvl", prestigeLvl)("lastLvl",
                                                                                           lastLvl);
    list("newBoarder", newBoarder)("giftCode", giftCode)("border", border);
    list("levels", levels)("growth", growth);
}

const std::vector<Experince> &ExpManager::Levels()
{
    static const std::vector<Experince> levels = ReadLevels();
    return levels;
}

const Experince &ExpManager::LevelAt(int level)
{
    return Levels().at(std::clamp(level, 1, int(Levels().size()) - 1));
}

bool ExpManager::IsLastLevel() const
{
    const int level = OwnPlayer::instance->Level;
    return LevelAt(level).lastLvl || level + 1 >= int(Levels().size());
}

void ExpManager::XpManagerInit()
{
    // A save from another version may contain a level that doesn't exist here.
    const int level = std::clamp<int>(OwnPlayer::instance->Level, 1, int(Levels().size()) - 1);
    OwnPlayer::instance->Level = level;
    currentExp = std::max(0, Preferences::Int(u"currentexp"_s));
    PlayerPanels::instance->SetLevel();
    PlayerPanels::instance->SetAvatarBorder(LevelAt(level).border, level);
    Show();
    if (running)
        return;
    grants = StoredRecord<std::vector<Grant>>(Owed);
    StartTask(running, RunGrants());
}

void ExpManager::Show()
{
    const int level = OwnPlayer::instance->Level;
    const Experince &now = LevelAt(level);
    maxValue = now.maxValue;
    filled = std::clamp(float(currentExp) / maxValue, 0.0f, 1.0f);
    prestigePrice = now.prestigeLvl && Preferences::Int(PrestigeAt) != level ? now.prestigePrice : 0;
}

void ExpManager::IncreaseExp(int value, Action onDone)
{
    grants.push_back({ .value = value, .onDone = std::move(onDone) });
    KeepGrants();
    if (!running)
        StartTask(running, RunGrants());
}

void ExpManager::Owe(int value)
{
    grants.push_back({ .value = value, .waits = true });
    KeepGrants();
}

void ExpManager::GiveOwed(Action onDone)
{
    const auto owed =
        std::find_if(grants.begin(), grants.end(), [](const Grant &grant) { return grant.waits; });
    if (owed == grants.end()) {
        if (onDone)
            Guarded(this, onDone);
        return;
    }
    owed->waits = false;
    owed->onDone = std::move(onDone);
    if (!running)
        StartTask(running, RunGrants());
}

// Stored together with the experience, so that no step is lost or given twice.
void ExpManager::KeepGrants()
{
    Preferences::SetText(Owed, ToJson(grants));
    PlayerData::Save(u"currentexp"_s, currentExp);
}

// Skips grants that wait until their game's result is closed.
Task ExpManager::RunGrants()
{
    co_await NextFrame(); // lets all features connect to LevelReached first
    while (true) {
        const auto next = std::ranges::find(grants, false, &Grant::waits);
        if (next == grants.end())
            break;
        std::rotate(grants.begin(), next, next + 1);
        try {
            co_await Run(Give());
        } catch (const std::exception &failure) {
            LogFailure(this, failure.what()); // the next grants and `onDone` still run
        }
        const Action onDone = std::move(grants.front().onDone);
        grants.erase(grants.begin());
        KeepGrants();
        OwnPlayer::instance->SaveOnline();
        if (onDone)
            Guarded(this, onDone);
    }
}

// Gives it in twenty steps and a remainder, so that the bar fills visibly.
Task ExpManager::Give()
{
    while (grants.front().step <= Steps) {
        if (IsLastLevel() && currentExp >= maxValue)
            break;
        const int value = grants.front().value, step = grants.front().step++;
        const qint64 sum = qint64(currentExp) + (step < Steps ? value / Steps : value % Steps);
        currentExp = int(std::clamp<qint64>(sum, 0, INT_MAX));
        KeepGrants();
        if (step % 4 == 0 && value > 0)
            AudioManager::instance->PlayAudioEffect(AudioManager::exp);
        Show();
        co_await Run(CheckLevelUp());
        co_await NextFrame();
    }
    if (IsLastLevel())
        currentExp = std::min(currentExp, maxValue);
    Show();
}

// Experience beyond what the level needs is lost.
Task ExpManager::CheckLevelUp()
{
    if (IsLastLevel() || currentExp < maxValue)
        co_return;
    const int reached = OwnPlayer::instance->Level + 1;
    Reach(reached);
    levelUpNumber.Do([=](Label &label) { label.SetText(QString::number(reached)); });
    levelUpBorder.Do([=](Picture &picture) { picture.SetSource(LevelAt(reached).border); });
    levelUp.Do([](Clips &moment) {
        moment.SetActive(true);
        moment.PlayFromStart();
    });
    co_await Until([this] { return !levelUp || !levelUp->IsPlaying(); });
    levelUp.SetActive(false);
    if (UnlockMapHelper::Instance)
        co_await Run(UnlockMapHelper::Instance->IECheckLevel());
    emit LevelSeen();
}

void ExpManager::Reach(int level)
{
    const auto manager = OwnPlayer::instance;
    const Experince &now = LevelAt(level);
    currentExp = 0;
    PlayerData::Save(u"currentexp"_s, 0); // together with the level, in case the game ends here
    manager->Level = level;
    AppMetricaManager::CheckLevelReport(level);
    emit LevelReached(level);
    Show();

    AudioManager::instance->PlayAudioEffectPanel(AudioManager::lvlUp);
    if (now.newBoarder)
        AudioManager::instance->PlayAudioEffect(AudioManager::changeBorder);
    PlayerPanels::instance->SetAvatarBorder(now.border, level);
    PlayerPanels::instance->SetLevel();
    manager->MapActivate();
    if (!now.giftCode.isEmpty())
        PlayerData::Save(Gifts, (OwedGifts() << now.giftCode).join(u' '));
}

QStringList ExpManager::OwedGifts()
{
    return Preferences::Text(Gifts).split(u' ', Qt::SkipEmptyParts);
}

void ExpManager::TakeOwedGift()
{
    PlayerData::Save(Gifts, OwedGifts().sliced(1).join(u' ')); // keeps gifts that were added meanwhile
}

void ExpManager::PrestigeSubmit()
{
    const auto manager = OwnPlayer::instance;
    const int level = manager->Level, price = prestigePrice;
    if (!price)
        return;
    if (manager->Coin < price) {
        PlayerPanels::instance->OpenPopup(PlayerPanels::instance->notEnoughMoney);
        AudioManager::instance->PlayAudioEffect(AudioManager::dontPlay);
        return;
    }
    manager->DecreaseCoin(price, u"prestige"_s);
    GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Sink, GameAnalyticsCurrencyType::Coin,
                                        float(price), u"Prestige"_s, u"Prestige%1"_s.arg(level + 1));
    PlayerData::Save(PrestigeAt, level);
    Show();
    if (uIPrestige)
        PlayerPanels::instance->ClosePopup(uIPrestige);
    manager->IncreaseExp(prestigeExp);
}

#include "moc_ExpManager.cpp"
