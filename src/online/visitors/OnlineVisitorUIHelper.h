#pragma once

#include "core/store/Stored.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "hokm/rooms/RoomRoundData.h"
#include "hokm/rooms/Spectators.h"
#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QVariant>

class BasePlayer;
class Caption;
class Clips;
class LazyScreen;
class Particles;
class VisitorsController;

// Spectators at the online table: who watches, their reactions, bets and donations. Shows the room's data to
// players and spectators; the room's server decides. Implemented in one file per topic:
// OnlineVisitorUIHelper, -Reactions, -Predictions, -Donations.
class OnlineVisitorUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // --- created with the first room that needs them, and set by these parts
    SCENE_TEMPLATE(badge) // the number of spectators, for everybody
    SCENE_TEMPLATE(bar)   // the spectators' controls
    SCENE_REF(VisitorsController, visitorsForInGamePlayersController)
    SCENE_REF(VisitorsController, visitorsController)    // the spectators' own list
    SCENE_REF(VisitorsController, voiceMemberController) // of the voice chat
    SCENE_REF(Clips, visitorAnimation)                   // when their number changes
    SCENE_REF(Clips, friendsVisitorAnimation)            // when a friend joins
    SCENE_REF(Particles, localHeartParticle)
    SCENE_TEMPLATE(emojiParticle) // of a comment
    SCENE_REF(Clips, donateDonePopup)
    SCENE_REF(Caption, donateDoneText)
    SCENE_REF(SceneObject, visitorBtns) // the bar
    SCENE_REF(Clips, heartAnimation)
    SCENE_REF(Particles, heartParticle)
    SCENE_LIST(BasePlayer, predictPlayers)            // by seat
    SCENE_LIST(BasePlayer, predictFooterPlayers)      // six, for bets on a player
    SCENE_LIST(SceneObject, sevenDevilsDisableEmojis) // may be hidden in games of six
    // --- popups
    SCENE_REF(LazyScreen, visitorTeamPredictPanel)
    SCENE_REF(LazyScreen, donatePanel)
    SCENE_REF(LazyScreen, visitorEndGamePanel)
    SCENE_REF(BasePlayer, playersVsPlayersPredictedBasePlayer) // in visitorTeamPredictPanel
    SCENE_LIST(BasePlayer, players)                            // in visitorEndGamePanel, by seat
    SCENE_REF(BasePlayer, sevenDevilsPlayer)                   // the winner of a game of six

    // --- spectators
    SCENE_VALUE(bool, hasVisitor, false) // the room allows them
    SCENE_VALUE(bool, isVisitor, false)  // the local player is one
    SCENE_VALUE(int, visitorCount, 0)
    SCENE_VALUE(bool, noVisitorMessage, true)
    SCENE_VALUE(bool, visitorListPanel, false) // the players' list of spectators is open
    SCENE_VALUE(bool, muted, false)            // players don't see their reactions
    SCENE_VALUE(QString, visitorBtnsState, "")

    // --- predictions
    SCENE_VALUE(int, predictCount, 0)
    SCENE_VALUE(bool, youPredictBefore, false)
    SCENE_VALUE(int, winnerTeam, 0) // a TeamType: selected, or predicted before
    SCENE_VALUE(QString, teamA, "") // the names of its players
    SCENE_VALUE(QString, teamB, "")
    SCENE_VALUE(int, predictFee, 0)    // tickets
    SCENE_VALUE(int, predictReward, 0) // cups
    SCENE_VALUE(bool, isPredicting, false)
    SCENE_VALUE(bool, isTeamMatch, true) // otherwise bets are on a player, which Zize doesn't use
    SCENE_VALUE(QStringList, candidates, QStringList()) // their ids, by seat
    SCENE_VALUE(bool, betsOnPlayer, false)              // in the current confirmation
    SCENE_VALUE(QString, predictWinnerPlayerId, "")     // selected, or predicted before

    // --- donations
    SCENE_VALUE(int, donationCount, 0)
    SCENE_VALUE(bool, isCoinDonation, false)
    SCENE_VALUE(int, donateAmount, 0)
    SCENE_VALUE(int, donateShare, 0) // for each player
    SCENE_VALUE(int, donatePiggy, 0) // for the donor's own piggy bank

    // --- end of a game
    SCENE_VALUE(int, scoreA, 0)
    SCENE_VALUE(int, scoreB, 0)
    SCENE_VALUE(bool, hasOneWinner, false) // in games of six, which have no scores
    SCENE_VALUE(bool, hasCounts, false)    // the following counts are known
    SCENE_VALUE(int, allVisitors, 0)
    SCENE_VALUE(int, allDonations, 0)
    SCENE_VALUE(int, allPredictions, 0)

    Q_PROPERTY(QList<int> donateAmounts MEMBER donateAmounts CONSTANT)
    Q_PROPERTY(QList<int> donateCoinAmounts MEMBER donateCoinAmounts CONSTANT)
    Q_PROPERTY(QVariantList comments READ Comments CONSTANT)

