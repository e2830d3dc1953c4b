#include "AIPlayerUtil.h"

#include "OnlineCoreManager.h"
#include "core/config/Authored.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "platform/records/Record.h"
#include "player/AvatarUtil.h"
#include "player/PlayerPanels.h"

using namespace Qt::StringLiterals;

namespace {

// A name that is listed several times is chosen more often.
struct BotNames {
    std::vector<QString> men, women, suffixes;

    void Fields(FieldList &list) { list("men", men)("women", women)("suffixes", suffixes); }
};

RoomOnlinePlayer Bot(const QString &name, int avatar, int level, Gender gender = Gender::None)
{
    const int firstOrder = OnlineCoreManager::Instance->minAIStartJoinOrder;
    return { .PlayerId = u"bot_"_s + StringExtensionsUtil::RandomString(12),
             .Name = name,
             .Border = level,
             .Avatar = avatar,
             .Level = level,
             .FirstJoinOrder = quint8(Random::Int(firstOrder, 2 * firstOrder)),
             .PlayerType = OnlinePlayerType::Bot,
             .PlayerState = OnlinePlayerState::Synced,
             .Gender = gender };
}

// Returns one of the same gender as the portrait. Any fits an animal.
AiPlayerUI RandomPersona(int avatar)
{
    auto personas = PlayerPanels::instance->aiPlayers;
    if (const Gender gender = AIPlayerUtil::GenderOf(avatar); gender != Gender::None)
        std::erase_if(personas, [gender](const AiPlayerUI &each) { return each.gender != gender; });
    return EnumerableUtil::PickRandom(personas);
}

QString RandomName(const AiPlayerUI &persona)
{
    static const auto names = FromJson<BotNames>(Authored(u"bot_names"_s));
    if (Random::Int(1, 500) >= 351) {
        const QString name =
            EnumerableUtil::PickRandom(persona.gender == Gender::Female ? names.women : names.men);
        return Random::Int(1, 100) >= 71 ? name + EnumerableUtil::PickRandom(names.suffixes) : name;
    }
    return Random::Int(1, 500) >= 101 ? u"Guest%1"_s.arg(Random::Int(1000, 9999)) : persona.name;
}

std::vector<RoomOnlinePlayer> Personas(int count)
{
    auto personas = PlayerPanels::instance->aiPlayers;
    Random::Shuffle(personas);
    std::vector<RoomOnlinePlayer> players;
    for (const Gender gender : { Gender::Male, Gender::Female }) {
        int left = count / 2;
        for (const AiPlayerUI &each : personas) {
            if (each.gender == gender && left-- > 0)
                players.push_back(Bot(each.name, each.avatar, each.level, gender));
        }
    }
    return players;
}

}

std::vector<RoomOnlinePlayer> AIPlayerUtil::GenerateBots(int botCount, bool haveFirstPlayAi)
{
    if (haveFirstPlayAi)
        return Personas(botCount);
    std::vector<RoomOnlinePlayer> players;
    for (int attempt = 0; int(players.size()) < botCount && attempt < 100 * botCount; ++attempt) {
        const int avatar = AvatarUtil::PickAiRandomAvatar().id;
        const AiPlayerUI persona = RandomPersona(avatar);
        const QString name = RandomName(persona);
        if (EnumerableUtil::First(players, &RoomOnlinePlayer::Name, name) ||
            EnumerableUtil::First(players, &RoomOnlinePlayer::Avatar, avatar))
            continue;
        const bool isNew = name.startsWith(u"Guest"_s); // others have chosen a name by now
        players.push_back(Bot(name, avatar, Random::Int(20, isNew ? 30 : 100)));
    }
    return players;
}

GameHistory AIPlayerUtil::GenerateGameHistory(GameHistoryAiLevel aiLevel)
{
    constexpr int GamesOnEach = 20;
    static const std::map<GameHistoryAiLevel, int> chances{ { GameHistoryAiLevel::WeakPlayer, 31 },
                                                            { GameHistoryAiLevel::NormalPlayer, 51 },
                                                            { GameHistoryAiLevel::GoodPlayer, 71 } };
    const auto chance = chances.find(aiLevel);
    GameHistory results;
    for (const auto &map : OnlineUIManager::Instance->gameModesTemp) {
        GameHistoryMode mode{ .game_mode = map->id };
        for (int game = 0; chance != chances.end() && game < GamesOnEach; ++game) {
            const bool won = Random::Int(0, 100) < chance->second;
            mode.history.push_back(won ? GameHistoryType::Win : GameHistoryType::Lose);
            ++(won ? results.wins : results.lose);
        }
        results.modes.push_back(mode);
    }
    return results;
}

Gender AIPlayerUtil::GenderOf(int avatar)
{
    const auto *persona =
        EnumerableUtil::First(PlayerPanels::instance->aiPlayers, &AiPlayerUI::avatar, avatar);
    return persona ? persona->gender : Gender::None;
}
