#pragma once

#include "ClanMemberObj.h"

class FetchedList;
class LazyScreen;

// The clan's prize after a season. The creator has to share out all of it among the members.
class ClanSeasonBank : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, clanSeasonBankPanel)
    SCENE_REF(FetchedList, clanSeasonBankMembersGrid)
    SCENE_VALUE(int, remainCoinReward, 0) // not shared out yet; negative if the shares exceed the prize
    SCENE_VALUE(int, remainTicketReward, 0)
    // --- one member's share
    SCENE_REF(LazyScreen, clanSeasonBankRewardPanel)
    SCENE_REF(ClanMemberObj, seasonBankBasePlayer)
    SCENE_VALUE(int, rewardCoin, 0)
    SCENE_VALUE(int, rewardTicket, 0)
    SCENE_VALUE(int, rewardBase, 100) // per step

public:
    static inline Ref<ClanSeasonBank> instance;
    using SceneObject::SceneObject;

    void Load(const ClanSeasonRewards &prize);
    void ShowClanSeasonBank();
    void SelectClanSeasonBankMember(const QString &id);
    Q_INVOKABLE void IncreaseCoinReward() { Change(rewardCoin, remainCoinReward, true); }
    Q_INVOKABLE void DecreaseCoinReward() { Change(rewardCoin, remainCoinReward, false); }
    Q_INVOKABLE void IncreaseTicketReward() { Change(rewardTicket, remainTicketReward, true); }
    Q_INVOKABLE void DecreaseTicketReward() { Change(rewardTicket, remainTicketReward, false); }
    Q_INVOKABLE void SetRewardX(int step) { rewardBase = step; }
    Q_INVOKABLE void SetReward();
    Q_INVOKABLE void CloseReward(); // discards the change
    Q_INVOKABLE void SumbitAllRewards();

protected:
    void Created() override { instance = this; }

private:
    struct Part {
        ClanMember info;
        MemberData data;
        ClanSeasonGift gift;
    };

    void Change(SceneValue<int> &part, SceneValue<int> &remain, bool more);
    void Count();
    void ShowParts();
    Task GenerateClanSeasonRewards();

    ClanSeasonRewards prize;
    std::vector<Part> parts;
    QString clanSeasonBankSelectedId;
};

class ClanSeasonBankMemberObj : public ClanMemberObj {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, coin, 0)
    SCENE_VALUE(int, ticket, 0)

public:
    using ClanMemberObj::ClanMemberObj;

    Q_INVOKABLE void Select() { ClanSeasonBank::instance->SelectClanSeasonBankMember(data.client_id); }
};
