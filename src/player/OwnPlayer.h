#pragma once

#include "core/config/AppSetting.h"
#include "core/records/MapType.h"
#include "core/records/ProfilePrivacy.h"
#include "core/store/Stored.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QDateTime>

#include <array>
#include <map>

struct Challenge;
struct GameHistory;
struct OfflineGameModeInfo;
class Sprite;
enum class PurchaseType : int;

// The player as every feature knows him: what he owns, what the server has configured for him, and his
// current table. GameManager derives from this and adds what needs other features.
// The implementation is split by topic: OwnPlayer, OwnPlayerCurrency, OwnPlayerHistory.
class OwnPlayer : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<OwnPlayer> instance;

    explicit OwnPlayer(QQuickItem *parent = nullptr);
    ~OwnPlayer() override;

    // --- what the player owns
    Stored<int> Coin{ "coin", 5000 };
    Stored<int> Ticket{ "gem", 500 };
    Stored<int> TicketBlock{ "ticket_blocked", 0, StoredWhere::Save, [this] { SaveOnline(); } };
    Stored<int> TicketDonate{ "ticket_donate", 0 };
    Stored<int> CoinDonate{ "coin_donate", 0 };
    Stored<int> ScoreOnline{ "score_online", 0 };
    Stored<int> Level{ "level", 1 };
    Stored<int> Lucky{ "lucky", 20, StoredWhere::Save, [this] { emit LuckyCardsChanged(); } };

    // --- counters
    Stored<int> ForceVideo{ "forcevideo", 3 };
    Stored<int> WinCount{ "wincount", 0, StoredWhere::Save, [this] { ShowProfile(); } };
    Stored<int> LoseCount{ "losecount", 0, StoredWhere::Save, [this] { ShowProfile(); } };
    Stored<int> NameChange{ "new_name_change", 0 };
    Stored<int> BioChange{ "bio_change", 0 };
    Stored<int> Hkot{ "hakem_kot", 0 };
    Stored<int> Predict{ "achievement_predict", 0 };
    Stored<int> Donation{ "achievement_donation", 0 };
    Stored<int> Jorvan{ "achievement_jorvan", 0 };
    Stored<int> AudienceVisitor{ "audience_visitor", 0, StoredWhere::DeviceOnly };
    Stored<int> LoseNum{ "losenum", 0, StoredWhere::DeviceOnly };
    Stored<int> AdsLimitCount{ "adslimitcount", 5, StoredWhere::DeviceOnly };
    Stored<int> PitchLevel{ "pitch_level", 0 };
    Stored<bool> IsFirstOfflineHokmStartGASend{ "First_Offline_Hokm_Started", false };
    Stored<bool> IsFirstOfflineHokmEndGASend{ "First_Offline_Hokm_Ended", false };
    Stored<bool> IsCityShortcutEnabled{ "is_city_shortcut_enabled", false, StoredWhere::DeviceOnly };
    Stored<bool> IsClientServerSaveEnabled{ "server_game_save", false };
    Stored<bool> IsShowTransferAccountBefore{ "transfer_account_warning", false };
    Stored<QString> CityNameChange{ "city_name_change_data", "" };
    Stored<ProfileFriendsVisibilityType> ProfileFriendsFriendVisibilityType{
        "profile_friend_visibility", ProfileFriendsVisibilityType::None
    };
    Stored<ProfileFriendsVisibilityType> ProfileSouvenirVisibility{ "profile_souvenir_visibility",
                                                                    ProfileFriendsVisibilityType::None };
    Stored<::PrivateChatPermissibilityType> PrivateChatPermissibilityType{
        "private_chat_permissibility", ::PrivateChatPermissibilityType::None
    };

    // --- configured by the server
    int online_active = 0; // whether online play is open
    std::vector<Challenge> GameData;
    std::vector<Challenge> EventData;
    void ReadConfiguration(); // the last one that was stored
    bool Is_King();
    void SetIs_King(bool king);
    static bool ChekKing(const QString &idToChek); // whether this is the server's king
    bool isChatAdmin = false;                      // moderates the public chats
    static bool CanShowOnlineCounter();

    static constexpr AppSetting<int> MaxTotalCoin{ "max_total_coin", 50'000'000 };
    static constexpr AppSetting<int> MaxTotalTicket{ "max_total_ticket", 1'000'000 };
    static constexpr AppSetting<int> MaxTicket{ "max_ticket", 500'000 }; // the largest single grant
    static constexpr AppSetting<int> MaxTotalDonateTicket{ "max_total_donate_ticket", 500'000 };
    static constexpr AppSetting<int> MaxDonateTicket{ "max_donate_ticket", 100'000 };
    static constexpr AppSetting<int> MaxTotalDonateCoin{ "max_total_donate_coin", 1'000'000 };
    static constexpr AppSetting<int> MaxDonateCoin{ "max_donate_coin", 100'000 };
    static constexpr AppSetting<int> RulesVersion{ "rule_ver" };
    static constexpr AppSetting<int> LeaderboardLevel{ "lb_level", 5, -1 }; // for cups; -1: closed
    static constexpr AppSetting<int> LeaderBoardVip{ "lb_vip", 30 };
    static constexpr AppSetting<int> OfflineMaxLevelAi{ "offline_max_level_ai", 10 };
    static constexpr AppSetting<int> JorvanSupporterMinLevel{ "jorvan_supporter_level", 500 };
    static constexpr AppSetting<int> JorvanOtherPlayerMaxLevel{ "jorvan_player_level", 50 };
    static constexpr AppSetting<int> LudoMoveNutDelay{ "nut_move_delay", 150 };
    static constexpr AppSetting<int> ReferralCoinReward{ "referral_coin_reward", 500 };
    static constexpr AppSetting<int> MinGiftCardPrice{ "min_gift_card_price" };
    static constexpr AppSetting<bool> TeamUp{ "team_up" };
    static constexpr AppSetting<bool> TeamUpCustome{ "team_up_custome" };
    static constexpr AppSetting<bool> IsChatPhoneRequired{ "chat_phone_required" };
    static constexpr AppSetting<bool> IsGameServerSaveEnabled{ "server_game_save" };
    static constexpr AppSetting<QString> KingID{ "king_id" };
    static constexpr AppSetting<QString> AvatarAuctionID{ "avatar_auction_id" };
    static constexpr AppSetting<QString> GetInstagramLink{ "instagram_link" };
    static constexpr AppSetting<QString> AdminTelegramUrl{ "admin_telegram_url" };
    static constexpr AppSetting<QString> SupportMail{ "support_mail" };

    // --- the current table
    GameMode gameMode = GameMode::Offline;
    std::shared_ptr<OfflineGameModeInfo> currentGameModeInfo; // only against the computer
    int tableFee = 0;
    int tableReward = 0;
    int tableCup = 0;
    int tableExp = 0;
    int fee = 0;
    QString offlineName;
    int rndDef = 0;
    int rndAi = 0;
    int difficulty = 0;
    std::vector<int> currentOfflineIncludeChances;
    bool isLucky = false;                 // the next deal has lucky cards
    bool isLuckyMan = false;              // the lucky option is shown as selected
    bool luckyMan = false;                // it was selected for this game
    static inline bool CanOpenMap = true; // false while a game against the computer starts
    bool waitsForOthers = false;          // in the waiting room of an online table
    bool mapAccept = false;
    bool skipPanel = false;
    int coinTemp = 0; // the balances last shown by the counters
    int ticketTemp = 0;
    TaskHandle waitPopup;

    // --- set by features
    static inline std::function<float()> TournamentBooster = [] { return 0.0f; };
    static inline std::function<bool()> TournamentRuns = [] { return false; };
    static inline std::function<bool()> ShowsGifts = [] { return false; };
    static inline std::function<bool()> DoublesClanCups = [] { return false; };

    using Action = std::function<void()>;

    // --- earning and spending
    void IncreaseCoin(int value, const QString &resource, bool checkVIP, bool justVIP, bool applyCoin,
                      bool canApply, Action onDone = nullptr);
    void IncreaseTicket(float value, const QString &resource, bool applyTicket, Action onDone = nullptr);
    void IncreaseTicketSilence(float value, const QString &resource);
    void IncreaseTicketDonate(int value, const QString &source);
    void IncreaseCoinDonate(int value, const QString &source);
    void DecreaseCoin(int value, const QString &sink);
    void DecreaseTicket(int value, const QString &sink);
    void DecreaseDonateTicket(int value, const QString &sink);
    void DecreaseDonateCoin(int value, const QString &sink);
    void IncreaseLucky(int value);
    void DecreaseLucky();
    void IncreaseCup(int value);
    void IncreaseExp(int value, Action onDone = nullptr);
    void OweExp(int value); // given when the game's result is closed
    bool CheckCanPayCoinPrice(int price, bool openStore);
    bool CheckCanPayTicketPrice(int price, bool openStore);
    bool CheckCanPayDonateTicketPrice(int price);
    bool CheckCanPayDonateCoinPrice(int price);
    // Gives the rewards of a game one after another, each with its animation.
    void GetUiCup(const QString &mode, const QString &tableName, int ticketReward, int onlineXp, bool isDraw,
                  bool isTicketFee, bool applyCoin, bool canApplyCoin, Action onDone = nullptr);
    void GetClanExp(bool win, int onlineXp); // after a clan game

    // --- profile and history
    void SaveOnline(Action onDone = nullptr, Action onError = nullptr);
    void SaveLastGame(const QString &roomName, const QString &result); // "w" or "l"
    void UpdateGameHistory(const QString &roomName, const QString &result);
    void IncreaseGameModeOnlineLose(const QString &onlineGameMode);
    void IncreaseGameModeOfflineLose(const QString &offlineGameMode);
    std::vector<std::array<QString, 3>> Last_games() const;
    const GameHistory &History();
    int FirstGameExp(bool won) const; // the very first game gives a whole level
    // Results by map: "win_offline", "win_online", "lose_offline" or "lose_online".
    std::map<QString, int> ResultsByMode(const char *key) const;
    void SetResultsByMode(const char *key, const std::map<QString, int> &results);
    QDateTime RegisterDate() const;
    // An invalid phone number leaves the player unregistered.
    void SetRegisterNumber(const QString &number);
    bool IsPhoneNumberRegistered() const { return isPhoneNumberRegistered; }
    QString RegisteredNumber() const { return registeredNumber; }
    void CopyID();
    static QString GetMarketLink(PurchaseType purchaseType);
    static bool IsMyCountry();

    // --- the next game
    void MapActivate() { emit MeansChanged(); }
    Q_INVOKABLE void SelectLucky();
    void ShowLucky(); // shows and sounds whether it is selected
    void ResetLucky(bool canEnable);
    void NeedChance();
    void ChanceToDifficulty(int value) { difficulty = value; }
    void SetMapBackground(const Sprite &mapSprite, const QColor &mapColor);
    Q_INVOKABLE void AcceptMapEnter() { mapAccept = true; }
    Q_INVOKABLE void SkipPanel();

signals:
    void MeansChanged();           // his balances or level, so what he can afford
    void LuckyCardsChanged();      // their number
    void LuckChanged(bool chosen); // whether the next game uses one
    void VipChanged();
    void Achieved(const QString &what, int count); // counts for challenges
    void ResultClosed();                           // of a game

protected:
    void Created() override;

private:
    // The rewards of a game.
    struct GameRewards {
        QString mode; // "offline" or "online"
        QString tableName;
        int ticketReward = 0;
        int onlineXp = 0;
        bool isDraw = false;
        bool isTicketFee = false;
        bool applyCoin = true;
        bool canApplyCoin = false;
    };

    void ShowProfile();
    Task GiveRewards(GameRewards given, Action onDone);
    Task GiveClanRewards(bool win, int onlineXp);

    int isKing = -1; // not read yet
    QString registeredNumber;
    bool isPhoneNumberRegistered = false;
    std::unique_ptr<GameHistory> history;
};
