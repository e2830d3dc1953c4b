#include "ServerTest.h"

#include "core/store/PlayerData.h"
#include "platform/services/Preferences.h"
#include "player/ExposedData.h"
#include "server/api/Social.h"
#include "shell/main/GameManager.h"

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;

class SocialTest : public ServerTest {
protected:
    // What the start of the game does. Returns the requests that this took.
    std::string Start()
    {
        server.TakeRequested();
        end = Wait([&](const auto &onDone, const auto &onError) {
            Social::RegisterAndLogin(u"phone"_s, [=] { onDone({}); }, onError);
        });
        return server.TakeRequested().join(' ').toStdString() + ": " + end.how;
    }

    void Upload()
    {
        const Ended ended = Wait([&](const auto &onDone, const auto &onError) {
            Social::UpdateProfile(
                onDone, onError,
                { { u"data"_s, PlayerData::SaveData() }, { u"exposed_data"_s, ExposedData(7, false) } });
        });
        EXPECT_EQ(ended.how, "done") << ended.respond.data.toStdString();
    }

    QString Id() const { return PlayerData::OwnId(); }

    Ended end;
};

TEST_F(SocialTest, APlayerIsTheSameOnHisNextDevice)
{
    EXPECT_EQ(Start(), "register login: done");
    const QString id = Id();
    PlayerData::Save(u"coin"_s, 700);
    PlayerData::Save(u"name"_s, u"0012"_s);
    Upload();

    PlayerData::Save(u"coin"_s, 800); // earned offline
    EXPECT_EQ(Start(), "login: done");
    EXPECT_EQ(Preferences::Int(u"coin"_s), 800);

    Preferences::RemoveAll();
    EXPECT_EQ(Start(), "register login: done");
    EXPECT_EQ(Id(), id);
    EXPECT_EQ(Preferences::Int(u"coin"_s), 700);
    EXPECT_EQ(Preferences::Text(u"name"_s), u"0012"_s);
}

TEST_F(SocialTest, ChangesOnTheServerReachTheDevice)
{
    Start();
    PlayerData::Save(u"coin"_s, 700);
    Upload();
    ChangeMine([](Server::Account &mine) {
        mine.save = u"{\"coin\":\"900\"}"_s;
        ++mine.saves;
    });
    Start();
    EXPECT_EQ(Preferences::Int(u"coin"_s), 900);
}

// The server must not accept the empty save of a device that doesn't know its account yet.
TEST_F(SocialTest, ALostLoginCostsNoSave)
{
    Start();
    PlayerData::Save(u"coin"_s, 700);
    Upload();
    Preferences::RemoveAll();
    server.Fail(u"login"_s, Fault::Drop);
    EXPECT_EQ(Start(), "register login: failed");
    for (const auto &[exposed, status] :
         { std::pair(u"{}"_s, u"409"_s), std::pair(u"{\"client_id\":5}"_s, u"400"_s) }) {
        const Ended refused = Wait([&](const auto &onDone, const auto &onError) {
            Social::UpdateProfile(onDone, onError,
                                  { { u"data"_s, u"{}"_s }, { u"exposed_data"_s, exposed } });
        });
        EXPECT_EQ(refused.respond.response_type, status);
    }
    EXPECT_EQ(Start(), "register login: done");
    EXPECT_EQ(Preferences::Int(u"coin"_s), 700);
}

TEST_F(SocialTest, TheStartEndsOnceWithAnyAnswer)
{
    Start();
    Server::Accounts::Remove(Id());
    EXPECT_EQ(Start(), "login register login: done");

    for (const char *answer : { "{}", R"({"data":"no object"})", R"({"data":"{\"invited\":1}"})" }) {
        server.RespondWith(u"login"_s, 200, answer);
        EXPECT_EQ(Start(), "login: done");
        Step(2); // the same failure in the next frame is reported once
    }
    EXPECT_EQ(TakeLog().size(), 3);

    Preferences::RemoveAll();
    server.RespondWith(u"register"_s, 200, "");
    EXPECT_EQ(Start(), "register: failed");
    EXPECT_EQ(end.respond.data, u"no token"_s);
}

TEST_F(SocialTest, ABanIsStored)
{
    Start();
    ChangeMine(
        [](Server::Account &mine) { mine.ban = Server::Ban{ .reason = u"بد"_s, .reasonEn = u"bad"_s }; });
    EXPECT_EQ(Start(), "login: failed");
    EXPECT_EQ(Preferences::Text(u"banned"_s), u"true"_s);
    EXPECT_EQ(Preferences::Text(u"ban_type"_s), u"online_ban"_s);
    EXPECT_EQ(Preferences::Text(u"bann_status_en"_s), u"bad"_s);
    EXPECT_EQ(Preferences::Text(u"client_id_tmp"_s), Id());

    Preferences::RemoveAll();
    for (const QString &data : { u"Time out"_s, u"{\"banned\":false,\"client_id\":\"5\"}"_s, QString() })
        Social::HandleError({ .data = data });
    EXPECT_FALSE(Preferences::Has(u"banned"_s));
}

TEST_F(SocialTest, OthersSeeOnlyThePublicName)
{
    Start();
    const std::string id = Id().toStdString();
    const std::pair<QString, std::string> cases[] = {
        { u"Ali_2-b"_s, "Ali_2-b" }, { u"علی"_s, "" },     { u"Ali B"_s, "" },
        { u"Ali\n"_s, "" },          { u"a\",\"b"_s, "" },
    };
    for (const auto &[name, shown] : cases) {
        PlayerData::Save(u"name"_s, name);
        Upload();
        const Ended ended = Wait([&](auto done, auto failed) { Social::GetProfile(Id(), done, failed); });
        const auto profile = nlohmann::json::parse(ended.respond.data.toStdString());
        EXPECT_EQ(profile["client_name"], shown);
        EXPECT_EQ(profile["client_level"], 7);
        EXPECT_EQ(profile["client_id"], id);
    }
}

TEST_F(SocialTest, TheGameSavesOnlineOnceThereIsAnAccount)
{
    const Ref<GameManager> manager = Add<GameManager>();
    manager->SetActive(false); // there is no scene that it could start
    std::string ends;
    const auto save = [&] { manager->SaveOnline([&] { ends += "done "; }, [&] { ends += "failed "; }); };
    save();
    EXPECT_EQ(ends, "failed ");
    Start();
    manager->Coin = 650;
    save();
    EXPECT_TRUE(WaitUntil([&] { return ends == "failed done "; }));
    EXPECT_EQ(nlohmann::json::parse(Mine().save.toStdString())["coin"], "650");
    server.RespondWith(u"setUserProfile"_s, 500, "{}");
    save();
    EXPECT_TRUE(WaitUntil([&] { return ends == "failed done failed "; }));
}
