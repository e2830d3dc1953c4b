#include "MainSceneTest.h"

#include "localserver/api/Pushes.h"
#include "server/api/MessageOperations.h"

using namespace Qt::StringLiterals;

class PushesTest : public MainSceneTest {
protected:
    std::string Titles()
    {
        std::string titles;
        const Ended ended =
            Wait([](const auto &onDone, const auto &onError) { Social::GetPushes(onDone, onError); });
        for (const auto &push : FromDocument<std::vector<Server::Push>>(ended.respond.data)) {
            titles += push.title.toStdString() + push.properties.at(u"type"_s).toStdString() + ' ';
            last = push.id;
        }
        return titles;
    }

    int last = 0;
};

TEST_F(PushesTest, AreRepeatedUntilTheyAreConfirmed)
{
    Start();
    const auto push = [](const QString &title, const QString &player) {
        Server::Push{ .title = title, .properties = { { u"type"_s, u"gift"_s } } }.SendTo(player);
    };
    push(u"a"_s, Mine().id);
    push(u"b"_s, Mine().id);
    const OtherPlayer sara(u"sara"_s);
    push(u"not mine"_s, sara.id);
    EXPECT_EQ(Titles(), "agift bgift ");
    EXPECT_EQ(Titles(), "agift bgift ");
    push(u"c"_s, Mine().id);
    Wait([this](const auto &onDone, const auto &onError) { Social::ConfirmPushes(last, onDone, onError); });
    EXPECT_EQ(Titles(), "cgift ");
}
