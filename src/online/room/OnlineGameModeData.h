#pragma once

#include "core/records/MapType.h"
#include "hokm/rooms/RoomMetaData.h"

// The room that a player wants to find, open or join.
struct OnlineGameModeData {
    RoomType roomType = RoomType::None;
    QString password;
    QString roomName;                // the room's id if it is joined
    QString gameMode;                // the map's id
    std::vector<QString> triedRooms; // by this search
    QString publisher;
    int condition = 0; // rounds needed to win
    int fee = 0;
    bool wantsSeat = false; // joins to play, not to return or to watch
    bool haveVisitor = false;
    bool haveAi = false;
    quint8 playersCount = 0;
    int lastPredictRound = 0;
    std::vector<int> includeChances;
    int predictionFactor = 0;
    int predictionAmount = -1;
    bool startRoomManually = false;
    bool isGameHistoryShuffleEnabled = false;
    int aiSystemId = 0;
    bool haveVisitorVoice = false;
    MapType categoryType = MapType::None;
    MapType categorySubType = MapType::None;
    float minCap = 0;
    float maxCap = 0;
    int shuffleType = 0;
    int shuffleBestValue = 0;
    float simulateShuffleRatio = 0;
    bool haveSarasAndNaras = false;
    ::SarasNarasType sarasNarasType = ::SarasNarasType::None;
    bool havePlayerVoice = false;
    bool isOpponentBot = false;
    bool isTournamentMap = false;
    int botMinSpawnTimeInMs = 0;
    int botMaxSpawnTimeInMs = 0;
    Nullable<::RewardData> RewardData;
};
