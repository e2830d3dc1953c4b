#include "OnlineHokmHelper.h"

#include "OnlineUIHelper.h"
#include "core/util/DebugUtil.h"
#include "hokm/rooms/RoomRoundData.h"
#include "net/services/voice/KelvariVoiceRecorder.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/voice/GameVoice.h"
#include "platform/Background.h"
#include "player/BasePlayer.h"
#include "player/FriendRequest.h"
#include "server/api/Ask.h"
#include "server/api/MessageOperations.h"
#include "server/storage/FileStorageUtil.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"
#include "table/Player.h"

using namespace Qt::StringLiterals;

namespace {

void Tell(const Words &words)
{
    Panels::instance->ShowNotice(words);
}

// Runs outside the table, so that the player can leave before the server responds.
void Send(Task task)
{
    OnlineUIManager::Instance->StartTask(std::move(task));
}

// Requests about computer players pretend to succeed, so that they don't reveal who is one.
bool IsComputer(const QString &id)
{
    return id.startsWith(u"bot_"_s);
}

using StoredVoice = std::optional<FileStorageUtil::ObjectInfo>;

void StoreVoice(const QByteArray &voice, const std::shared_ptr<StoredVoice> &stored,
                const std::shared_ptr<bool> &failed)
{
    const auto fail = [=](const auto &) {
        DebugUtil::LogError("OnlineHokmHelper", "ReportUserVoice", u"The recording can't be stored"_s);
        *failed = true;
    };
    const auto send = [=] {
        FileStorageUtil::SendVoiceReport(voice, [=](const auto &info) { *stored = info; }, fail);
    };
    if (FileStorageUtil::FileStorageInitialized)
        send();
    else
        FileStorageUtil::InitFileStorage(send, fail);
}
}

void OnlineHokmHelper::ChangeIsBot(const QString &playerId, bool state)
{
    const int seat = GetLocalIndex(playerId);
    if (seat < 0)
        return;
    const auto table = HokmGameManger::Instance;
    table->seats[seat].isBot = state;
    table->hokmUIHelper->players.at(seat)->basePlayer->ShowBot(state || CheckPurchase(seat));
    if (state && askedSeat == seat)
        seatSheet->SetActive(false);
}

// The player himself and seats that the server plays have no menu, only a profile.
void OnlineHokmHelper::OpenPlayerPanel(int seat)
{
    if (HokmGameManger::Instance->leader != this)
        return; // offline, all others are computer players
    AudioManager::instance->PlayAudioEffect(AudioManager::autoDiceAudioClip);
    if (seat == 0 || HokmGameManger::Instance->seats.at(seat).isBot)
        return ShowProfile(seat);
    askedSeat = seat;
    askedName = HokmGameManger::Instance->seats.at(seat).name;
    GameVoice::Instance->AskAbout(seat);
    seatSheet->SetActive(true);
}

void OnlineHokmHelper::ReportUser(int seat)
{
    Send(SendReport(HokmGameManger::Instance->seats.at(seat).id));
}

Task OnlineHokmHelper::SendReport(QString playerId)
{
    const bool sent =
        IsComputer(playerId) ||
        co_await Ask<QString>(Social::ReportClient, u"low_net"_s, playerId, u"دیر ورق میندازه"_s, QString());
    Tell(sent ? Words{ u"Report sent"_s, u"گزارشت فرستاده شد"_s }
              : Words{ u"The report couldn't be sent"_s, u"گزارش فرستاده نشد"_s });
}

void OnlineHokmHelper::SendFriendRequest(int seat)
{
    const QString id = HokmGameManger::Instance->seats.at(seat).id;
    if (IsComputer(id) || FriendRequest::IsAllowed())
        Send(FriendRequest::Send(id));
}

void OnlineHokmHelper::ShowProfile(int seat)
{
    HokmGameManger::Instance->hokmUIHelper->players.at(seat)->basePlayer->OnClickAvatar();
}

void OnlineHokmHelper::ReportUserVoice(const QString &playerId, const QString &reason)
{
    Send(SendVoiceReport(playerId, reason));
}

Task OnlineHokmHelper::SendVoiceReport(QString playerId, QString reason)
{
    const auto recording = VexaNetworkAudioRecorder::GetPlayerRecordedVoice(playerId);
    co_await Until(recording);
    const QByteArray voice = recording.get();
    bool isSent = false; // there is nothing to report if he was silent
    if (!voice.isEmpty()) {
        const auto stored = std::make_shared<std::optional<FileStorageUtil::ObjectInfo>>();
        const auto failed = std::make_shared<bool>(false);
        StoreVoice(voice, stored, failed);
        co_await Until([=] { return *stored || *failed; });
        isSent = *stored && co_await Ask<QString>(Social::VoiceReport, playerId, (*stored)->Id,
                                                  (*stored)->ObjectId, reason);
    }
    Tell(isSent ? Words{ u"Voice report sent"_s, u"گزارش صحبت‌هایش فرستاده شد"_s }
                : Words{ u"The voice report couldn't be sent"_s, u"گزارش فرستاده نشد"_s });
}
