#include "AdsManager.h"

#include "HouseAds.h"
#include "NativeBanner.h"
#include "VideoAddHelper.h"
#include "core/config/AppData.h"
#include "core/config/StepReader.h"
#include "core/util/AppMetricaManager.h"
#include "core/util/EnumerableUtil.h"
#include "mediation/VexaAds.h"
#include "platform/Clock.h"
#include "player/GameAnalyticsUtil.h"
#include "player/OwnPlayer.h"
#include "player/TimeManager.h"
#include "server/settings/VexaServicesSetting.h"
#include "stage/StartStep.h"
#include "stage/popup/LoadingPanelHelper.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::Ads, [] { AdsManager::Instance->Init(); });

const QString Kinds[] = { {}, u"RewardedVideoAd"_s, u"NativeBannerAd"_s, {}, u"InterstitialAd"_s };

void ReportAdvert(const QString &what, GAAdAction action, AdItemCategoryType category, AdProviderType network,
                  const QString &unit)
{
    const QString kind = category > AdItemCategoryType::Interstitial ? QString() : Kinds[int(category)];
    if (kind.isEmpty())
        return;
    AppMetricaManager::ReportAdEvent(what + u'-' + kind, NameOf(network), unit);
    GameAnalyticsUtil::NewAdEvent(action, kind, NameOf(network), unit);
}

void ReportAdvert(const QString &what, GAAdAction action, AdItemCategoryType category,
                  const AdRequestResult &result)
{
    ReportAdvert(what, action, category, result.AdProviderType, result.Id);
}

}

void AdsManager::Created()
{
    Instance = this;
    VexaAds::OnBeforeRequest = [](const AdEvent &event) {
        ReportAdvert(u"PreReq"_s, GAAdAction::Request, event.AdItemCategory, event.AdProviderType, event.Id);
    };
    VexaAds::OnImpression = [](const AdEvent &event) {
        ReportAdvert(u"Impression"_s, GAAdAction::Show, event.AdItemCategory, event.AdProviderType, event.Id);
    };
}

void AdsManager::Destroyed()
{
    VexaAds::OnBeforeRequest = nullptr;
    VexaAds::OnImpression = nullptr;
}

void AdsManager::Init()
{
    HouseAds::Open();
    Guarded("VideoAddHelper Init Error", [this] { LoadAdsConfigs(); });
    Guarded("LoadMediationConfigs Init Error", [this] { LoadMediationConfigs(); });
    Guarded("VexaAds Configure Error", [this] { ConfigVexaAds(); });
    available = VexaAds::HasProvider();
    const auto manager = OwnPlayer::instance;
    manager->AdsLimitCount = AppData::Int("adslimitcount", manager->AdsLimitCount);
    CheckAdLimitTime();
    if (available)
        AdRequest();
}

void AdsManager::LoadAdsConfigs()
{
    const std::pair<QString, bool &> places[] = {
        { u"LuckyWheel"_s, luckyWheel },
        { u"OfflineGameStart"_s, offlineGameStart },
        { u"CinemaBanner"_s, cinemaBanner },
        { u"MesaageNativeAds"_s, messageNativeAds },
        { u"ClanNativeAds"_s, clansAds },
        { u"MainMenuNativeAds"_s, specialOfferNativeAds },
        { u"OnlineEndGameMultiplierNativeAds"_s, onlineDoubleGift },
    };
    for (const ChallengeStep &step : Challenge::StepsOf(OwnPlayer::instance->GameData, u"ads_config")) {
        int active = 1;
        StepReader(step).Take("active", active);
        for (const auto &[name, isOpen] : places) {
            if (name == step.name && active == 0)
                isOpen = false;
        }
    }
}

void AdsManager::LoadMediationConfigs()
{
    for (const auto &step : Challenge::StepsOf(OwnPlayer::instance->GameData, u"new_package_mediation")) {
        const auto type = EnumFrom<AdProviderType>(step.name);
        if (!type) {
            qWarning("AdProviderType [%s] Not Defined!", qPrintable(step.name));
            continue;
        }
        const StepReader from(step);
        MediationConfig network{ .providerType = *type };
        from.Take("priority", network.priority);
        from.Take("timeout", network.timeout);
        network.serviceAppAndroidKey = from.Text("android_key").value_or(QString());
        network.serviceAppIosKey = from.Text("ios_key").value_or(QString());
        network.isEnabled = from.Flag("android_enabled");
        mediationConfigs.push_back(network);
    }
}

void AdsManager::ConfigVexaAds()
{
    if (std::ranges::none_of(mediationConfigs, &MediationConfig::isEnabled)) {
        qInfo("VexaAds Is Disabled");
        return;
    }
    std::vector<AdService> &services = VexaAds::Settings().adProviders;
    for (AdService &service : services)
        service.isEnabled = false;
    for (const MediationConfig &network : mediationConfigs) {
        AdService *service = EnumerableUtil::First(services, &AdService::providerType, network.providerType);
        if (!service)
            continue;
        service->priority = network.priority;
        service->serviceAppAndroidKey = network.serviceAppAndroidKey;
        service->serviceAppIosKey = network.serviceAppIosKey;
        service->isEnabled = network.isEnabled;
        service->rewardAdTimeOut = service->interstitialAdTimeOut = network.timeout;
        service->bannerAdTimeOut = service->nativeAdTimeOut = network.timeout;
    }
    services =
        EnumerableUtil::SortedDown(services, [](const AdService &service) { return -service.priority; });
    VexaAds::Configure();
}

void AdsManager::AdRequest()
{
    NativeBannerAd(u"select_game"_s, NativeBanner::SelectGame);
    if (specialOfferNativeAds)
        VideoAddHelper::Instance->SpecialOfferNativeBannerAd();
}