public:
    static inline Ref<OnlineVisitorUIHelper> Instance;
    using SceneObject::SceneObject;

    const QList<int> donateAmounts{ Spectators::DonateAmounts.begin(), Spectators::DonateAmounts.end() };
    const QList<int> donateCoinAmounts{ Spectators::DonateCoinAmounts.begin(),
                                        Spectators::DonateCoinAmounts.end() };

    // --- spectators; called with the room's data
    void SetVisitorUI(bool roomHasVisitor, bool isLocalVisitor, int count);
    void VisitorListSetupInGame(std::vector<RoomOnlinePlayer> visitors, bool localVisitor);
    void PlayerSetupEndGamePanelVisitor(int gameIndex, const RoomOnlinePlayer &player,
                                        const RoomMetaData &room); // for spectators
    void ResetVisitorUI();                                         // called when the room is left
    Q_INVOKABLE void OnClickVisitorBtn();                          // opens the players' list
    Q_INVOKABLE void OnClickMuteBtn() { muted = !muted; }

    // --- spectators' bar: at most one panel is open
    Q_INVOKABLE void OnClickVisitors();
    Q_INVOKABLE void OnClickComment();
    Q_INVOKABLE void OnClickVoice();
    Q_INVOKABLE void OnClickCloseBtns();

    // --- hearts and comments
    Q_INVOKABLE void OnClickHeart();
    Q_INVOKABLE void OnClickVisitorEmoji(int index);
    void SetVisitorReaction(const QString &senderId, ReactionType reactionType);
    void SetVisitorComment(const QString &senderId, int commentIndex);

    // --- predictions
    void SetPredictCount(int count);
    void SetVisitorOptionUI(const RoomPlayerPrediction *own, const RoomMetaData &room, bool ofTeams);
    void SetVisitorPredictFooterPlayerName(int gameIndex, const RoomOnlinePlayer &player); // adds a candidate
    void ResetPredictFooterPlayers();
    void ResetPredictPanel();
    Q_INVOKABLE void OnClickPredict();
    Q_INVOKABLE void OnClickWinnerTeam(int teamIndex); // 1 or 2
    Q_INVOKABLE void OnClickPredictOnPlayer(const QString &playerId);
    Q_INVOKABLE void OnClickBetOption(bool isTeamPredict);
    Q_INVOKABLE void OnClickConfirmWinnerTeamOrPlayer(bool confirm);

    // --- donations
    void InitDonationData(const RoomPlayerDonationData &donationData); // made before the player joined
    void ReceiveDonate(const RoomPlayerDonationData &donationData);
    void SetDonationCount(int count) { donationCount = count; }
    void ResetDonatePanel();
    Q_INVOKABLE void OnClickDonate() { OpenDonations(DonationType::Ticket); }
    Q_INVOKABLE void OnClickCoinDonate() { OpenDonations(DonationType::Coin); }
    Q_INVOKABLE void OnClickDonateItem(int index) { ChooseDonation(DonationType::Ticket, index); }
    Q_INVOKABLE void OnClickCoinDonateItem(int index) { ChooseDonation(DonationType::Coin, index); }
    Q_INVOKABLE void OnAcceptDonateBtn();

    // --- end of a game
    void SetVisitorCountEndGame(int visitors, int donations, int predictions);
    void ResetVisitorCountEndGame() { hasCounts = false; }
    void SetScore(int newScoreA, int newScoreB); // for spectators
    void SevenDevilsSetVisitorCountEndGame(int visitors, int donations, int predictions)
    {
        SetVisitorCountEndGame(visitors, donations, predictions);
    }
    void SevenDevilsPlayerSetupEndGamePanelVisitor(const RoomOnlinePlayer &winner);

    static inline std::function<bool(const QString &playerId)> IsFriend = [](const QString &) {
        return false;
    };

signals:
    void ShareGiven(); // the player's share of a donation is in his inbox

protected:
    void Created() override { Instance = this; }

private:
    enum Panel { ListPanel, CommentPanel, PredictPanel, DonatePanel, CoinPanel, VoicePanel };

    static QVariantList Comments();
    void Build(QQmlComponent *source, const Ref<SceneObject> &part);
    void Toggle(Panel panel);
    void CountVisit(); // the player watches one more game
    void GreetFriends(const std::vector<RoomOnlinePlayer> &visitors);
    bool IsFromVisitor(const QString &senderId) const;
    Ref<VisitorsController> OwnList() const;
    void ShowComment(int index);
    void ShowVisitorReactionOnSenderAvatar(const QString &senderId, int commentIndex);
    Task CoolDown();
    Task ShowEnd();
    Task ShowWinner(RoomOnlinePlayer winner);

    void SetPredictOptionForPredictTeam(const RoomMetaData &room);
    void SetPredictOptionForPredictPlayer(const RoomMetaData &room, const RoomOnlinePlayer &player);
    void RefusePrediction(const Words &why);
    Task AwaitPrediction();
    void PayPrediction(int price);

    void OpenDonations(DonationType type);
    void ChooseDonation(DonationType type, int index);
    Task Donate(DonationType type, int index, int amount);

    std::vector<RoomOnlinePlayer> _visitors;  // as shown
    std::vector<RoomPlayerDonation> _donates; // already announced
    std::vector<RoomOnlinePlayer> seated;     // players of the watched game, by seat
    std::vector<RoomOnlinePlayer> _playersVsPlayersPredictRoomOnlinePlayers; // the candidates
    bool _isJoinedBefore = false;
    int donateIndex = -1;
    TaskHandle heartCoolDown, commentCoolDown, ending;
};
