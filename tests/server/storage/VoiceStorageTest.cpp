#include "ServerTest.h"
#include "platform/services/Device.h"
#include "server/storage/FileStorageUtil.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

// A tone of 440 Hz for 0.15 seconds at 8000 samples per second.
const QByteArray tone =
    QByteArray::fromBase64("/+MYxAAMQIrduUMAAqoFLbbQHd3d3P0RERC93d3/93AwMDD7igIXFwfD+UDEp4f4EdoD/AjtAf4Edz/"
                           "R7+iAAYYQAAAAyLxN/+MYxAoPcPbE"
                           "+ZMoABj/l0mTIi3+LOIaAPgLmqAB+iQmYHaJEwiBQ6Yxv/"
                           "xEOh0weDxTv8qIgqCoiPf9YKiI8GkAkkgf6Jfc/+MYxAcOES60yZU4Ap//UaGB"
                           "FI+AMRkocEaoGAiyRckAtEAwAphdf/jYBhYHBUn//4+Tk0ADv/Ggd47/8ppVFmkUFzEd/igh/"
                           "+MYxAkPYUqoAZJoAH4gMMfX+GKQIKB94Gx9"
                           "fgrQuiUiejlH5bf+XScfLxsYpGP//sYsZFgMBf/KiEBFhYr/+VFVTEFNRTMu/"
                           "+MYxAYAAANIAcAAADEwMFVVVVVVVVVVVVVVVVVVVVVVVVVV"
                           "VVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVVV");

}

class VoiceStorageTest : public ServerTest {
protected:
    VoiceStorageTest()
    {
        Preferences::SetText(u"VNFS_URL"_s, server.Address());
        Preferences::SetText(u"client_id"_s, me.id);
    }
    ~VoiceStorageTest() override
    {
        FileStorageUtil::FileStorageInitialized = false;
        VexaNetworkFileStorage::Dispose();
    }

    // Returns "done" or the step that failed.
    QString Init()
    {
        QString end;
        FileStorageUtil::InitFileStorage(
            [&] { end = u"done"_s; }, [&](const VexaNetworkFileStorageError &error) { end = error.Message; });
        EXPECT_TRUE(WaitUntil([&] { return !end.isEmpty(); }));
        return end;
    }
    const FileStorageUtil::OnSent keep = [this](const auto &object) { sent = object; };
    const FileStorageUtil::OnError fail = [this](const auto &error) { failure = error.Message; };

    const OtherPlayer me{ Device::Id() }; // the account of this device
    FileStorageUtil::ObjectInfo sent;
    QString failure;
};

TEST_F(VoiceStorageTest, AVoiceMessageIsStoredAndLoaded)
{
    EXPECT_EQ(Init(), u"done"_s);
    FileStorageUtil::SendVoiceMessage(tone, { { u"duration"_s, u"1"_s } }, keep, fail);
    EXPECT_TRUE(WaitUntil([&] { return !sent.Id.isEmpty(); }));
    EXPECT_EQ(sent.ObjectBucket, u"voice-messages"_s);
    EXPECT_EQ(sent.ObjectTtl, 30 * 86'400);
    EXPECT_EQ(sent.Properties.at(u"duration"_s), u"1"_s);

    float progress = 0;
    std::shared_ptr<Mp3Stream> voice;
    FileStorageUtil::DownloadVoiceMessage(
        sent.Id, sent.ObjectBucket, [&](float now) { progress = now; },
        [&](const auto &came) { voice = came; }, fail);
    ASSERT_TRUE(WaitUntil([&] { return voice != nullptr; }));
    EXPECT_EQ(progress, 1);
    EXPECT_EQ(voice->Channels(), 1);
    EXPECT_EQ(voice->Rate(), 8000);
    std::vector<float> samples(size_t(voice->Length()) / sizeof(float) + 100);
    const size_t count = voice->Read(samples);
    EXPECT_EQ(count, samples.size() - 100);
    EXPECT_GT(count, 1200u);
    EXPECT_NEAR(*std::ranges::max_element(samples), 12000 / 32768., 0.1);
}

TEST_F(VoiceStorageTest, AnInvalidRecordingIsStoredButNotPlayed)
{
    Init();
    FileStorageUtil::SendVoiceReport("no sound", keep, fail);
    EXPECT_TRUE(WaitUntil([&] { return !sent.Id.isEmpty(); }));
    EXPECT_EQ(sent.ObjectBucket, u"voice-objects"_s);
    EXPECT_EQ(sent.ObjectTtl, 24 * 86'400);
    FileStorageUtil::DownloadVoiceMessage(sent.Id, sent.ObjectBucket, {}, {}, fail);
    EXPECT_TRUE(WaitUntil([&] { return !failure.isEmpty(); }));
    EXPECT_EQ(failure, u"not an MP3 sound"_s);
    EXPECT_EQ(TakeLog().size(), 1);
}

TEST_F(VoiceStorageTest, NothingIsSentBeforeTheRegistration)
{
    server.RespondWith(u"registerForFiles"_s, 500, R"({"status":false,"message":"closed"})");
    EXPECT_EQ(Init(), u"closed"_s);
    TakeLog();
    server.TakeRequested();
    FileStorageUtil::SendVoiceReport(tone, keep, fail);
    EXPECT_TRUE(TakeLog().value(0).contains(u"FileStorage not initialized"_s));
    Step(2);
    EXPECT_TRUE(server.TakeRequested().isEmpty());
    EXPECT_TRUE(failure.isEmpty());
    EXPECT_EQ(Init(), u"done"_s);
    EXPECT_TRUE(FileStorageUtil::FileStorageInitialized);
}
