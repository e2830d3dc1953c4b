#include "AIPlayerUtil.h"

#include "OnlineCoreManager.h"
#include "core/config/Authored.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "platform/records/Record.h"
#include "player/AvatarUtil.h"

using namespace Qt::StringLiterals;

namespace {

struct BotData {
    QString name;
    int avatarId = 0;
    int level = 1;
    ::Gender gender = ::Gender::None;

    void Fields(FieldList &list)
    {
        list("name", name)("avatarId", avatarId)("level", level)("gender", gender);
    }
};

// assets/config/bots.json. A name that is listed several times is chosen more often.
struct Catalogue {
    std::vector<BotData> personas;
    std::vector<QString> names;
    std::vector<QString> suffixes;

    void Fields(FieldList &list) { list("personas", personas)("names", names)("suffixes", suffixes); }
};

const Catalogue &Bots()
{
    static const auto catalogue = FromJson<Catalogue>(Authored(u"bots"_s));
    return catalogue;
}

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

QString RandomName(const QString &persona)
{
    if (Random::Int(1, 500) >= 351) {
        const QString name = EnumerableUtil::PickRandom(Bots().names);
        return Random::Int(1, 100) >= 71 ? name + EnumerableUtil::PickRandom(Bots().suffixes) : name;
    }
    return Random::Int(1, 500) >= 101 ? u"Guest%1"_s.arg(Random::Int(1000, 9999)) : persona;
}

std::vector<RoomOnlinePlayer> Personas(int count)
{
    auto personas = Bots().personas;
    Random::Shuffle(personas);
    std::vector<RoomOnlinePlayer> players;
    for (const Gender gender : { Gender::Male, Gender::Female }) {
        int left = count / 2;
        for (const BotData &each : personas) {
            if (each.gender == gender && left-- > 0)
                players.push_back(Bot(each.name, each.avatarId, each.level, gender));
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
        const QString persona = EnumerableUtil::PickRandom(Bots().personas).name;
        const int avatar = AvatarUtil::PickAiRandomAvatar().id;
        if (EnumerableUtil::First(players, &RoomOnlinePlayer::Name, persona) ||
            EnumerableUtil::First(players, &RoomOnlinePlayer::Avatar, avatar))
            continue;
        players.push_back(Bot(RandomName(persona), avatar, Random::Int(20, 100)));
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
    const BotData *persona = EnumerableUtil::First(Bots().personas, &BotData::avatarId, avatar);
    return persona ? persona->gender : Gender::None;
}
