#pragma once

#include "OfflineRoomRecords.h"

#include <optional>

// Keeps the running offline game, so that the player comes back to the same trick whatever happened. It stays
// on this device.
class OfflineRoomManager {
public:
    static bool IsSyncingEnabled();

    static void SetRoomMetaData(const OfflineRoomMetaData &data);
    static std::optional<OfflineRoomMetaData> GetRoomMetaData();
    static void SetRoomRoundData(const OfflineRoomRoundData &data);
    static std::optional<OfflineRoomRoundData> GetRoomRoundData();
    static void AddPlay(int playerIndex, int cardIndex);

    static int RejoinGameMode(); // 3 while there is a game to come back to
    static void SetRejoinGameMode(int mode);
    static bool RejoinLucky();
    static void SetRejoinLucky(bool lucky);
    static bool OfflineLeaveWarningRejoin(); // leaving now keeps the game
    static void SetOfflineLeaveWarningRejoin(bool rejoin);

    static void ResetRejoinProperties();
};
