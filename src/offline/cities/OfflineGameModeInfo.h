#pragma once

#include "core/records/MapType.h"
#include "platform/ui/Sprite.h"

#include <QColor>

#include <vector>

// A city of the offline game. Its card, the start of a game and the table share this object.
struct OfflineGameModeInfo {
    bool firstInList = false; // its card is the first
    bool unLock = false;
    int index = 0; // in the catalogue
    QString id;
    QString nameEn;
    QString nameFa; // in reading order
    MapType mapType = MapType::None;
    QString disFa; // shown by the info button
    QString disEn;
    int pay = 0;    // the fee, in coins
    int reward = 0; // coins for a win
    int expReward = 0;
    int cupReward = 0;
    int winCondition = 0; // points to win the game
    int randomDef = 0;    // how much luck affects the deal
    int randomAi = 0;
    int chanceToDef = 0; // difficulty
    int lvlNeed = 0;
    int active = 0;    // 1 if it can be played, otherwise its card is covered
    bool vip = false;  // open to VIP+
    bool vipm = false; // open to VIP
    bool isEnable = false;
    Sprite image;
    Sprite background;
    QString particle; // the card's effect
    QColor bgColor = Qt::white;
    int playersCount = 4;
    float minCap = 0;
    float maxCap = 0;
    float xpRewardMultiplier = 0;
    int adCount = 0;
    std::vector<int> includeChances; // the prepared deals to choose from
};
