#pragma once

#include "ClanRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Countdown;
class FetchedList;
class Later;
class LoadBanner;
class SlideShow;

// The season of the clan wars: how long it lasts and what there is to win.
class ClanSeason : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // --- set by the page of all clans
    SCENE_REF(SlideShow, bannerSlideShow)
    SCENE_REF(LoadBanner, seasonTimerBanner) // the first of them
    SCENE_REF(Countdown, seasonTimerText)
    SCENE_TEMPLATE(clanGlobalBanner)
    // --- what there is to win
    SCENE_REF(Later, clanSeasonRewardPanel)
    SCENE_REF(FetchedList, rewardsGrid)

    SCENE_VALUE(QString, seasonName, "") // in both languages, with _ between them
    SCENE_VALUE(int, firstPrize, 0)      // coins for the best clan
    SCENE_VALUE(bool, hasPrize, false)   // the player can share it out

public:
    // QML knows only names that begin with a capital.
    enum Status { active, reward, nextSeason, Active = active, Reward = reward, NextSeason = nextSeason };
    Q_ENUM(Status)
    SCENE_VALUE(Status, seasonStatus, active)

    static inline Ref<ClanSeason> instance;
    using SceneObject::SceneObject;

    ClanSeasons clanSeasons;

    double seasonRemainedSeconds() const; // until it ends, or begins
    void GetClanSeasons();
    Task Fetch();
    void StartBannerShow();
    void ClansHaveCome() { ChangeEndSeasonBanner(); }
    void ShowBanners(); // their page has opened
    void ChangeEndSeasonBanner();
    Q_INVOKABLE void OpenBanner(); // the season's own was tapped

protected:
    void Created() override { instance = this; }

private:
    void SetSeasonStatus();
    void SetGlobalBanner(); // when their place is there
    void Timer();

    TaskHandle show;
};

// What the clan of one rank wins.
class ClanRewardsObj : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, place, 0)
    SCENE_VALUE(int, ticket, 0)
    SCENE_VALUE(int, coin, 0)
    SCENE_VALUE(QString, cup, "") // its picture
    SCENE_VALUE(QString, titleTextEn, "")
    SCENE_VALUE(QString, titleTextFa, "")

public:
    using SceneObject::SceneObject;

    void InitUi(const ClanSeasonRewards &prize, int index);
};
