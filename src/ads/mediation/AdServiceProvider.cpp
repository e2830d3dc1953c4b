#include "AdServiceProvider.h"

#include "AdUtil.h"
#include "MediationLog.h"
#include "VexaAds.h"
#include "core/util/EnumerableUtil.h"
#include "platform/MainThread.h"
#include "platform/services/AppEvents.h"

using namespace Qt::StringLiterals;
using Mediation::DebugUtil;

namespace {

QString OperationName(AdItemCategoryType category)
{
    switch (category) {
    case AdItemCategoryType::RewardVideo:
        return u"RequestRewardedAd"_s;
    case AdItemCategoryType::Interstitial:
        return u"RequestInterstitialAd"_s;
    case AdItemCategoryType::Banner:
        return u"RequestBannerAd"_s;
    default:
        return u"RequestNativeAd"_s;
    }
}

AdNetwork::Kind KindOf(AdItemCategoryType category)
{
    switch (category) {
    case AdItemCategoryType::RewardVideo:
        return AdNetwork::Rewarded;
    case AdItemCategoryType::Interstitial:
        return AdNetwork::Interstitial;
    case AdItemCategoryType::Banner:
        return AdNetwork::Banner;
    default:
        return AdNetwork::Native;
    }
}

// How many seconds a network has to report the end of an ad after the player has returned.
constexpr int LastWords = 3;

bool FillsScreen(AdItemCategoryType category)
{
    return category == AdItemCategoryType::RewardVideo || category == AdItemCategoryType::Interstitial;
}

}

// A request. Its events are ignored once it is over, even if the same unit is requested again.
struct AdServiceProvider::Asked {
    AdRequestInfo info;
    AdItemCategoryType category;
    QString unit;
    OnResult onResult;
    OnError onError;
    std::shared_ptr<AdNetwork::Advert> advert;
    TaskHandle timeOut;
    bool isLoaded = false;
    bool isShown = false;
    bool isOver = false;
};

AdServiceProvider::AdServiceProvider(AdProviderType type, std::shared_ptr<AdNetwork> network)
    : type(type), network(std::move(network))
{
}

void AdServiceProvider::Start()
{
    const AdService &service = GetService();
    network->Start(service.serviceAppAndroidKey, service.isDebugging,
                   [self = weak_from_this()](const AdNetwork::Failure *failure) {
                       const auto why = failure ? std::optional(*failure) : std::nullopt;
                       MainThread::Post([self, why] {
                           const auto provider = self.lock();
                           if (!provider)
                               return;
                           provider->isReady = !why;
                           const QString name = NameOf(provider->type);
                           if (why)
                               DebugUtil::LogWarning("AdServiceProvider", "Start",
                                                     u"%1 Initialized Failed, Error : %2 - Message: %3"_s.arg(
                                                         name, why->error, why->message));
                           else
                               DebugUtil::LogNormal("AdServiceProvider", "Start",
                                                    name + u" Initialized Successfully"_s);
                       });
                   });
}

// Looked up each time, because the server can change it.
const AdService &AdServiceProvider::GetService() const
{
    return *EnumerableUtil::First(VexaAds::Settings().adProviders, &AdService::providerType, type);
}

AdEvent AdServiceProvider::Event(const Asked &ask) const
{
    return { ask.unit, ask.info.ItemId, type, ask.category };
}

template <class Job>
auto AdServiceProvider::OnMain(const Ask &ask, Job job)
{
    return [self = weak_from_this(), ask = std::weak_ptr(ask), job](const auto &...told) {
        MainThread::Post([=] {
            const auto provider = self.lock();
            const Ask still = ask.lock();
            if (provider && still && !still->isOver)
                (provider.get()->*job)(still, told...);
        });
    };
}

bool AdServiceProvider::Request(AdItemCategoryType category, const AdRequestInfo &request, OnResult onResult,
                                OnError onError)
{
    const auto ask = std::make_shared<Asked>(
        Asked{ request, category, {}, std::move(onResult), std::move(onError), {}, {} });
    const auto unit = AdUtil::TryGetRequestId(request, type, category);
    if (!unit)
        return Refuse(ask, u"adItemId %1 NotFound!"_s.arg(request.ItemId)), true;
    if (!Serves(category))
        return Refuse(ask, u"Native Banner Not Supported on Provider [%1]"_s.arg(NameOf(type))), true;
    ask->unit = *unit;
    if (!AdUtil::IsProviderValid(request, type))
        return Refuse(ask, u"adItemId %1 Provider [%2] is not Valid!"_s.arg(request.ItemId, NameOf(type))),
               true;
    if (busy.contains(*unit)) {
        DebugUtil::LogWarning("AdServiceProvider", qPrintable(OperationName(category)),
                              u"adItemId %1 Is Running, so ignore it..."_s.arg(request.ItemId));
        return false;
    }
    if (MustBeReady() && !isReady)
        return Refuse(ask, u"Provider [%1] is not initialized!"_s.arg(NameOf(type))), true;
    busy[*unit] = ask;
    running.push_back(ask);
    VexaAds::Tell(VexaAds::OnBeforeRequest, Event(*ask));
    Await(ask);
    if (category == AdItemCategoryType::Banner)
        Destroy({ .Id = *unit });
    using Self = AdServiceProvider;
    ask->advert = network->Load(KindOf(category), *unit, AdUtil::NetworkPosition(type, request.Position),
                                { .loaded = OnMain(ask, &Self::Loaded),
                                  .shown = OnMain(ask, &Self::Shown),
                                  .clicked = OnMain(ask, &Self::Clicked),
                                  .rewarded = OnMain(ask, &Self::Rewarded),
                                  .closed = OnMain(ask, &Self::Closed),
                                  .failed = OnMain(ask, &Self::Failed) });
    return true;
}

