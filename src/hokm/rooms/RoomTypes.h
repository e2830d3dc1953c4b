#pragma once

#include "platform/records/Enumeration.h"

// Enumerations in the records of online rooms. They are sent by name.
NAMED_ENUM(RoomType, quint8, None, Normal, Vip, Custom, King = 5, Duel = 7, Mench = 40)
NAMED_ENUM(RoomState, quint8, None, Waiting, Preparing, Started, Ended)
NAMED_ENUM(CustomRoomConditionType, int, WinCondition)
NAMED_ENUM(PlayerPositionType, quint8, None, TypeOne, TypeTwo, TypeThree)
NAMED_ENUM(SarasNarasType, quint8, None, All, OnlySarasNarasKhalTypes)
NAMED_ENUM(ResourceType, int, None, Coin, Ticket)
NAMED_ENUM(OnlinePlayerType, quint8, None, Bot, Player, Visitor)
NAMED_ENUM(OnlinePlayerState, quint8, None, Synced, Syncing, Left)
NAMED_ENUM(TeamType, quint8, None, NoWinner, TeamA, TeamB)
NAMED_ENUM(DonationType, int, None, Ticket, Coin)
NAMED_ENUM(RoomNotifyType, quint8, None, ReportPlayer, DisableHokmUI)
NAMED_ENUM(MessageType, int, NotSet, Panel, PopUp)
NAMED_ENUM(MessageLevel, int, NotSet, Normal, Warning, Error)
NAMED_ENUM(ReactionType, quint8, None, Heart)
