#include "ExpManager.h"

#include "core/state/GameManager.h"
#include "core/state/OfflineGameModeInfo.h"
#include "core/state/PlayerData.h"
#include "look/Label.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Clips.h"
#include "shell/audio/AudioManager.h"
#include "shell/main/UIManager.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int LevelCount = 80, Steps = 20;

// Each level takes a little longer than the one before; every tenth brings a border of its own.
std::vector<Experince> MakeLevels()
{
    std::vector<Experince> levels;
    for (int level = 0; level <= LevelCount; ++level) {
        const int tier = std::min(level / 10, 7);
        levels.push_back({ .maxValue = 60 + 40 * level + 4 * level * level,
                           .newBoarder = level > 0 && level % 10 == 0 && level <= 70,
                           .avatarBorder = Sprite(u"borders/level%1"_s.arg(tier)) });
    }
    return levels;
}

}

const std::vector<Experince> &ExpManager::Levels()
{
    static const std::vector<Experince> levels = MakeLevels();
    return levels;
}

const Experince &ExpManager::LevelAt(int level)
{
    return Levels().at(std::clamp(level, 1, LevelCount));
}

bool ExpManager::IsLastLevel() const
{
    return GameManager::instance->Level >= LevelCount;
}

void ExpManager::XpManagerInit()
{
    currentExp = Preferences::Int(u"currentexp"_s);
    const int level = GameManager::instance->Level;
    UIManager::instance->SetAvatarBorder(LevelAt(level).avatarBorder, level);
    Show();
}

void ExpManager::Show()
{
    maxValue = LevelAt(GameManager::instance->Level).maxValue;
    filled = std::clamp(float(currentExp) / maxValue, 0.0f, 1.0f);
}

void ExpManager::IncreaseExp(int value, Action onDone)
{
    grants.push_back({ value, std::move(onDone) });
    if (!running)
        StartTask(running, RunGrants());
}

Task ExpManager::RunGrants()
{
    while (!grants.empty()) {
        const Grant grant = grants.front();
        grants.pop_front();
        co_await Run(Give(grant.value));
        PlayerData::Save(u"currentexp"_s, int(currentExp));
        GameManager::instance->SaveOnline();
        if (grant.onDone)
            Guarded(this, grant.onDone);
    }
}

// In twenty steps and the rest, so that the bar is seen to grow.
Task ExpManager::Give(int value)
{
    for (int step = 0; step <= Steps; ++step) {
        if (IsLastLevel() && currentExp >= maxValue)
            break;
        currentExp = currentExp + (step < Steps ? value / Steps : value % Steps);
        if (step % 4 == 0 && value > 0)
            AudioManager::instance->PlayAudioEffect(AudioManager::exp);
        Show();
        co_await Run(CheckLevelUp());
        co_await NextFrame();
    }
    if (IsLastLevel())
        currentExp = std::min<int>(currentExp, maxValue);
    Show();
}

Task ExpManager::CheckLevelUp()
{
    if (IsLastLevel() || currentExp < maxValue)
        co_return;
    const auto manager = GameManager::instance;
    const int reached = manager->Level + 1;
    currentExp = 0;
    manager->Level = reached;
    AudioManager::instance->PlayAudioEffectPanel(AudioManager::lvlUp);
    if (LevelAt(reached).newBoarder)
        AudioManager::instance->PlayAudioEffect(AudioManager::changeBorder);
    UIManager::instance->SetAvatarBorder(LevelAt(reached).avatarBorder, reached);
    UIManager::instance->SetLevel();
    manager->MapActivate();
    UnlockOfflineMaps();
    Show();
    levelUpNumber.Do([=](Label &label) { label.SetText(QString::number(reached)); });
    levelUp.Do([](Clips &moment) {
        moment.SetActive(true);
        moment.PlayFromStart();
    });
    co_await Until([this] { return !levelUp || !levelUp->IsPlaying(); });
    levelUp.SetActive(false);
}

void ExpManager::InitUnlockMaps()
{
    for (const auto &map : UIManager::instance->offlineGameModeInfo)
        map->unLock = map->lvlNeed <= GameManager::instance->Level;
}

void ExpManager::UnlockOfflineMaps()
{
    for (const auto &map : UIManager::instance->currentOfflineGameModeInfo) {
        const QString told = u"Unlock_"_s + map->id;
        if (map->lvlNeed != GameManager::instance->Level || Preferences::Int(told) == 1)
            continue;
        map->unLock = true;
        Preferences::SetInt(told, 1);
        UIManager::instance->ShowUnlockedMap(*map);
    }
}

#include "moc_ExpManager.cpp"