void AdServiceProvider::Await(const Ask &ask)
{
    ask->timeOut = VexaAds::StartTimeOut(GetService().TimeOut(ask->category), [self = weak_from_this(), ask] {
        if (const auto provider = self.lock())
            provider->TimedOut(ask);
    });
}

// Networks may report this twice, and some load an ad but never show it.
void AdServiceProvider::Loaded(const Ask &ask)
{
    if (std::exchange(ask->isLoaded, true) || ask->isShown)
        return;
    Reach(ask, Moment::Loaded);
    if (!ask->advert->CanShow())
        return Failed(ask, { {}, u"Ad Not Ready"_s });
    if (!ask->timeOut)
        Await(ask);
    ask->advert->Show();
}

void AdServiceProvider::Shown(const Ask &ask)
{
    if (ask->isShown)
        return;
    Reach(ask, Moment::Shown);
    if (ask->category == AdItemCategoryType::NativeBanner)
        Destroy({ .Id = ask->unit }); // replaces the previous ad
    ask->isShown = true;
    VexaAds::Tell(VexaAds::OnImpression, Event(*ask));
    if (ask->category == AdItemCategoryType::NativeBanner)
        AdUtil::SetupNative(ask->advert, ask->info.View);
    if (FillsScreen(ask->category))
        AwaitPlayer(ask);
    Tell(ask, AdStatus::Impression);
}

// Some networks don't report that an ad was closed, so the player's return to the game counts, too.
void AdServiceProvider::AwaitPlayer(const Ask &ask)
{
    AppEvents::SetPlayerHere(false);
    const auto isBack = [self = weak_from_this(), ask] {
        return self.expired() || (AppEvents::IsPlayerHere() && !ask->advert->IsInGame());
    };
    ask->timeOut = VexaAds::StartWait(isBack, [self = weak_from_this(), ask] {
        ask->timeOut = VexaAds::StartTimeOut(LastWords, [self, ask] {
            const auto provider = self.lock();
            if (!provider || ask->isOver)
                return;
            ask->advert->Close();
            provider->Closed(ask);
        });
    });
}

void AdServiceProvider::Clicked(const Ask &ask)
{
    Tell(ask, AdStatus::Clicked);
}

// Ends the request, so that later events can't reward the player again.
void AdServiceProvider::Rewarded(const Ask &ask)
{
    if (ask->category != AdItemCategoryType::RewardVideo)
        return;
    Release(ask);
    Tell(ask, AdStatus::Reward);
}

void AdServiceProvider::Closed(const Ask &ask)
{
    if (!FillsScreen(ask->category))
        return;
    Release(ask);
    Tell(ask, ask->category == AdItemCategoryType::RewardVideo ? AdStatus::Skipped : AdStatus::Closed);
}

// Once an ad has been shown, its failure counts as closing it, so that no other network shows a second one.
void AdServiceProvider::Failed(const Ask &ask, const AdNetwork::Failure &failure)
{
    const QString operation = OperationName(ask->category);
    DebugUtil::LogWarning(
        "AdServiceProvider", qPrintable(operation),
        u"ID: [%1] - ERR: [%2] - Message: [%3]"_s.arg(ask->unit, failure.error, failure.message));
    if (ask->isShown)
        return Closed(ask);
    Release(ask);
    Refuse(ask, Reason(operation, failure, ask->isLoaded));
}

void AdServiceProvider::TimedOut(const Ask &ask)
{
    if (ask->isOver)
        return;
    Release(ask);
    if (ask->advert)
        ask->advert->Close();
    Refuse(ask, OperationName(ask->category) + u" Timeout"_s);
}

void AdServiceProvider::Reach(const Ask &ask, Moment moment)
{
    if (moment >= WaitEnds(ask->category))
        StopTask(std::exchange(ask->timeOut, {}));
    const auto entry = busy.find(ask->unit);
    if (moment >= UnitIsFree(ask->category) && entry != busy.end() && entry->second == ask)
        busy.erase(entry);
}

void AdServiceProvider::Release(const Ask &ask)
{
    Reach(ask, Moment::Closed);
    if (ask->isShown && FillsScreen(ask->category))
        AppEvents::SetPlayerHere(true);
    ask->isOver = true;
    std::erase(running, ask);
}

void AdServiceProvider::Tell(const Ask &ask, AdStatus status) const
{
    const QString response = TellsResponse(ask->category, status) ? ask->advert->Id() : QString();
    if (ask->onResult)
        ask->onResult({ type, status, ask->unit, ask->info.ItemId, response });
}

void AdServiceProvider::Refuse(const Ask &ask, const QString &reason)
{
    if (ask->onError)
        ask->onError({ ask->info, ask->category, type, ask->unit, reason });
}

void AdServiceProvider::Destroy(const AdRequestResult &result)
{
    const std::vector<Ask> before = running;
    for (const Ask &ask : before) {
        if (FillsScreen(ask->category) || !ask->isShown || (!HasOneBanner() && ask->unit != result.Id))
            continue;
        Release(ask);
        ask->advert->Close();
    }
}

QString AdServiceProvider::Reason(const QString &, const AdNetwork::Failure &failure, bool) const
{
    return failure.message;
}
