#pragma once

#include "core/records/MapType.h"
#include "platform/ui/Sprite.h"

#include <QColor>

#include <vector>

// One city of the offline game. Cards, game start and table all read the same object.
struct OfflineGameModeInfo {
    bool firstInList = false; // its card stands before all others
    bool unLock = false;
    int index = 0; // in the catalogue
    QString id;
    QString nameEn;
    QString nameFa; // in reading order
    MapType mapType = MapType::None;
    QString disFa; // what the info button tells
    QString disEn;
    int pay = 0;    // the fee, in coins
    int reward = 0; // coins for a win
    int expReward = 0;
    int cupReward = 0;
    int winCondition = 0; // hands that win the game
    int randomDef = 0;    // how luck leans, for the dealer
    int randomAi = 0;
    int chanceToDef = 0; // difficulty
    int lvlNeed = 0;
    int active = 0;    // 1 can be played, else its card is covered
    bool vip = false;  // open to VIP+
    bool vipm = false; // open to VIP
    bool isEnable = false;
    Sprite image;
    Sprite background;
    QString particle; // name of the card's effect
    QColor bgColor = Qt::white;
    int playersCount = 4;
    float minCap = 0;
    float maxCap = 0;
    float xpRewardMultiplier = 0;
    int adCount = 0;
    std::vector<int> includeChances; // of prepared deals
};
