#include "HouseAds.h"

#include "core/config/AppSetting.h"
#include "core/text/LanguageManager.h"
#include "look/Popup.h"
#include "platform/Random.h"
#include "platform/ui/Sprite.h"
#include "player/PlayerPanels.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;

namespace {

constexpr AppSetting<bool> IsWanted{ "house_ads" };
constexpr AppSetting<int> Length{ "house_ads_seconds", 5 };
// Simulated faults, in percent: no ad, no response, an interrupted ad, and a missing event when it is closed.
constexpr AppSetting<int> Missing{ "house_ads_fail" }, Silent{ "house_ads_silent" },
    Broken{ "house_ads_break" }, Forgotten{ "house_ads_forget" };
constexpr int Pictures = 3;

bool Happens(const AppSetting<int> &ofHundred)
{
    return Random::Int(0, 100) < ofHundred();
}

class HouseAdvert : public AdNetwork::Advert {
public:
    HouseAdvert(AdNetwork::Kind kind, AdNetwork::Listener listener)
        : kind(kind), listener(std::move(listener))
    {
    }

    bool CanShow() const override { return !HouseAds::Instance->page->ActiveSelf(); }
    bool IsInGame() const override { return HouseAds::Instance && HouseAds::Instance->page->ActiveSelf(); }
    void Show() override { HouseAds::Instance->Show(kind, listener); }
    void Close() override {}
    AdNetwork::Words Content() const override
    {
        using LM = LanguageManager;
        return { .headline = LM::Choose(u"Who do you want to be?"_s, u"می‌خواهی کی باشی؟"_s),
                 .description =
                     LM::Choose(u"New avatars every day"_s, u"هر روز چهره‌های تازه"_s),
                 .callToAction = LM::Choose(u"Take a look"_s, u"ببین"_s),
                 .icon = Sprite(u"avatars/12"_s).Image({ 152, 152 }) };
    }
    void RecordClick() override
    {
        listener.clicked();
        Popup::GoBack(); // the ad may be on a popup
        emit HouseAds::Instance->ClothesWanted();
    }

private:
    AdNetwork::Kind kind;
    AdNetwork::Listener listener;
};

class HouseNetwork : public AdNetwork {
public:
    void Start(const QString &, bool, std::function<void(const Failure *)> done) override { done(nullptr); }
    std::shared_ptr<Advert> Load(Kind kind, const QString &, int, Listener listener) override
    {
        HouseAds::Instance->StartTask(HouseAds::Instance->Load(kind, listener));
        return std::make_shared<HouseAdvert>(kind, std::move(listener));
    }
};

}

void HouseAds::Open()
{
    if (IsWanted() && !AdNetwork::opener)
        AdNetwork::opener = [](const QString &) { return std::make_shared<HouseNetwork>(); };
}

// Native ads never lead away from a table.
Task HouseAds::Load(AdNetwork::Kind kind, AdNetwork::Listener listener)
{
    co_await Seconds(0.5f);
    if (Happens(Silent))
        co_return;
    if (Happens(Missing) || (kind == AdNetwork::Native && PlayerPanels::instance->table->ActiveSelf()))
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
    rewards = kind == AdNetwork::Rewarded;
    seconds = Length();
    shown = (shown + 1) % Pictures;
    page->SetActive(true);
    StartTask(counting, CountDown());
}

Task HouseAds::CountDown()
{
    const bool breaksOff = Happens(Broken);
    for (; seconds > 0; seconds = seconds - 1) {
        co_await Seconds(1);
        if (breaksOff) {
            page->SetActive(false);
            told.failed({ u"Broken"_s, u"The advert broke off"_s });
            co_return;
        }
    }
}

// The reward is given once the player has returned to the game.
void HouseAds::Leave()
{
    if (!page->ActiveSelf())
        return;
    StopTask(counting);
    page->SetActive(false);
    if (rewards && seconds == 0)
        told.rewarded();
    if (!Happens(Forgotten))
        told.closed();
}

void HouseAds::Tap()
{
    told.clicked();
}

#include "moc_HouseAds.cpp"
