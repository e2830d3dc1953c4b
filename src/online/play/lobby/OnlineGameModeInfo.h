#pragma once

#include "core/records/MapType.h"
#include "hokm/rooms/RoomMetaData.h"
#include "look/Words.h"
#include "platform/ui/Sprite.h"

#include <QColor>

#include <vector>

// One choice that a map offers to those who open their own rooms there.
struct CustomOnlineGameModeInfo {
    int rounds = 0; // points that win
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

// One kind of table of the online lobby. Its card, the game being played and the forms for own rooms share
// the same object: what is chosen for a room is written into it.
struct OnlineGameModeInfo {
    QString id; // also what the room server calls it
    int index = 0;
    bool unLock = false;
    MapType mapType = MapType::None;
    MapType subMapType = MapType::None; // decides the table's layout, unless it is None
    bool isEnable = false;              // has a card
    int active = 0;                     // 1 can be played, else its card is covered
    bool VIP = false;                   // needs a subscription
    bool VIPm = false;                  // the smaller one is enough
    bool ignoreVip = false;             // a list of rooms that is open to everybody
    bool isPrivate = false;             // found in the list of private duels only
    bool isCustom = false;              // players open their own rooms
    bool exclusive = false;             // to one store
    bool tournament = false;
    bool isTournamentMap = false;
    QString name;
    QString nameFa;   // in reading order
    Sprite mapSprite; // behind the table
    Sprite mapImage;  // on the card
    QColor mapColor = Qt::white;
    Sprite particle; // what rises over the card

    bool CoinFee = true; // else it is paid in tickets
    int pay = 0;
    int reward = 0; // in tickets
    int expReward = 0;
    int cupReward = 0;
    int tournamentRewardPercent = 0; // of the fee
    int condiotion = 0;              // points that win the game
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
    int notificationCost = -1; // tickets for calling players in the chat; below 0 that can't be done
    bool isOpponentBot = false;
    int adCount = 0;
    bool havePlayerVoice = false;
    bool havePlayerVoiceTemp = false; // of the next room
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
    int LowestFee() const; // that a seat here can cost, also in a room that players open
};
