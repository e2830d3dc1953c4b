#include "UnlockMapHelper.h"

#include "core/util/EventUtil.h"
#include "look/Label.h"
#include "platform/ui/Picture.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "stage/kit/WaitForSecondsOrUntil.h"

using namespace Qt::StringLiterals;

void UnlockItem::Init(const QString &english, const QString &farsi, const Sprite &picture)
{
    titleEn->SetText(english);
    titleFa->SetText(farsi);
    icon->SetSprite(picture);
}

void UnlockMapHelper::Announce(int level, const Words &name, const Sprite &icon,
                               const std::function<void()> &way)
{
    if (level <= 1)
        return;
    unlocks.push_back({ name, icon });
    wayThere = way;
}

void UnlockMapHelper::Created()
{
    Instance = this;
    On(ExpManager::instance, &ExpManager::LevelReached, [this](int level) { CheckLevel(level); });
}

void UnlockMapHelper::CheckLevel(int level)
{
    unlocks.clear(); // cities announced at the start were already open
    if (level >= 2 && level <= 20)
        EventUtil::SendEvent(u"Unlock_Panel_Level_%1"_s.arg(level));
}

Task UnlockMapHelper::IECheckLevel()
{
    if (unlocks.empty())
        co_return;
    unlockPanel->SetActive(true);
    for (const auto &row : unlockContent->Children())
        Destroy(row);
    for (const Unlock &unlock : std::exchange(unlocks, {}))
        Instantiate<UnlockItem>(unlockItem, unlockContent)->Init(unlock.name.en, unlock.name.fa, unlock.icon);
    unlockLevelText->SetText(QString::number(OwnPlayer::instance->Level));
    co_await WaitForSecondsOrUntil(4, { [this] { return !unlockPanel->ActiveSelf(); } });
    if (!unlockPanel->ActiveSelf())
        co_return;
    leaving = true;
    co_await Seconds(0.5f);
    leaving = false;
    unlockPanel->SetActive(false);
}

void UnlockMapHelper::GoToUnlockMap()
{
    unlockPanel->SetActive(false);
    if (wayThere)
        wayThere();
}

#include "moc_UnlockMapHelper.cpp"
