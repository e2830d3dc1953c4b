#pragma once

#include "core/records/MapType.h"
#include "hokm/cards/KhalType.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "hokm/rooms/RoomRoundData.h"

// Reads a room's properties, and sends messages to its server and players. Only functions that take a record
// can throw.
class RoomDataUtil {
public:
    using Properties = std::map<QString, QString>;

    // --- records of the player's current room; null if there is no room or the record can't be read
    static Nullable<RoomMetaData> GetCurrentRoomMetaData();
    static Nullable<RoomRoundData> GetCurrentRoomRoundData();
    static Nullable<RoomPlayersData> GetCurrentRoomPlayers();
    static Nullable<RoomPlayerPredictionData> GetCurrentRoomPlayersPrediction();
    static Nullable<RoomPlayerDonationData> GetCurrentRoomPlayersDonation();
    static Nullable<RoomLockHand> GetCurrentRoomLockPlayerHand();
    static Nullable<PlayerMessageData> GetCurrentPlayerMessageData(); // the server's message to this player
    static QString GetCurrentRoomGameModeData();                      // null if there is none
    static Nullable<MapType> GetCurrentCategoryType();
    static Nullable<MapType> GetCurrentCategorySubType();
    static void GetRoomVoiceAdder(); // stores the room's voice server in the OnlineCoreManager

    // --- the same for a room in a list
    static Nullable<RoomMetaData> GetRoomMetaData(const Properties &properties);
    static Nullable<RoomRoundData> GetRoomRoundData(const Properties &properties);
    static Nullable<RoomPlayersData> GetRoomPlayersData(const Properties &properties);
    static Nullable<RoomPlayerPredictionData> GetPlayersPredictionData(const Properties &properties);
    static Nullable<RoomPlayerDonationData> GetPlayersDonationData(const Properties &properties);
    static Nullable<RoomLockHand> GetRoomLockHand(const Properties &properties);
    static Nullable<MapType> GetCategoryType(const Properties &properties);
    static Nullable<MapType> GetCategorySubType(const Properties &properties);

    // --- the state of the game
    static bool IsGamePreparing() { return IsIn(RoomState::Preparing); }
    static bool IsGameStarted() { return IsIn(RoomState::Started); }
    static bool IsGameEnded() { return IsIn(RoomState::Ended); }
    static bool IsValidToHokm();                             // the trump may still be chosen
    static KhalType GetKhalType(const RoomRoundData &round); // throws if it is unknown
    static const RoomOnlinePlayer *Find(const std::vector<RoomOnlinePlayer> &players, const QString &id);
    static std::vector<RoomOnlinePlayer> SortByJoinOrder(const std::map<QString, RoomOnlinePlayer> &players);

    // --- what is new in the current record, compared with the last one seen, if any
    using Seen = Nullable<RoomRoundData>;
    static bool IsHokmKhalTypeChanged(const Seen &seen, const RoomRoundData &now);
    static std::vector<PlayCard> NewCards(const Seen &seen, const RoomRoundData &now,
                                          std::vector<PlayCard> RoomRoundData::*list);
    static bool IsChooseCardStarted(const Seen &seen, const RoomRoundData &now);
    static bool IsDuelStarted(const Seen &seen, const RoomRoundData &now);
    static bool IsNewRoundStartedWithNewHokm(const Seen &seen, const RoomRoundData &now);

    // --- sent to the room server; false if it can't be sent now
    static bool SendData(const RoomOnlinePlayer &player);
    static bool SendPlayerSynced();
    static bool SendStartRoom();
    static bool SendRemovePlayerFromWaitPanel(const QString &playerId);
    static bool SendPlayCard(const PlayCard &card);
    static bool SendChooseHokm(KhalType khalType);
    static bool SendPredict(TeamType team);
    static bool SendPredict(const QString &winnerId);
    static bool SendDonation(DonationType type, int amount);

    // --- sent to the other players; a message is also shown at the sender's own seat
    static bool SendEmojiReaction(int emojiIndex);
    static bool SendInGameMessage(int id);
    static bool SendVisitorReaction(ReactionType reactionType);
    static bool SendVisitorComment(int commentIndex);
    static bool SendLowConnectionReport(const QString &playerId);

private:
    static bool IsIn(RoomState state);
};