// --- requests

void AdsManager::RequestVideoAd(const AdRequestInfo &request, Action onReward,
                                std::function<void(const QString &)> onError)
{
    const auto fail = [onError, here = Instance](const QString &reason) {
        if (here && onError)
            onError(reason);
    };
    const auto loading = std::make_shared<std::unique_ptr<LoadingPage>>(std::make_unique<LoadingPage>());
    const bool isTaken = VexaAds::RequestRewardedAd(
        request,
        [=, here = Instance](const AdRequestResult &result) {
            switch (result.AdStatus) {
            case AdStatus::Impression:
                loading->reset();
                return;
            case AdStatus::Reward:
                ReportAdvert(u"Reward"_s, GAAdAction::RewardReceived, AdItemCategoryType::RewardVideo,
                             result);
                if (here && onReward)
                    onReward();
                return;
            case AdStatus::Skipped:
            case AdStatus::Closed:
            case AdStatus::Unknown:
                return fail(NameOf(result.AdStatus));
            default:
                return;
            }
        },
        [=](const AdError &error) {
            loading->reset();
            qWarning("AdsManager RequestVideoAd Err: %s", qPrintable(error.Error));
            fail(error.Error);
        });
    if (!isTaken) {
        loading->reset();
        fail(u"Running"_s);
    }
}

void AdsManager::RequestInterstitialAd(const AdRequestInfo &request, Action onDone)
{
    const auto goOn = [onDone, here = Instance] {
        if (here && onDone)
            onDone();
    };
    const auto loading = std::make_shared<std::unique_ptr<LoadingPage>>(std::make_unique<LoadingPage>());
    const bool isTaken = VexaAds::RequestInterstitialAd(
        request,
        [=](const AdRequestResult &result) {
            if (result.AdStatus == AdStatus::Impression)
                loading->reset();
            else if (result.AdStatus == AdStatus::Clicked)
                ReportAdvert(u"Click"_s, GAAdAction::Clicked, AdItemCategoryType::Interstitial, result);
            else if (result.AdStatus == AdStatus::Closed)
                goOn();
        },
        [=](const AdError &) {
            loading->reset();
            goOn();
        });
    if (!isTaken) {
        loading->reset();
        goOn();
    }
}

void AdsManager::RequestNativeAd(const AdRequestInfo &request, Action onImpression, Action onError)
{
    VexaAds::RequestNativeAd(
        request,
        [=, here = Instance](const AdRequestResult &result) {
            if (here && result.AdStatus == AdStatus::Impression && onImpression)
                onImpression();
            else if (result.AdStatus == AdStatus::Clicked)
                ReportAdvert(u"Click"_s, GAAdAction::Clicked, AdItemCategoryType::NativeBanner, result);
        },
        [=, here = Instance](const AdError &error) {
            qWarning("AdsManager RequestNativeAd Err: %s", qPrintable(error.Error));
            if (here && onError)
                onError();
        });
}

void AdsManager::AddSlot(const Ref<NativeBanner> &banner)
{
    nativeBanner.push_back(banner);
}

// Only reaches banners whose screen has already been created.
void AdsManager::NativeBannerAd(const QString &adItemId, int addIndex)
{
    if (!available)
        return;
    for (const auto &banner : nativeBanner) {
        if (banner && banner->index == addIndex)
            Guarded("NativeBannerAd", [&] { banner->NativeBannerAd(adItemId); });
    }
}

bool AdsManager::ShowsNativeBanner(int addIndex) const
{
    return std::ranges::any_of(nativeBanner, [addIndex](const auto &banner) {
        return banner && banner->index == addIndex && banner->ActiveSelf();
    });
}

void AdsManager::HideNativeBanner(int addIndex)
{
    for (const auto &banner : nativeBanner) {
        if (banner && banner->index == addIndex)
            banner->SetActive(false);
    }
}

// --- rewards

void AdsManager::DoubleGiftReward()
{
    const auto goOn = [] { OwnPlayer::instance->skipPanel = true; };
    RequestVideoAd(
        { u"double_gift"_s },
        [=] {
            emit Instance->GameRewardEarned();
            goOn();
        },
        [=](const QString &reason) {
            VideoAddHelper::TellNoVideo(reason);
            goOn();
        });
}

void AdsManager::FreeCoinVideo()
{
    if (isBlocked)
        return;
    RequestVideoAd(
        { u"rewarded_video"_s },
        [] {
            emit Instance->CoinsEarned();
            AdsCount += 1;
            if (AdsCount >= OwnPlayer::instance->AdsLimitCount)
                Instance->DisaleAdsButton();
        },
        VideoAddHelper::TellNoVideo);
}

void AdsManager::DisaleAdsButton()
{
    LastAdTime = Clock::Now();
    CheckAdLimitTime();
}

void AdsManager::CheckAdLimitTime()
{
    if (AdsCount < OwnPlayer::instance->AdsLimitCount)
        return;
    if (TimeManager::GetPassedTime(LastAdTime) < 0) // the clock was wrong at that time
        LastAdTime = Clock::Now();
    const qint64 left =
        VexaServices::Setting().showAdLimitTimerDuration - TimeManager::GetPassedTime(LastAdTime);
    if (left <= 0)
        return Unblock();
    isBlocked = true;
    TimeManager::instance->AddTimer(
        { .timerName = u"adLimit"_s, .timerDuration = int(left), .onComplete = [this] { Unblock(); } });
}

void AdsManager::Unblock()
{
    isBlocked = false;
    AdsCount = 0;
}

#include "moc_AdsManager.cpp"
