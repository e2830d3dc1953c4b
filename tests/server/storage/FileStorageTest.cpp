#include "ServerTest.h"
#include "platform/Clock.h"
#include "platform/services/Device.h"
#include "server/storage/DebugUtil.h"
#include "server/storage/VexaNetworkFileStorageException.h"
#include "server/storage/VexaNetworkFileStorageHelper.h"

#include <QBuffer>
#include <QFile>
#include <QTimeZone>

using namespace Qt::StringLiterals;
using Storage = VexaNetworkFileStorage;
using Helper = VexaNetworkFileStorageHelper;

class FileStorageTest : public ServerTest {
protected:
    FileStorageTest()
    {
        Clock::Set(QDateTime({ 2026, 3, 21 }, { 14, 5 }, QTimeZone::utc()));
        Storage::Settings().serverUrl = server.Address();
        Storage::Settings().maxRetries = 2;
    }
    ~FileStorageTest() override { Storage::Dispose(); }

    template <class T>
    struct End {
        std::optional<T> done;
        std::optional<VexaNetworkFileStorageError> error;
    };

    // Waits for the callback that `call` runs.
    template <class T, class Call>
    End<T> WaitFor(Call call)
    {
        End<T> end;
        call([&](const T &result) { end.done = result; },
             [&](const VexaNetworkFileStorageError &error) { end.error = error; });
        EXPECT_FALSE(end.done || end.error) << "it came at once";
        EXPECT_TRUE(WaitUntil([&] { return end.done || end.error; }));
        return end;
    }
    End<QString> Register()
    {
        return WaitFor<QString>(
            [&](auto onDone, auto onError) { Storage::Init(me.id, 365, onDone, onError); });
    }
    Storage::ObjectInfo Store(const QByteArray &content, const Storage::Properties &properties = {})
    {
        return WaitFor<Storage::ObjectInfo>([&](auto onDone, auto onError) {
                   Storage::CreateObject(content, u"voice-messages"_s, properties, 30, onDone, onError);
               })
            .done.value();
    }
    End<Storage::ObjectInfo> InfoOf(const QString &id)
    {
        return WaitFor<Storage::ObjectInfo>(
            [&](auto onDone, auto onError) { Storage::GetObjectInfo(id, onDone, onError); });
    }
    Storage::ObjectFile LinkTo(const Storage::ObjectInfo &object)
    {
        return WaitFor<Storage::ObjectFile>([&](auto onDone, auto onError) {
                   Storage::GetObjectFile(object.Id, object.ObjectBucket, 60, onDone, onError);
               })
            .done.value();
    }
    std::vector<Storage::ObjectInfo> Find(const Storage::Properties &properties, int skip)
    {
        return WaitFor<std::vector<Storage::ObjectInfo>>([&](auto onDone, auto onError) {
                   Storage::FindObjects(u"voice-messages"_s, properties, skip, 1, onDone, onError);
               })
            .done.value();
    }

    const OtherPlayer me{ Device::Id() }; // the account of this device
};

