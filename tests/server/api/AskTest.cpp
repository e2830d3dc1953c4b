#include "ServerTest.h"

#include "server/api/Ask.h"

using namespace Qt::StringLiterals;

namespace {

struct Named {
    QString client_name;

    void Fields(FieldList &list) { list("client_name", client_name); }
};

class Visitor : public SceneObject {
public:
    Task Look()
    {
        const auto profile = co_await Ask<Named>(Social::GetProfile, u"7"_s);
        told = profile               ? "is " + profile->client_name
               : profile.IsRefused() ? "refused: " + profile.why.data
                                     : "no answer: " + profile.why.response_type;
    }

    Task Read()
    {
        told = *co_await Ask<QString>([](auto done, auto failed) { Social::GetProfile({}, done, failed); });
    }

    Task Wait()
    {
        const auto reply = std::make_shared<Reply<QString>>();
        co_await Run(
            AskUntilAnswered([](auto done, auto failed) { Social::GetProfile({}, done, failed); }, reply));
        told = *reply ? **reply : reply->why.data;
    }

    QString told;
};

}

class AskTest : public ServerTest {
protected:
    QString Told(Task task)
    {
        visitor->told.clear();
        visitor->StartTask(std::move(task));
        EXPECT_TRUE(WaitUntil([&] { return !visitor->told.isEmpty(); }));
        return visitor->told;
    }

    Ref<Visitor> visitor = Add<Visitor>();
};

TEST_F(AskTest, ARefusalDiffersFromAMissingAnswer)
{
    const std::tuple<int, const char *, const char *> cases[] = {
        { 200, R"({"data":"{\"client_name\":\"Ali\"}"})", "is Ali" },
        { 404, R"({"data":"no such player"})", "refused: no such player" },
        { 503, R"({"data":"busy"})", "no answer: 503" },
        { 200, R"({"data":"no record"})", "no answer: 500" },
    };
    for (const auto &[status, body, told] : cases) {
        server.RespondWith(u"getUserProfile"_s, status, body);
        EXPECT_EQ(Told(visitor->Look()), told);
    }
    EXPECT_EQ(TakeLog().size(), 1); // the unreadable response
    server.RespondWith(u"getUserProfile"_s, 200, R"({"data":"as it is"})");
    EXPECT_EQ(Told(visitor->Read()), "as it is");
}

TEST_F(AskTest, RetriesUntilTheServerAnswers)
{
    for (const auto &[status, body] :
         { std::pair(200, R"({"data":"here"})"), std::pair(404, R"({"data":"no such player"})") }) {
        server.RespondWith(u"getUserProfile"_s, 503, "{}");
        server.RespondWith(u"getUserProfile"_s, 401, "{}");
        server.RespondWith(u"getUserProfile"_s, status, body);
        EXPECT_EQ(Told(visitor->Wait()), status == 200 ? "here" : "no such player");
    }
}

TEST_F(AskTest, ADestroyedObjectGetsNoAnswer)
{
    visitor->StartTask(visitor->Look());
    SceneObject::Destroy(visitor);
    EXPECT_TRUE(WaitUntil([] { return VexaHttpClient::IsIdle(); }));
    Step(3);
}
