#include "OfflineGameMode.h"

#include "Cities.h"
#include "OfflineGameModeInfo.h"
#include "ads/AdsManager.h"
#include "ads/VideoAddHelper.h"
#include "core/util/EnumeratorUtil.h"
#include "core/util/NumberExtensionsUtil.h"
#include "guide/tutorial/ToturialManager.h"
#include "guide/tutorial/TutorialHelper.h"
#include "look/Label.h"
#include "offline/cities/Cities.h"
#include "platform/ui/Button.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Particles.h"
#include "platform/ui/Picture.h"
#include "player/OwnPlayer.h"
#include "player/achievements/AchievementManager.h"
#include "player/achievements/UIAchievement.h"
#include "shop/VipManager.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"
#include "stage/content/AssetBundleManager.h"

using namespace Qt::StringLiterals;

void OfflineGameMode::OfflineInit(const std::shared_ptr<OfflineGameModeInfo> &map)
{
    const auto amount = [](int value) { return u"+"_s + NumberExtensionsUtil::Grouped(value); };
    info = map;
    isFree = map->pay == 0;
    fee->SetText(NumberExtensionsUtil::Grouped(map->pay));
    coinReward->SetText(amount(map->reward));
    cupReward->SetText(amount(map->cupReward));
    xpReward->SetText(amount(map->expReward));
    winCondition->SetText(QString::number(map->winCondition));
    mapNameEn->SetText(map->nameEn);
    mapNameFa->SetText(map->nameFa);
    mapImage->SetSprite(map->image);
    lvlConditionText->SetText(QString::number(map->lvlNeed));
    vip.SetActive(map->vip || map->vipm);
    infoButton.SetActive(!map->disEn.isEmpty());
    infoButton.Do([this](Button &button) { button.SetClick([this] { ShowInfo(); }); });
    noFlight.SetActive(map->active != 1);
    enter->SetClick([this] { CheckUserEnter(); });
    hasAchievement = AchievementManager::instance->AddMapBadge(map->id, uIAchievement);
    ShowLevelGate();
    ShowWhetherAffordable(OwnPlayer::instance->Coin);
}

void OfflineGameMode::ShowLevelGate()
{
    unlocked = OwnPlayer::instance->Level >= info->lvlNeed;
    lvlCondition->SetActive(!unlocked);
    uIAchievement.SetActive(unlocked && hasAchievement);
}

void OfflineGameMode::ShowWhetherAffordable(int coins)
{
    affordable = coins >= info->pay;
}

bool OfflineGameMode::MayEnter() const
{
    const auto ui = Panels::instance;
    if (OwnPlayer::instance->Level < info->lvlNeed) {
        ui->OpenErrorPanel({ u"This city opens at level %1"_s.arg(info->lvlNeed),
                             u"این شهر از سطح %1 باز می‌شود"_s.arg(info->lvlNeed) });
        return false;
    }
    if (info->active != 1) {
        ui->OpenErrorPanel({ u"This city is closed for now"_s, u"این شهر فعلاً بسته است"_s });
        return false;
    }
    return true;
}

// Asks for confirmation if no coins can be won.
void OfflineGameMode::CheckUserEnter()
{
    const auto manager = OwnPlayer::instance;
    if (!OwnPlayer::CanOpenMap || !MayEnter())
        return;
    StopTask(manager->waitPopup);
    manager->mapAccept = info->reward != 0;
    if (manager->mapAccept)
        return StartMap();
    Panels::instance->OpenPopup(Cities::instance->enterMapPopup);
    StartTask(manager->waitPopup, StartWhenAccepted());
}

Task OfflineGameMode::StartWhenAccepted()
{
    co_await Until([] { return OwnPlayer::instance->mapAccept; });
    StartMap();
}

void OfflineGameMode::StartMap()
{
    AudioManager::instance->PlayAudioEffect(AudioManager::buttonClick);
    TutorialHelper::Instance->ShowVipInfo(info->vip || info->vipm, [self = Ref(this)] {
        ToturialManager::instance->ShowTutorial(self->info->mapType, [self] { self->Open(); });
    });
}

// Disables all cards until the table is open, so that a second tap doesn't start another game.
void OfflineGameMode::Open()
{
    if (!std::exchange(OwnPlayer::CanOpenMap, false))
        return;
    const auto ads = AdsManager::Instance;
    ads->skipPopup = !MayOfferLuck();
    if (!ads->skipPopup)
        VideoAddHelper::Instance->ShowOfflineGameStartRewardedVideo();
    OwnPlayer::instance->StartTask(EnumeratorUtil::WaitUntilByCondition(
        [ads] { return ads->skipPopup; }, [self = Ref(this)] { self->Enter(); }));
}

// Before one game in three, the player can watch a video for luck.
bool OfflineGameMode::MayOfferLuck()
{
    const auto ads = AdsManager::Instance;
    const auto manager = OwnPlayer::instance;
    return ads->available && ads->offlineGameStart && AdsManager::ShowAdsLuckyCounter % 3 == 0 &&
           !manager->isLucky && manager->Level >= 21;
}

void OfflineGameMode::Enter()
{
    if (info->vip || info->vipm) {
        PlayVipAnimation();
        Cities::instance->StartVipGame(info->index);
    } else {
        Cities::instance->StartGame(info->index);
    }
}

bool OfflineGameMode::MayEnterNow() const
{
    const auto manager = OwnPlayer::instance;
    const bool vip = !info || !info->vip || VipManager::VIP() || (info->vipm && VipManager::VIPm());
    return info && manager->Level >= info->lvlNeed && info->active != 0 && vip && manager->Coin >= info->pay;
}

void OfflineGameMode::ShowInfo()
{
    Panels::instance->ShowNotice({ info->disEn, info->disFa });
}

void OfflineGameMode::PlayEffect()
{
    if (!unlocked || info->active != 1 || info->particle.isEmpty())
        return;
    particle.Do([this](Particles &effect) {
        effect.source = AssetBundleManager::mapParticles.Find(info->particle).Name();
        effect.Play();
    });
}

void OfflineGameMode::PlayVipAnimation()
{
    const bool opens = (VipManager::VIP() && info->vip) || (VipManager::VIPm() && info->vipm);
    vip.Do([=](Clips &badge) { badge.PlayFromStart(opens ? u"open"_s : u"error"_s); });
}

#include "moc_OfflineGameMode.cpp"
