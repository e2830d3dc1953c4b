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
class LazyScreen;

// The list of clans, the player's own clan, and what its members can do. Donations are in ClanShop, seasons
// in ClanSeason. The implementation is split by topic: ClansManager, ClansManagerMembers, ClansManagerWars.
class ClansManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // --- all clans
    SCENE_REF(LazyScreen, clansPage)
    SCENE_REF(FetchedList, clanGrid)
    SCENE_VALUE(bool, refreshes, false) // true for ten seconds after a refresh
    SCENE_VALUE(bool, clanLock, false)  // the player's level is too low
    SCENE_REF(LazyScreen, newClanPage)
    SCENE_REF(InputField, inputField) // the new clan's name
    SCENE_VALUE(int, flagSelected, 0)
    SCENE_VALUE(QString, clanFee, "")
    SCENE_REF(LazyScreen, clansRulePanel)
    SCENE_VALUE(QString, clansRule, "") // for all clans
    // --- the clan on the screen
    SCENE_REF(LazyScreen, clanPage)
    SCENE_REF(ClanObj, shown)
    SCENE_REF(FetchedList, membersGrid)
    SCENE_REF(LazyScreen, clanRulePanel)
    SCENE_VALUE(bool, isClanRulesInJoin, false) // shown before a request to join
    SCENE_REF(LazyScreen, adminPanel)           // actions for a member
    SCENE_REF(ClanMemberObj, chosenMember)
    SCENE_VALUE(bool, mayReport, false) // can read the member's war reports
    // --- the player's own clan
    SCENE_REF(ClanObj, own)
    SCENE_REF(Chat, chat)
    SCENE_REF(LazyScreen, chatPage)
    SCENE_VALUE(bool, isCreator, false) // of his own clan
    SCENE_VALUE(bool, isAdmin, false)
    SCENE_VALUE(bool, hasChat, false) // for the clan on the screen

public:
    static inline Ref<ClansManager> instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;
    static constexpr int minimumlChatLevel = 1, minimumDuelLevel = 7; // the clan's level

    ClansData clansData;       // the server's last response
    Clan selectedClan;         // on the screen
    MemberData selectedMember; // whose menu was opened last
    bool hasAsked = false;     // to join a clan, so the list has to be fetched again

    // The player's own clan. Its clan_id is empty if he has none, and until the clans are fetched.
    const Clan &OwnClan() const { return *clansData.my_clan_data; }
    bool HasClan() const { return !OwnClan().clan_id.isEmpty(); }
    const MemberData *OwnMember() const; // the player; null if he has no clan

    // --- ClansManager
    int Clan_Price();
    QString Duel_Version();
    void Init();
    Q_INVOKABLE void GetClans(); // from the main menu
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
    Task Renew(Action then);   // fetches the clans without changing the page
    void RefreshAfterChange(); // called when others have changed the clan or the player's role
    const Clan *Find(const QString &id) const; // null if it isn't in the list
    int PlaceOf(const Clan &clan) const;       // its rank; 0 if it isn't in the list

    // Requests about the player in his clan, or about one of its members.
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
    void SubscribeClient(const QString &id); // accepts a request to join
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
    void JoinOnlinePlay(); // sets what online games need to know about clans
    void HaveActiveSession(std::function<void(const ActiveSessionResponse &)> onDone, Action onError);
    void CheckWarLimit(std::function<void(bool)> onDone);         // whether the clan can fight again today
    void CheckAndDecreaseLimit(std::function<void(bool)> onDone); // also counts a war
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
    void SettleFounding();
    void PayForClan();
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
