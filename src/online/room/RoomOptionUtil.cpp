#include "RoomOptionUtil.h"

#include "AIPlayerUtil.h"
#include "OnlineCoreManager.h"
#include "core/records/VexaNetworkSerializationUtil.h"
#include "online/ClanPlay.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "platform/services/Preferences.h"
#include "player/OwnPlayer.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int OfferedBots = 10;

}

Nullable<VNRPlexoConnection::RoomOption> RoomOptionUtil::GenerateRoomOption(const OnlineGameModeData &request,
                                                                            bool isDuel)
{
    Nullable<VNRPlexoConnection::RoomOption> option;
    Guarded("Opening a room", [&] {
        const auto &core = *OnlineCoreManager::Instance;
        std::map<QString, QString> properties{
            { u"game_mode"_s, request.gameMode },
            { u"publisher"_s, request.publisher },
            { u"room_meta_data"_s, VexaNetworkSerializationUtil::Serialize(GenerateRoomMetaData(request)) },
            { u"min_play_time"_s, GetMinPlayTime() },
            { u"max_play_time"_s, GetMaxPlayTime() },
            { u"have_visitor"_s, request.haveVisitor ? u"True"_s : u"False"_s },
            { u"category_type"_s, QString::number(int(request.categoryType)) },
            { u"category_sub_type"_s, QString::number(int(request.categorySubType)) },
        };
        if (const QString address = core.GetRandomVoiceAddress(); !address.isEmpty())
            properties.emplace(u"voice_addr"_s, address);
        if (isDuel)
            properties.emplace(u"clan_id"_s, ClanPlay::Own().id);
        const int visitors = request.haveVisitor ? core.visitorPlayersCount + 1 : 0;
        option = { { .MaxPlayer = quint8(request.playersCount + visitors),
                     .PlayersTtl = isDuel ? core.duelPlayerTtl : core.defaultPlayerTtl,
                     .EmptyRoomTtl = core.defaultRoomTtl,
                     .Properties = properties } };
    });
    return option;
}

QString RoomOptionUtil::GetMinPlayTime()
{
    return QString::number(OnlineHokmHelper::TurnTime() * 3 / 4 * 1000);
}

QString RoomOptionUtil::GetMaxPlayTime()
{
    return QString::number(OnlineHokmHelper::TurnTime() * 1000);
}

QString RoomOptionUtil::GetRoomType(RoomType type)
{
    return type == RoomType::Duel ? u"DuelRoom"_s : u"FourPlayerStandardRoom"_s;
}

RoomMetaData RoomOptionUtil::GenerateRoomMetaData(const OnlineGameModeData &request)
{
    const bool teamsAreChosen = request.roomType == RoomType::Custom
                                    ? OwnPlayer::TeamUpCustome()
                                    : request.roomType == RoomType::King && OwnPlayer::TeamUp();
    const bool isForBeginners =
        request.password.isEmpty() && OwnPlayer::instance->Level <= OnlineHokmHelper::OnlineMaxLevelAi();
    return { .RoomType = request.roomType,
             .RoomName = request.roomName,
             .RoomFee = request.fee,
             .HaveVisitor = request.haveVisitor,
             .HaveAi = request.haveAi,
             .IsOpponentBot = request.isOpponentBot || request.isTournamentMap,
             .IsDevelopment = OnlineCoreManager::IsDevelopment,
             .StartRoomManually = request.startRoomManually,
             .VisitorPlayersCount = OnlineCoreManager::Instance->visitorPlayersCount,
             .PlayersCount = request.playersCount,
             .RoomCondition = request.condition,
             .LastPredictRound = quint8(request.lastPredictRound),
             .PlayerPositionType = teamsAreChosen ? PlayerPositionType::TypeOne : PlayerPositionType::None,
             .GeneratedBots = AIPlayerUtil::GenerateBots(OfferedBots, isForBeginners),
             .RoomPassword = request.password,
             .PredictionFactor = request.predictionFactor,
             .CardIndex = Preferences::Int(u"selectedfrontcardid"_s, 0),
             .BackCardIndex = Preferences::Int(u"selectedbackcardid"_s, 3),
             .HaveFirstPlayAi = isForBeginners,
             .HaveVisitorVoice = request.haveVisitorVoice,
             .PredictAmount = request.predictionAmount,
             .HaveSarasAndNaras = request.haveSarasAndNaras,
             .SarasNarasType = request.sarasNarasType,
             .HavePlayerVoice = request.havePlayerVoice,
             .BotSpawnMinTimeInMs = request.botMinSpawnTimeInMs,
             .BotSpawnMaxTimeInMs = request.botMaxSpawnTimeInMs };
}
