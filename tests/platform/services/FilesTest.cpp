#include "GameTest.h"

#include "platform/services/Device.h"
#include "platform/services/Files.h"
#include "platform/services/OpenUrl.h"

#include <future>

class FilesTest : public GameTest {};

TEST_F(FilesTest, NamesStayInTheGamesFolder)
{
    EXPECT_TRUE(Files::Write("voice/a.mp3", "sound"));
    EXPECT_EQ(Files::Read("voice/a.mp3"), QByteArray("sound"));
    EXPECT_EQ(Files::In("voice"), QStringList("a.mp3"));
    for (const char *name : { "../x", "a/../../x", "/etc/passwd", "" })
        EXPECT_THROW(Files::Write(name, "x"), std::invalid_argument) << name;
    Files::SetAside("voice/a.mp3");
    EXPECT_EQ(TakeLog().size(), 1);
    EXPECT_FALSE(Files::Exists("voice/a.mp3"));
    EXPECT_TRUE(Files::Exists("voice/a.mp3.damaged"));
}

TEST_F(FilesTest, OnlyKnownLinksAreOpened)
{
    QStringList opened;
    OpenUrl::opener = [&](const QUrl &url) { return opened.append(url.toString()), true; };
    for (const char *link :
         { "https://a.example/?x=1", "mailto:a@b.example", "file:///etc/passwd", "a b", "calc:1" })
        OpenUrl::Open(QUrl(link));
    OpenUrl::opener = nullptr;
    EXPECT_EQ(opened, QStringList({ "https://a.example/?x=1", "mailto:a@b.example" }));
    EXPECT_EQ(TakeLog().size(), 3);
}

TEST_F(FilesTest, TheDeviceIdIsPermanent)
{
    const QString path = folder.filePath("device"), id = Device::IdIn(path);
    EXPECT_EQ(id.size(), 32);
    EXPECT_EQ(Device::IdIn(path), id);
    EXPECT_EQ(QFile::permissions(path) & (QFile::ReadGroup | QFile::ReadOther), QFile::Permissions());

    const auto another = [&] { return Device::IdIn(folder.filePath("another")); };
    std::vector<std::future<QString>> games; // started at the same moment
    for (int i = 0; i < 8; ++i)
        games.push_back(std::async(std::launch::async, another));
    for (auto &game : games)
        EXPECT_EQ(game.get(), another());
    EXPECT_NE(another(), id);
}
