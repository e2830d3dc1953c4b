#pragma once

#include "ClanDeed.h"
#include "ClanRecords.h"
#include "core/config/AppSetting.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Chat;
class ClanMemberObj;
class ClanObj;
class FetchedList;
class InputField;
class Later;

// The clans: all of them, the player's own, and what its members may do in it. What they give for is the
// ClanShop's, what they win the ClanSeason's. Its operations stand in one file a topic: ClansManager,
// -Members, -Wars.
class ClansManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // --- all clans
    SCENE_REF(Later, clansPage)
    SCENE_REF(FetchedList, clanGrid)
    SCENE_VALUE(bool, refreshes, false) // not again right now
    SCENE_VALUE(bool, clanLock, false)  // the player's level is too low
    SCENE_REF(Later, newClanPage)
    SCENE_REF(InputField, inputField) // its name
    SCENE_VALUE(int, flagSelected, 0)
    SCENE_VALUE(QString, clanFee, "")
    SCENE_REF(Later, clansRulePanel)
    SCENE_VALUE(QString, clansRule, "") // of all clans
    // --- one of them
    SCENE_REF(Later, clanPage)
    SCENE_REF(ClanObj, shown)
    SCENE_REF(FetchedList, membersGrid)
    SCENE_REF(Later, clanRulePanel)
    SCENE_VALUE(bool, isClanRulesInJoin, false) // who wants to join reads them first
    SCENE_REF(Later, adminPanel)                // what can be done with a member
    SCENE_REF(ClanMemberObj, chosenMember)
    SCENE_VALUE(bool, mayReport, false) // the player may read how he has fought
    // --- the player's own
    SCENE_REF(ClanObj, own)
    SCENE_REF(Chat, chat)
    SCENE_REF(Later, chatPage)
    SCENE_VALUE(bool, isCreator, false) // the player, of his own clan
    SCENE_VALUE(bool, isAdmin, false)
    SCENE_VALUE(bool, hasChat, false) // that the player may read, of the clan on show

public:
    static inline Ref<ClansManager> instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;
    static constexpr int minimumlChatLevel = 1, minimumDuelLevel = 7; // of a clan

    ClansData clansData;       // as the server told them last
    Clan selectedClan;         // on show
    MemberData selectedMember; // whose menu was opened last
    bool hasAsked = false;     // to be a member; he may be one by now

    // The player's own clan; its clan_id is empty when he has none, and before the clans were fetched.
    const Clan &OwnClan() const { return *clansData.my_clan_data; }
    bool HasClan() const { return !OwnClan().clan_id.isEmpty(); }
    const MemberData *OwnMember() const; // the player in it

    // --- ClansManager
    int Clan_Price();
    QString Duel_Version();
    void Init();
    Q_INVOKABLE void GetClans(); // from home
    void GetClans(bool refresh, bool myClan, Action onDone = nullptr);
    Q_INVOKABLE void ShowClans();
    Q_INVOKABLE void ShowMyClan();
    Q_INVOKABLE void RefreshClans();
    void SelectClan(const Clan &clan, bool requestData, bool isMyClan);
    Q_INVOKABLE void OpenClansRulePanel();
    void GetClanRules(Action onDone);
    Q_INVOKABLE void BackToClan() { ShowClanData(selectedClan, false); }
    Q_INVOKABLE void OpenClanChamberOfHonorPanel();
    Q_INVOKABLE void OpenChat();
    void InitChat();
    Q_INVOKABLE void OpenClanPrivateDuelPanel();
    Q_INVOKABLE void ShowFriends();
    Q_INVOKABLE void ShowGlobalChatPanel();
    Task Renew(Action then); // what the server has now, without another screen
    void LookAgain();        // somebody else has changed the clan, or the player's place in it
    const Clan *Find(const QString &id) const; // among all
    int PlaceOf(const Clan &clan) const;       // 0 when it isn't there

    // What is asked of the server, about the player and his clan, or about one of its members.
    Social::ClanAction Mine(const QString &action) const;
    static Social::ClanAction About(const QString &action, const QString &clientId);
    void Do(const ClanDeed &deed);

    // --- ClansManagerMembers
    Q_INVOKABLE void CreateClanPanel();
    Q_INVOKABLE void SelectFlag(int index);
    Q_INVOKABLE void CreateClan();
    Q_INVOKABLE void SendJoinRequest();
    Q_INVOKABLE void SubmitClanRule();
    Q_INVOKABLE void showClanRules();
    void SubscribeClient(const QString &id); // who has asked to be a member
    void OpenMenu(const ClanMemberObj &member);
    Q_INVOKABLE void Kick();
    Q_INVOKABLE void LeaveClan();
    Task SendMessageToClanFriends(QString title, QString message);
    static bool IsAdmin(const Clan &clan, const QString &id);
    static bool IsCreator(const Clan &clan, const QString &id);
    Q_INVOKABLE void EnableAdmin();
    Q_INVOKABLE void DisableAdmin();
    Q_INVOKABLE void EnableDuelPermision();
    Q_INVOKABLE void DisableDuelPermision();

    // --- ClansManagerWars
    void JoinOnlinePlay(); // the games among people ask it what they need
    void HaveActiveSession(std::function<void(const ActiveSessionResponse &)> onDone, Action onError);
    void CheckWarLimit(std::function<void(bool)> onDone);         // may the clan fight once more today
    void CheckAndDecreaseLimit(std::function<void(bool)> onDone); // and it does
    void UpdateClanScore(int score, const QString &loserClanId, const QString &loserId);
    Q_INVOKABLE void InClanWar();

protected:
    void Created() override;

private:
    Task Fetch(bool myClan, Action onDone);
    Task FetchClan(QString id);
    void Take(const ClansData &found);
    Task Follow();
    void ShowAgain();
    Task FetchRules(Action onDone);
    Task Perform(ClanDeed deed);
    void ShowClanData(const Clan &clan, bool isMyClan);
    void TakeChannel(const QString &channel);
    void ReadChatOf(const Clan &clan);
    void Found();
    void AskToJoin();
    void AcceptClient(const QString &id);
    void HasLeft();
    void ChangeRole(const QString &action, const QString &word, const Words &question, const Words &toast);
    Words WhyNoWar() const;
    void AskForWar(const std::function<void(const Words &)> &answer);
    void AskForPrivateDuel(const std::function<void(const Words &)> &answer);
    Task AskSession(std::function<void(const ActiveSessionResponse &)> onDone, Action onError);
    Task AskLimit(QString action, QString word, std::function<void(bool)> onDone);

    TaskHandle following;
    int _clan_price = -1;
    QString _duel_version;
};
