#include "HouseAds.h"

#include "core/config/AppSetting.h"
#include "platform/Random.h"
#include "stage/Later.h"

using namespace Qt::StringLiterals;

namespace {

constexpr AppSetting<bool> IsWanted{ "house_ads" };
constexpr AppSetting<int> Length{ "house_ads_seconds", 5 };
constexpr AppSetting<int> FailsOf100{ "house_ads_fail" };
constexpr int Pictures = 3;

class HouseAdvert : public AdNetwork::Advert {
public:
    HouseAdvert(AdNetwork::Kind kind, AdNetwork::Listener listener)
        : kind(kind), listener(std::move(listener))
    {
    }

    void Show() override { HouseAds::Instance->Show(kind, listener); }
    void Close() override {}
    AdNetwork::Words Content() const override
    {
        return { .headline = u"Tavirel"_s,
                 .description = u"City after city, up to Persepolis"_s,
                 .callToAction = u"Play"_s };
    }
    void RecordClick() override { listener.clicked(); }

private:
    AdNetwork::Kind kind;
    AdNetwork::Listener listener;
};

class HouseNetwork : public AdNetwork {
public:
    void Start(const QString &, bool, std::function<void(const Failure *)> done) override { done(nullptr); }
    std::shared_ptr<Advert> Load(Kind kind, const QString &, int, Listener listener) override
    {
        HouseAds::Instance->StartTask(HouseAds::Instance->Load(listener));
        return std::make_shared<HouseAdvert>(kind, std::move(listener));
    }
};

}

void HouseAds::Open()
{
    if (IsWanted() && !AdNetwork::opener)
        AdNetwork::opener = [](const QString &) { return std::make_shared<HouseNetwork>(); };
}

Task HouseAds::Load(AdNetwork::Listener listener)
{
    co_await Seconds(0.5f);
    if (Random::Int(0, 100) < FailsOf100())
        listener.failed({ u"NoFill"_s, u"No advert today"_s });
    else
        listener.loaded();
}

void HouseAds::Show(AdNetwork::Kind kind, const AdNetwork::Listener &listener)
{
    listener.shown();
    if (kind == AdNetwork::Native || kind == AdNetwork::Banner)
        return;
    told = listener;
    shown = (shown + 1) % Pictures;
    page->SetActive(true);
    StartTask(counting, CountDown());
}

Task HouseAds::CountDown()
{
    for (seconds = Length(); seconds > 0; seconds = seconds - 1)
        co_await Seconds(1);
    told.rewarded();
}

void HouseAds::Leave()
{
    StopTask(counting);
    page->SetActive(false);
    told.closed();
}

void HouseAds::Tap()
{
    told.clicked();
}

#include "moc_HouseAds.cpp"
