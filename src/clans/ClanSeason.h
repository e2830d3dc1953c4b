#pragma once

#include "ClanRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Countdown;
class FetchedList;
class LazyScreen;
class LoadBanner;
class SlideShow;

// The season of the clan wars: its times and its prizes.
class ClanSeason : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // --- set by ClansPage
    SCENE_REF(SlideShow, bannerSlideShow)
    SCENE_REF(LoadBanner, seasonTimerBanner) // the first banner
    SCENE_REF(Countdown, seasonTimerText)
    SCENE_TEMPLATE(clanGlobalBanner)
    // --- the prizes
    SCENE_REF(LazyScreen, clanSeasonRewardPanel)
    SCENE_REF(FetchedList, rewardsGrid)

    SCENE_VALUE(QString, seasonName, "") // in both languages, separated by _
    SCENE_VALUE(int, firstPrize, 0)      // coins for the best clan
    SCENE_VALUE(bool, hasPrize, false)   // the player can share out a prize

public:
    // QML knows only names that begin with a capital.
    enum Status { active, reward, nextSeason, Active = active, Reward = reward, NextSeason = nextSeason };
    Q_ENUM(Status)
    SCENE_VALUE(Status, seasonStatus, active)

    static inline Ref<ClanSeason> instance;
    using SceneObject::SceneObject;

    ClanSeasons clanSeasons;

    double seasonRemainedSeconds() const; // until the end, or until the start of the next one
    void GetClanSeasons();
    Task Fetch();
    void StartBannerShow();
    void ClansHaveCome() { ChangeEndSeasonBanner(); }
    void ShowBanners(); // called when ClansPage opens
    void ChangeEndSeasonBanner();
    Q_INVOKABLE void OpenBanner(); // called when the season's own banner is pressed

protected:
    void Created() override { instance = this; }

private:
    void SetSeasonStatus();
    void SetGlobalBanner(); // does nothing before ClansPage is created
    void Timer();

    TaskHandle show;
};

// The prize for a clan, by its rank.
class ClanRewardsObj : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, place, 0)
    SCENE_VALUE(int, ticket, 0)
    SCENE_VALUE(int, coin, 0)
    SCENE_VALUE(QString, cup, "") // the name of its picture
    SCENE_VALUE(QString, titleTextEn, "")
    SCENE_VALUE(QString, titleTextFa, "")

public:
    using SceneObject::SceneObject;

    void InitUi(const ClanSeasonRewards &prize, int index);
};