TEST_F(FileStorageTest, StoresAndFindsFiles)
{
    EXPECT_EQ(Storage::GetLastServerTime(), Clock::Now());
    EXPECT_EQ(Register().done, Storage::ClientToken);
    EXPECT_FALSE(Storage::ClientToken.isEmpty());
    EXPECT_EQ(Storage::LastServerTime / 1000, Clock::Milliseconds() / 1000);

    const QByteArray sound("\0\r\n--\xff sound", 12);
    const auto stored = Store(sound, std::map<QString, QString>{ { u"duration"_s, u"3"_s } });
    EXPECT_EQ(stored.ObjectSize, sound.size());
    EXPECT_EQ(stored.ObjectTtl, 30 * 86'400);
    EXPECT_EQ(stored.ExpiredAt, stored.CreatedAt.addDays(30));
    EXPECT_EQ(stored.Properties.at(u"duration"_s), u"3"_s);
    EXPECT_EQ(InfoOf(stored.Id).done->CreatorId, me.id);
    Store("another");
    EXPECT_EQ(Find({}, 0).at(0).Id, stored.Id);
    EXPECT_NE(Find({}, 1).at(0).Id, stored.Id);
    EXPECT_TRUE(Find(stored.Properties, 1).empty());

    QByteArray came;
    int percent = 0;
    Helper::DownloadObjectFile(
        LinkTo(stored), [&](int now) { percent = now; }, [&](const QByteArray &bytes) { came = bytes; }, {});
    EXPECT_TRUE(WaitUntil([&] { return !came.isNull(); }));
    EXPECT_EQ(came, sound);
    EXPECT_EQ(percent, 100);

    Storage::Dispose();
    EXPECT_TRUE(Storage::ClientToken.isNull());
    EXPECT_EQ(Storage::GetLastServerTime(), Clock::Now());
}

TEST_F(FileStorageTest, DecodesDownloads)
{
    Register();
    QByteArray png;
    QBuffer buffer(&png);
    QImage(3, 2, QImage::Format_RGB32).save(&buffer, "PNG");
    const auto link = LinkTo(Store(png));
    QImage picture;
    Helper::DownloadTextureObjectFile(link, {}, [&](const QImage &came) { picture = came; }, {});
    EXPECT_TRUE(WaitUntil([&] { return !picture.isNull(); }));
    EXPECT_EQ(picture.size(), QSize(3, 2));

    QStringList failures;
    const auto onError = [&](const QString &reason) { failures += reason; };
    Helper::DownloadAudioClipObjectFile(link, AudioType::OggVorbis, true, {}, {}, onError);
    Helper::DownloadAssetBundleObjectFile(link, {}, {}, onError);
    EXPECT_TRUE(WaitUntil([&] { return failures.size() == 2; }));
    EXPECT_TRUE(failures.contains(u"not a sound"_s));
    EXPECT_EQ(TakeLog().size(), 2);
}

TEST_F(FileStorageTest, ReportsErrors)
{
    Register();
    auto failed = InfoOf(u"none&id=other"_s);
    EXPECT_EQ(failed.error->Message, u"no such object"_s);
    EXPECT_EQ(TakeLog().size(), 1);

    const struct {
        int status;
        QByteArray body;
        QString message;
        int logged;
    } cases[] = {
        { 201, R"({"status":false,"message":"later"})", u"later"_s, 0 },
        { 502, "<html>", u"HTTP status 502"_s, 1 },
        { 200, R"({"status":true})", u"the reply has no data"_s, 1 },
    };
    for (const auto &[status, body, message, logged] : cases) {
        server.RespondWith(u"fileInfo"_s, status, body);
        failed = InfoOf(u"x"_s);
        EXPECT_EQ(failed.error->Message, message);
        EXPECT_FALSE(failed.error->Status);
        EXPECT_EQ(TakeLog().size(), logged);
    }

    server.RespondWith(u"fileInfo"_s, 200, "no JSON");
    EXPECT_FALSE(InfoOf(u"x"_s).error->Message.isEmpty());
    EXPECT_EQ(TakeLog().size(), 1);
}

TEST_F(FileStorageTest, RetriesWithoutAnAnswer)
{
    Register();
    const auto stored = Store("sound");
    server.Fail(u"findFiles"_s, Fault::Drop);
    EXPECT_EQ(Find({}, 0).at(0).Id, stored.Id);
    EXPECT_EQ(
        TakeLog().filter(u"[HttpUtil.cs ▶ Error F:FindObjects] : Request on Retry 1 - Error: "_s).size(), 1);

    Storage::Settings().serverUrl = u"http://127.0.0.1:1"_s;
    EXPECT_FALSE(InfoOf(stored.Id).error->Message.isEmpty());
    const QStringList log = TakeLog();
    ASSERT_EQ(log.size(), 3);
    EXPECT_TRUE(log.at(1).contains(u"Request on Retry 2"_s));
    EXPECT_TRUE(log.at(2).contains(u"2026-3-21  "_s));
    EXPECT_TRUE(log.at(2).contains(u" - [HttpUtil.cs ▶ Exception F:GetObjectInfo] : "_s));
}

TEST_F(FileStorageTest, RefusesInvalidArguments)
{
    const QString some = u"x"_s;
    const struct {
        std::function<void()> call;
        const char *message;
    } cases[] = {
        { [&] { Storage::Init({}, 0, {}, {}); }, "clientId Cant Be NullOrEmpty" },
        { [&] { Storage::Init(some, 0, {}, {}); }, "expiredAtInDay Is Invalid" },
        { [&] { Storage::Init(some, 366, {}, {}); }, "expiredAtInDay Is Invalid" },
        { [&] { Storage::CreateObject({}, some, {}, 1, {}, {}); }, "objectPayload Cant Be Null" },
        { [&] { Storage::CreateObject(QByteArray(2'097'152, 'a'), some, {}, 1, {}, {}); },
          "objectPayload Is Too Large" },
        { [&] { Storage::CreateObject("a", {}, {}, 1, {}, {}); }, "bucketName Cant Be NullOrEmpty" },
        { [&] { Storage::CreateObject("a", some, {}, 0, {}, {}); }, "ttlInDay Is Invalid" },
        { [&] { Storage::GetObjectInfo({}, {}, {}); }, "objectId Cant Be NullOrEmpty" },
        { [&] { Storage::GetObjectFile(some, {}, 1, {}, {}); }, "bucketName Cant Be NullOrEmpty" },
        { [&] { Storage::GetObjectFile(some, some, 604'801, {}, {}); }, "ttlInSecond Is Invalid" },
        { [&] { Storage::FindObjects(some, {}, 0, 0, {}, {}); }, "skip or limit Is Invalid" },
        { [&] { Helper::DownloadObjectFile({}, {}, {}, {}); }, "file Cant Be Null" },
        { [&] { Helper::DownloadObjectFile(Storage::ObjectFile(), {}, {}, {}); },
          "file url Cant Be NullOrEmpty" },
    };
    for (const auto &[call, message] : cases) {
        std::string thrown;
        try {
            call();
        } catch (const VexaNetworkFileStorageException &refused) {
            thrown = refused.what();
        }
        EXPECT_EQ(thrown, message);
        EXPECT_TRUE(TakeLog().value(0).endsWith(QLatin1StringView(message)));
    }
    EXPECT_TRUE(server.TakeRequested().isEmpty());
    EXPECT_THROW(FileStorage::DebugUtil::Log(FileStorage::DebugUtil::LogType::Warning, some),
                 std::out_of_range);

    Register();
    EXPECT_EQ(Store(QByteArray(2'097'151, 'a')).ObjectSize, 2'097'151); // the maximum size
}
