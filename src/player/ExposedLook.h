#pragma once

struct ClientExposedData;
struct PlayerLook;

// For players in leaderboards and other lists.
PlayerLook LookOf(const ClientExposedData &player);
