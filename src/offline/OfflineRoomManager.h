#pragma once

#include "OfflineRoomRecords.h"

#include <optional>

// Stores the current offline game on this device, so that the player can return to the same trick after a
// restart.
class OfflineRoomManager {
public:
    static bool IsSyncingEnabled();

    static void SetRoomMetaData(const OfflineRoomMetaData &data);
    static std::optional<OfflineRoomMetaData> GetRoomMetaData();
    static void SetRoomRoundData(const OfflineRoomRoundData &data);
    static std::optional<OfflineRoomRoundData> GetRoomRoundData();
    static void AddPlay(int playerIndex, int cardIndex);

    static int RejoinGameMode(); // 3 if there is a game to return to
    static void SetRejoinGameMode(int mode);
    static bool RejoinLucky();
    static void SetRejoinLucky(bool lucky);
    static bool OfflineLeaveWarningRejoin(); // whether the game is kept if he leaves now
    static void SetOfflineLeaveWarningRejoin(bool rejoin);

    static void ResetRejoinProperties();
};
