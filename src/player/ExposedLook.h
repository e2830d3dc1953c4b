#pragma once

struct ClientExposedData;
struct PlayerLook;

// Of a player as lists of players tell of him.
PlayerLook LookOf(const ClientExposedData &player);
