#pragma once

#include "core/records/MapType.h"
#include "hokm/rooms/RoomMetaData.h"
#include "look/Words.h"
#include "platform/ui/Sprite.h"

#include <QColor>

#include <vector>

// An option for players who open their own room on a map.
struct CustomOnlineGameModeInfo {
    int rounds = 0; // points needed to win
    int playersCount = 0;
    int minFee = 0;
    int maxFee = 0;
    int minXp = 0;
    int maxXp = 0;
    int minCup = 0;
    int maxCup = 0;
    double rewardMultiplier = 0; // of the fee, in tickets
    int tournamentRewardWinPercentPoint = 0;
    int lastPredictRound = 0;
    int predictionFactor = 0;
    int predictionAmount = 0;
};

// A map of the online lobby. Its card, the running game and the forms for new rooms share this object: the
// settings chosen for a room are written into it.
struct OnlineGameModeInfo {
    QString id; // also the room server's name for it
    int index = 0;
    bool unLock = false;
    MapType mapType = MapType::None;
    MapType subMapType = MapType::None; // decides the table's layout, unless it is None
    bool isEnable = false;              // has a card
    int active = 0;                     // 1 if it can be played, otherwise its card is covered
    bool VIP = false;                   // needs a subscription
    bool VIPm = false;                  // the cheaper subscription is enough
    bool ignoreVip = false;             // its list of rooms is open to everybody
    bool isPrivate = false;             // only in the list of private duels
    bool isCustom = false;              // players open their own rooms
    bool exclusive = false;             // to one store
    bool tournament = false;
    bool isTournamentMap = false;
    QString name;
    QString nameFa;   // in reading order
    Sprite mapSprite; // behind the table
    Sprite mapImage;  // on the card
    QColor mapColor = Qt::white;
    Sprite particle; // over the card

    bool CoinFee = true; // otherwise the price is in tickets
    int pay = 0;
    int reward = 0; // in tickets
    int expReward = 0;
    int cupReward = 0;
    int tournamentRewardPercent = 0; // of the fee
    int condiotion = 0;              // points needed to win
    int lvlNeed = 0;
    quint8 playersCount = 0;

    bool isVexaNetworkRoom = false; // is played on the real-time server
    bool haveVisitor = false;
    bool startRoomManually = false;
    int lastPredictRound = 0;
    std::vector<int> includeChances;
    int predictionFactor = 0;
    int predictionAmount = 0;
    bool isGameHistoryShuffleEnabled = false;
    bool haveVisitorVoice = false;
    float minCap = 0;
    float maxCap = 0;
    int shuffleType = 0;
    int shuffleBestValue = 0;
    float simulateShuffleRatio = 0;
    float xpRewardMultiplier = 0;
    float loseXpRewardMultiplier = 0;
    quint8 speakersCount = 0;
    quint8 listenerCount = 0;
    quint8 lifeTime = 0;
    int minFee = 0;
    int maxFee = 0;
    int minRound = 0;
    int maxRound = 0;
    int rewardPercentage = 0;
    int minXp = 0;
    int maxXp = 0;
    int minCup = 0;
    int maxCup = 0;
    int aiSystemId = 0;
    int piggyTicketPercent = 0;
    std::vector<int> donationSteps;
    std::vector<int> extraTimeSteps;
    int notificationCost = -1; // tickets for inviting players in the chat; negative if that isn't possible
    bool isOpponentBot = false;
    int adCount = 0;
    bool havePlayerVoice = false;
    bool havePlayerVoiceTemp = false; // for the next room
    bool haveSarasNaras = false;
    bool haveSarasNarasTemp = false;
    ::SarasNarasType sarasNarasType = ::SarasNarasType::None;
    ::RewardData RewardData;
    std::vector<CustomOnlineGameModeInfo> customOnlineGameModeInfos;
    int botMinSpawnTimeInMs = 0;
    int botMaxSpawnTimeInMs = 0;

    Words Name() const { return { name, nameFa }; }
    MapType LayoutType() const { return subMapType == MapType::None ? mapType : subMapType; }
    bool IsDuel() const { return mapType == MapType::Duel || playersCount == 2; }
    bool IsGlobalDuel() const;
    bool IsPrivateDuel() const;
    int LowestFee() const; // also of rooms that players can open here
};
