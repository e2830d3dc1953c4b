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
    int Id = 0; // sent to the others
    std::vector<MapType> MapTypes;
    Words texts;

    bool IsFor(const OnlineGameModeInfo &map) const;
};

// Reads the configuration of online play. Unusable rows are logged and skipped.
class OnlineCatalogue {
public:
    using Maps = std::vector<std::shared_ptr<OnlineGameModeInfo>>;

    static QString IdOf(const ChallengeStep &step); // its name, without its number
    static std::vector<CategoryModel> Categories(const std::vector<Challenge> &gameData, QStringView record);
    static Maps OnlineMaps(const std::vector<Challenge> &gameData);
    static std::vector<ChatMessageModel> Phrases(const std::vector<Challenge> &gameData);
};
