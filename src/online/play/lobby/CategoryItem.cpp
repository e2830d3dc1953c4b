#include "CategoryItem.h"

#include "CategoryManager.h"
#include "CategoryModel.h"
#include "OnlineGameManager.h"
#include "player/OwnPlayer.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

void CategoryItem::Created()
{
    SetClick([this] { OnClickCategory(); });
}

void CategoryItem::Init(int localCategoryIndex, const CategoryModel &category, bool canSetHotIcon)
{
    setObjectName(category.id);
    categoryIndex = localCategoryIndex;
    categoryType = category.categoryType;
    serverId = category.serverId;
    nameEn = category.nameEn;
    nameFa = category.nameFa;
    mapColor = category.color;
    iconEn = (canSetHotIcon ? category.hotIconEn : category.iconEn).Name();
    iconFa = (canSetHotIcon ? category.hotIconFa : category.iconFa).Name();
    particle = category.particle.Name();
    DisableCategoryItem(category.isActive, category.isEnable, category.isComingSoon,
                        category.underMaintained);
}

void CategoryItem::DisableCategoryItem(bool active, bool enable, bool comingSoon, bool underMaintain)
{
    isActive = active;
    isEnable = enable;
    isComingSoon = comingSoon;
    isUnderMaintain = underMaintain;
    Show();
}

void CategoryItem::CheckMaps(bool hasAny, int lowestLevel)
{
    hasMaps = hasAny;
    levelNeed = OwnPlayer::instance->Level < lowestLevel ? lowestLevel : 0;
    Show();
}

void CategoryItem::SetDisableCoverReason(DisableReasonType reason, bool canDisable)
{
    if (isComingSoon || isUnderMaintain || !isActive)
        return;
    clanReason = canDisable ? DisableReasonType::None : reason;
    Show();
}

Words CategoryItem::Cover() const
{
    if (isComingSoon)
        return { u"Coming soon"_s, u"به‌زودی"_s };
    if (isUnderMaintain)
        return { u"Under maintenance"_s, u"در دست تعمیر"_s };
    if (!isActive)
        return { u"Not open yet"_s, u"هنوز باز نشده"_s };
    if (clanReason != DisableReasonType::None)
        return WordsFor(clanReason);
    if (levelNeed > 0)
        return { u"From level %1"_s.arg(levelNeed), u"از سطح %1"_s.arg(levelNeed) };
    return {};
}

void CategoryItem::Show()
{
    const Words cover = Cover();
    coverEn = cover.en;
    coverFa = cover.fa;
    SetActive(isComingSoon || (isEnable && hasMaps));
}

void CategoryItem::SetCounters(int totalPlayers, int totalTables)
{
    players = OwnPlayer::CanShowOnlineCounter() ? totalPlayers : -1;
    tables = totalTables;
}

void CategoryItem::OnClickCategory()
{
    OnlineEntry::End();
    AudioManager::instance->PlayAudioEffect(AudioManager::buttonClick);
    if (!isActive && !isComingSoon && !isUnderMaintain)
        Panels::instance->OpenErrorPanel(Cover());
    else if (coverEn.value().isEmpty())
        CategoryManager::Instance->RejoinToCategory(categoryType, false, nullptr);
}

#include "moc_CategoryItem.cpp"
