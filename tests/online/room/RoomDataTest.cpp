#include "GameTest.h"

#include "core/records/VexaNetworkSerializationUtil.h"
#include "online/room/AIPlayerUtil.h"
#include "online/room/RoomDataUtil.h"
#include "online/room/RoomHistory.h"
#include "online/room/RoomOptionUtil.h"
#include "platform/records/CompressedText.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"
#include "table/StepQueue.h"

#include <QRegularExpression>

#include <set>

using namespace Qt::StringLiterals;

namespace {

RoomRoundData Hand(int round, const QString &khal, std::vector<int> cards = {})
{
    RoomRoundData hand{ .Round = quint8(round), .CurrentSymbol = khal };
    for (const int card : cards)
        hand.PlayCards.push_back({ .CardIndex = quint8(card), .SetIndex = 1, .RoundIndex = quint8(round) });
    return hand;
}

class RoomOptionTest : public GameTest {
protected:
    RoomOptionTest()
    {
        Load<UIManager>(u"MainGame"_s);
        Step(2);
        request.playersCount = 4;
        request.gameMode = u"city"_s;
    }

    RoomMetaData Data() const { return RoomOptionUtil::GenerateRoomMetaData(request); }

    OnlineGameModeData request;
};

}

TEST(RoomDataTest, OnlyNewStepsAreReplayed)
{
    const QString waiting = u"WaitingForHokm"_s;
    const struct {
        Nullable<RoomRoundData> seen;
        RoomRoundData now;
        bool newHokm, newRound;
        size_t newCards;
    } cases[] = {
        { {}, Hand(1, waiting, { 3 }), false, false, 0 },
        { {}, Hand(1, u"Del"_s, { 3, 4 }), true, false, 2 },
        { Hand(1, waiting), Hand(1, u"Del"_s), true, false, 0 },
        { Hand(3, u"Del"_s, { 3, 4 }), Hand(3, u"Pik"_s, { 3, 4, 5 }), false, false, 1 },
        { Hand(3, u"Del"_s, { 3, 4 }), Hand(4, u"Pik"_s, { 3 }), true, true, 1 },
        { Hand(3, u"Del"_s), Hand(4, waiting), false, false, 0 },
        { Hand(0, u"None"_s), Hand(1, u"Naras"_s), true, false, 0 },
    };
    for (const auto &[seen, now, newHokm, newRound, newCards] : cases) {
        SCOPED_TRACE(&now - &cases[0].now);
        EXPECT_EQ(RoomDataUtil::IsHokmKhalTypeChanged(seen, now), newHokm);
        EXPECT_EQ(RoomDataUtil::IsNewRoundStartedWithNewHokm(seen, now), newRound);
        EXPECT_EQ(RoomDataUtil::NewCards(seen, now, &RoomRoundData::PlayCards).size(), newCards);
    }
    EXPECT_THROW(RoomDataUtil::GetKhalType(Hand(1, u"Hearts"_s)), std::invalid_argument);
}

TEST_F(RoomOptionTest, AListedRoomIsRead)
{
    const QString text = VexaNetworkSerializationUtil::Serialize(RoomMetaData{ .RoomFee = 70 });
    const RoomDataUtil::Properties room{ { u"room_meta_data"_s, text }, { u"category_type"_s, u"12"_s } };
    EXPECT_EQ(RoomDataUtil::GetRoomMetaData(room)->RoomFee, 70);
    EXPECT_EQ(*RoomDataUtil::GetCategoryType(room), MapType::Mench);
    EXPECT_FALSE(RoomDataUtil::GetCategorySubType(room));
    EXPECT_FALSE(RoomDataUtil::GetCurrentRoomMetaData());
    EXPECT_EQ(TakeLog(), QStringList());

    EXPECT_FALSE(RoomDataUtil::GetRoomMetaData({ { u"room_meta_data"_s, text.first(20) } }));
    EXPECT_FALSE(RoomDataUtil::GetRoomRoundData(room));
    EXPECT_FALSE(RoomDataUtil::GetCategoryType({ { u"category_type"_s, u"x"_s } }));
    EXPECT_EQ(TakeLog().size(), 3);
}

TEST_F(RoomOptionTest, ComputerPlayersLookLikePeople)
{
    for (const bool forBeginners : { true, false }) {
        const auto bots = AIPlayerUtil::GenerateBots(10, forBeginners);
        ASSERT_EQ(bots.size(), 10u);
        std::set<int> portraits;
        for (const RoomOnlinePlayer &bot : bots) {
            EXPECT_TRUE(QRegularExpression(u"^bot_[A-Z0-9]{12}$"_s).match(bot.PlayerId).hasMatch());
            EXPECT_FALSE(bot.Name.isEmpty());
            EXPECT_EQ(bot.Border, bot.Level);
            EXPECT_GE(bot.FirstJoinOrder, 50);
            EXPECT_LT(bot.FirstJoinOrder, 100);
            EXPECT_EQ(bot.Gender != Gender::None, forBeginners);
            EXPECT_TRUE(portraits.insert(bot.Avatar).second);
        }
        EXPECT_EQ(std::ranges::count(bots, Gender::Female, &RoomOnlinePlayer::Gender), forBeginners ? 5 : 0);
    }
    EXPECT_LT(AIPlayerUtil::GenerateBots(500, false).size(), 500u) << "there aren't that many portraits";
}

