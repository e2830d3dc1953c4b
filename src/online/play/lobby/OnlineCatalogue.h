#pragma once

#include "core/records/MapType.h"
#include "look/Words.h"

#include <memory>
#include <vector>

struct CategoryModel;
struct Challenge;
struct ChallengeStep;
struct OnlineGameModeInfo;

// A phrase that players can say at the table.
struct ChatMessageModel {
    int Id = 0; // what is sent
    std::vector<MapType> MapTypes;
    Words texts;

    bool IsFor(const OnlineGameModeInfo &map) const;
};

// What the configuration says about playing online. Rows that can't be used are logged and left out.
class OnlineCatalogue {
public:
    using Maps = std::vector<std::shared_ptr<OnlineGameModeInfo>>;

    static QString IdOf(const ChallengeStep &step); // its name, without its number
    static std::vector<CategoryModel> Categories(const std::vector<Challenge> &gameData, QStringView record);
    static Maps OnlineMaps(const std::vector<Challenge> &gameData);
    static std::vector<ChatMessageModel> Phrases(const std::vector<Challenge> &gameData);
};
