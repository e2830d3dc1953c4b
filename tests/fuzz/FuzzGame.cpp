#include "core/config/AppConfig.h"
#include "core/config/AppData.h"
#include "core/config/Challenge.h"
#include "core/records/GameHistory.h"
#include "core/records/PurchasePayload.h"
#include "core/records/ReplyRecords.h"
#include "core/records/VexaNetworkSerializationUtil.h"
#include "core/store/PlayerData.h"
#include "core/store/StoredDate.h"
#include "core/text/Fa.h"
#include "core/util/StringExtensionsUtil.h"
#include "look/DirectedText.h"
#include "look/RichLabel.h"
#include "net/services/LoadBalancerUtil.h"
#include "offline/OfflineRoomRecords.h"
#include "platform/services/Inflater.h"
#include "platform/services/Preferences.h"
#include "player/ExposedData.h"
#include "server/api/Social.h"

// Feeds random input to the code that reads servers' responses, other players' data and links. Exceptions are
// allowed, crashes aren't.

namespace {

template <class Job>
void Try(Job job)
{
    try {
        job();
    } catch (const std::exception &) {
    }
}

}

extern "C" int LLVMFuzzerInitialize(int *, char ***)
{
    qInstallMessageHandler([](QtMsgType, const QMessageLogContext &, const QString &) {});
    return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const char *data, size_t size)
{
    const QByteArray input(data, size);
    const QString text = QString::fromUtf8(input);
    Preferences::Open({});
    Try([&] { AppData::Load(text); });
    Try([&] { Challenge::ReadAll(text); });
    Try([&] { PlayerData::InitialPrefsFromJson(text); });
    Try([&] { PlayerData::InitialPrefsFromJson(PlayerData::SaveData()); });
    Try([&] { ExposedData(1, false); });
    Try([&] { Social::HandleError({ .data = text }); });
    Try([&] { FromDocument<AppConfig>(text); });
    Try([&] { ApiErrorResponse::FromJson(text); });
    Try([&] { FromDocument<GameHistory>(text); });
    Try([&] { FromDocument<LoadBalancerResponse>(text); });
    Try([&] { FromDocument<PurchasePayload>(text); });
    Try([&] { VexaNetworkSerializationUtil::Deserialize<OfflineRoomRoundData>(text); });
    for (const char *encoding : { "gzip", "deflate" })
        Try([&] { Inflater(encoding).Open(input, 1 << 20); });
    DirectedText::FromDisplayOrder(Fa::faConvert(text));
    DirectedText::FromReadingOrder(text);
    RichLabel::Escaped(text);
    StoredDate::FromText(text);
    StringExtensionsUtil::ParseQueryString(text);
    StringExtensionsUtil::RemoveEmoji(text);
    return 0;
}