TEST_F(RoomOptionTest, NamesOfComputerPlayersFitTheirPortraitsAndLevels)
{
    const std::set<int> women{ 2, 4, 7, 8, 14, 16, 20, 21, 22, 25, 29, 30, 34, 44, 46 };
    const std::set<int> animals{ 37, 38, 40, 41, 42 };
    const QRegularExpression womansName(
        u"^(Emily|Maryam|Mina|Parisa|Sahar|Sara|Shirin|Sima|Yasaman|Zahra)\\d*$"_s),
        mansName(u"^(Ali|Amir|Babak|Hamed|Mehdi|Milad|Navid|Omid|Reza|Saman)\\d*$"_s);
    std::map<bool, int> checked;
    for (int room = 0; room < 300; ++room) {
        std::set<QString> names;
        for (const RoomOnlinePlayer &bot : AIPlayerUtil::GenerateBots(10, room % 3 == 0)) {
            SCOPED_TRACE(u"%1, portrait %2"_s.arg(bot.Name).arg(bot.Avatar).toStdString());
            EXPECT_TRUE(names.insert(bot.Name).second);
            if (bot.Name.startsWith(u"Guest"_s))
                EXPECT_LT(bot.Level, 30);
            const bool isWoman = womansName.match(bot.Name).hasMatch();
            if (animals.contains(bot.Avatar) || (!isWoman && !mansName.match(bot.Name).hasMatch()))
                continue;
            EXPECT_EQ(women.contains(bot.Avatar), isWoman);
            ++checked[isWoman];
        }
    }
    EXPECT_GT(std::min(checked[true], checked[false]), 100);
}

TEST_F(RoomOptionTest, ResultsOfComputerPlayersMatchTheirStrength)
{
    using enum GameHistoryAiLevel;
    int wins = 0;
    for (const auto level : { WeakPlayer, NormalPlayer, GoodPlayer }) {
        const GameHistory results = AIPlayerUtil::GenerateGameHistory(level);
        ASSERT_FALSE(results.modes.empty());
        EXPECT_EQ(results.wins + results.lose, int(results.modes.size()) * 20);
        EXPECT_GT(results.wins, wins);
        wins = results.wins;
    }
    EXPECT_TRUE(AIPlayerUtil::GenerateGameHistory(GameHistoryAiLevel(9)).modes.at(0).history.empty());
}

TEST(RoomDataTest, StepsCanBeRemovedByType)
{
    StepQueue queue;
    QString done;
    const auto step = [&](char name) { return [&done, name](const StepQueue::Token &) { done += name; }; };
    queue.Add(step('a'), 1);
    queue.Add(step('b'), 2);
    queue.Add(step('c'), 1);
    queue.Add(step('d'));
    queue.AddInFront({ { step('e'), 2 }, { step('f'), 3 } });
    queue.Remove({ 2, 1 });
    while (!queue.IsEmpty())
        queue.BeginNext();
    EXPECT_EQ(done, u"fd"_s);
}

TEST(RoomDataTest, RoomDataIsStoredOnce)
{
    RoomHistory history;
    const auto tell = [&](const QString &round) {
        history.Add(
            { { u"room_round_data"_s, Compress(round) }, { u"room_meta_data"_s, Compress(u"{}"_s) } });
    };
    tell(u"one"_s);
    tell(u"one"_s);
    tell(u"two"_s);
    EXPECT_EQ(history.Of(u"room_round_data"_s), QStringList({ u"one"_s, u"two"_s }));
    EXPECT_EQ(history.Of(u"room_meta_data"_s).size(), 1);
    EXPECT_EQ(history.ReceivedSize(u"room_lock_hand_data"_s), u"0.0 bytes"_s);
}

TEST_F(RoomOptionTest, ANewRoomIsDescribed)
{
    const auto option = RoomOptionUtil::GenerateRoomOption(request);
    EXPECT_EQ(option->MaxPlayer, 4);
    EXPECT_EQ(option->PlayersTtl, 60);
    EXPECT_EQ(option->Properties->at(u"min_play_time"_s), u"3000"_s);
    EXPECT_EQ(option->Properties->at(u"max_play_time"_s), u"5000"_s);
    EXPECT_FALSE(option->Properties->contains(u"clan_id"_s));
    const auto room = RoomDataUtil::GetRoomMetaData(*option->Properties);
    EXPECT_EQ(room->PlayersCount, 4);
    EXPECT_EQ(room->GeneratedBots.size(), 10u);
    EXPECT_FALSE(room->HaveFirstPlayAi) << "he isn't a beginner any more";

    request.haveVisitor = true;
    EXPECT_EQ(RoomOptionUtil::GenerateRoomOption(request)->MaxPlayer, 25);
    EXPECT_TRUE(RoomOptionUtil::GenerateRoomOption(request, true)->Properties->contains(u"clan_id"_s));
    EXPECT_EQ(RoomOptionUtil::GetRoomType(RoomType::King), u"FourPlayerStandardRoom"_s);

    request.password = u"secret"_s;
    EXPECT_FALSE(Data().HaveFirstPlayAi) << "friends play there";
    request.password.clear();
    GameManager::instance->Level = 11;
    EXPECT_FALSE(Data().HaveFirstPlayAi);
    request.isTournamentMap = true;
    EXPECT_TRUE(Data().IsOpponentBot);
}
