#include "GameTest.h"

#include "core/util/Crypt.h"
#include "core/util/DebugUtil.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/EnumeratorUtil.h"
#include "core/util/JsonUtills.h"
#include "core/util/NumberExtensionsUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "core/util/TimeUtil.h"
#include "core/util/Utils.h"
#include "platform/Clock.h"
#include "platform/services/Analytics.h"
#include "platform/ui/Animator.h"

#include <QTemporaryFile>
#include <QTimeZone>

using namespace Qt::StringLiterals;

class UtilTest : public GameTest {};

TEST_F(UtilTest, ShortensNumbersSizesAndTimes)
{
    const std::pair<qint64, const char *> numbers[] = { { -5000, "-5,000" },  { 999, "999" },
                                                        { 1000, "1K" },       { 1260, "1.3K" },
                                                        { 150'000, "150K" },  { 999'999, "999K" },
                                                        { 1'500'000, "1.5M" } };
    for (const auto &[number, text] : numbers)
        EXPECT_EQ(StringExtensionsUtil::FormatNumber(number), text);
    const std::tuple<qint64, bool, const char *> sizes[] = {
        { 0, true, "0.0 bytes" },     { 999, false, "999.0 bytes" }, { 1023, false, "1.0 KB" },
        { 1 << 20, false, "1.0 MB" }, { -2048, false, "-2.0 KB" },   { 1536, true, "1.5 کیلوبایت" },
    };
    for (const auto &[size, farsi, text] : sizes)
        EXPECT_EQ(NumberExtensionsUtil::SizeSuffix(size, farsi), text);
    const std::pair<int, const char *> times[] = {
        { 59, "00m:59" },           { 3600, "1h:00m:00" },      { 36300, "10h:05m:00" },
        { 90061, "1d:01h:01m:01" }, { 86400, "1d:00h:00m:00" }, { 1047845, "12d:03h:04m:05" }
    };
    for (const auto &[seconds, text] : times)
        EXPECT_EQ(TimeUtil::GetTimeInString(seconds), text);
}

TEST_F(UtilTest, FormatsRelativeTimes)
{
    const QDateTime now(QDate(2024, 3, 7), QTime(0, 10), QTimeZone("Asia/Tehran"));
    Clock::Set(now);
    const std::tuple<int, const char *, const char *> cases[] = {
        { 30, "Just now", "همین حالا" },
        { -120, "Today", "امروز" },
        { -660, "Yesterday", "دیروز" },
        { -3 * 86400, "2024/03/04", "1402/12/14" },
    };
    for (const auto &[seconds, english, persian] : cases) {
        EXPECT_EQ(TimeUtil::GetRelativeTimeText(now.addSecs(seconds), false), english);
        EXPECT_EQ(TimeUtil::GetRelativeTimeText(now.addSecs(seconds).toUTC(), true), persian);
    }
}

TEST_F(UtilTest, ChecksInputs)
{
    using Util = StringExtensionsUtil;
    EXPECT_TRUE(Util::IsValidPhoneNumber("09123456789"));
    for (const char *wrong : { "0912345678", "19123456789", "09123456789\n", "" })
        EXPECT_FALSE(Util::IsValidPhoneNumber(wrong)) << wrong;
    EXPECT_TRUE(Util::IsValidEmailAddress("a.b-c@mail.co.ir"));
    for (const char *wrong : { "a@b", "a b@c.ir", "@c.ir", "a@c.ir\n" })
        EXPECT_FALSE(Util::IsValidEmailAddress(wrong)) << wrong;
    EXPECT_TRUE(Util::IsEnglishName("Ali_12-x"));
    EXPECT_FALSE(Util::IsEnglishName(u"علی"_s));

    const std::pair<const char *, const char *> emoji[] = {
        { "سلام 😀!", "سلام !" },
        { "a👨‍👩‍👧‍👦b", "ab" },
        { "🇮🇷 12", " 12" },
        { "1️⃣ 1 # *", " 1 # *" },
        { "👍🏽❤️‍🔥x", "x" },
        { "🏴󠁧󠁢󠁥󠁮󠁧󠁿ok", "ok" },
        { "۱۲ x٪", "۱۲ x٪" },
    };
    for (const auto &[text, plain] : emoji)
        EXPECT_EQ(Util::RemoveEmoji(text), plain) << text;
    EXPECT_EQ(Util::Beginning(u"ab😀"_s, 3), "ab");
    EXPECT_EQ(Util::Beginning(u"ab😀"_s, 4), "ab😀");
}

TEST_F(UtilTest, EncodesAndDecodes)
{
    using Pairs = std::vector<std::pair<QString, QString>>;
    EXPECT_EQ(StringExtensionsUtil::ParseQueryString(u"?a=1&b&c=%D8%A2+x"),
              (Pairs{ { "a", "1" }, { {}, "b" }, { "c", "آ x" } }));
    EXPECT_TRUE(StringExtensionsUtil::ParseQueryString(u"").empty());
    EXPECT_EQ(StringExtensionsUtil::RandomString(12).size(), 12);
    EXPECT_EQ(StringExtensionsUtil::Base64Decode(StringExtensionsUtil::Base64Encode(u"آ"_s)), u"آ"_s);
    for (int i = 0; i < 50; ++i) {
        const int amount = NumberExtensionsUtil::GetRandomRoundedByMultiplier(3, 20, 10);
        EXPECT_TRUE(amount == 0 || amount == 10 || amount == 20) << amount;
    }
}

TEST_F(UtilTest, FindsEntries)
{
    using Entry = std::pair<int, QString>;
    const std::vector<Entry> entries{ { 1, "a" }, { 2, "b" }, { 1, "c" } };
    EXPECT_EQ(EnumerableUtil::First(entries, &Entry::first, 1), &entries[0]);
    EXPECT_FALSE(EnumerableUtil::First(entries, &Entry::first, 9));
    EXPECT_EQ(EnumerableUtil::FirstOr(entries, &Entry::first, 9, Entry{ 9, "?" }).second, "?");
    EXPECT_EQ(EnumerableUtil::DistinctBy(entries, &Entry::first).size(), 2);
    EXPECT_EQ(EnumerableUtil::PickRandom(entries, 2).size(), 2);
    EXPECT_EQ(EnumerableUtil::PickRandom(entries, 9).size(), 3);
    EXPECT_THROW(EnumerableUtil::PickRandom(std::vector<int>()), std::out_of_range);
}

TEST_F(UtilTest, TheOnlineLogHasAThreshold)
{
    DebugUtil::sendExceptionLogsToGa = true;
    QStringList reported;
    Analytics::sink = [&](const QString &, const QString &line) { reported += line; };
    Clock::Set(QDateTime(QDate(2024, 3, 7), QTime(16, 5, 9)));
    DebugUtil::LogError("OnlineActionsManager", "OnConnectFail", "x");
    EXPECT_EQ(TakeLog(),
              QStringList(u"2024-3-7  4:05:09 PM - [OnlineActionsManager.cs ▶ Error F:OnConnectFail] : x"_s));
    using VNRPlexoConnection::LogType;
    for (const auto &[threshold, lines] :
         { std::pair(LogType::Error, 2), { LogType::Exception, 1 }, { LogType::None, 0 } }) {
        DebugUtil::logType = threshold;
        DebugUtil::LogNormal("A", "B", "x");
        DebugUtil::LogException(std::runtime_error("y"), "A", "B");
        DebugUtil::Log(LogType::Exception, "z");
        EXPECT_EQ(TakeLog().size(), lines);
    }
    EXPECT_EQ(reported, QStringList({ "z", "z" }));
    DebugUtil::logType = LogType::Normal;
    Analytics::sink = nullptr;
}

TEST_F(UtilTest, ShortTasksWait)
{
    const auto host = Add<SceneObject>();
    int after = 0, every = 0, until = 0;
    host->StartTask(EnumeratorUtil::RunAfter(1, [&] { ++after; }));
    const TaskHandle repeated = host->StartTask(EnumeratorUtil::RunEvery(1, [&] { ++every; }));
    host->StartTask(EnumeratorUtil::WaitUntilByCondition([&] { return every == 2; }, [&] { ++until; }));
    host->StartTask(EnumeratorUtil::WaitWhileByCondition([&] { return every < 2; }, [&] { ++until; }));
    host->StartTask(EnumeratorUtil::RunAfterByCondition(1, [&] { return every > 9; }, [&] { ++after; }));
    Pass(0.5);
    EXPECT_EQ(after + until, 0);
    Pass(1);
    EXPECT_EQ(after, 1);
    EXPECT_EQ(every, 2);
    EXPECT_EQ(until, 2);
    StopTask(repeated);
    Pass(2);
    EXPECT_EQ(every, 2);
}

TEST_F(UtilTest, TheLastOfTwoHeldButtonsWins)
{
    int first = 0;
    const std::tuple<bool, bool, int> steps[] = { { false, true, -1 }, { true, true, 1 }, { true, false, 1 },
                                                  { false, false, 0 }, { true, true, 0 }, { true, true, 0 },
                                                  { false, true, -1 } };
    for (const auto &[positive, negative, result] : steps)
        EXPECT_EQ(Utils::InputProcess(positive, negative, first), result);
}

TEST_F(UtilTest, CreatesIdsAndFiltersWords)
{
    std::vector<int> list = Utils::RandomList(5);
    std::ranges::sort(list);
    EXPECT_EQ(list, std::vector({ 0, 1, 2, 3, 4 }));
    EXPECT_EQ(Utils::RandomList("abc", 10).size(), 3);
    const QString id = Utils::CreateId();
    EXPECT_TRUE(id.size() % 2 == 0 && id[0].isDigit() && id[1].isLetter()) << id.toStdString();
    EXPECT_EQ(Utils::StampToDateTime(1.0004).toString(Qt::ISODateWithMs), "1970-01-01T00:00:01.000Z");

    const Utils::Words words{ { "ab", "1" }, { "xb", "2" }, { "long", "3" } };
    EXPECT_EQ(Utils::RemoveUsslessWords(3, 1, words).size(), 2);
    EXPECT_EQ(Utils::RemoveWordsWith("x", words).size(), 2);
    EXPECT_EQ(Utils::ReplaceWordsAlphabet("a", "x", words), (Utils::Words{ { "xb", "1" }, { "long", "3" } }));

    QTemporaryFile table;
    ASSERT_TRUE(table.open());
    table.write("<Table><Row><string> ab </string><string>1</string></Row>"
                "<Row><string>ab</string><string>2</string></Row></Table>");
    table.flush();
    EXPECT_EQ(Utils::XML_Parse(table.fileName()), (Utils::Words{ { "ab", "1" } }));
    table.resize(0);
    table.seek(0);
    table.write("<Table><Row><string>ab</string></Row></Table>");
    table.flush();
    EXPECT_THROW(Utils::XML_Parse(table.fileName()), std::runtime_error);

    QStringList told;
    Add<SceneObject>()->StartTask(Utils::TimerGo(
        0.04f, [&](float passed) { told += QString::number(passed, 'f', 2); }, [&] { told += "done"; }));
    Step(5);
    EXPECT_EQ(told, QStringList({ "0.02", "0.03", "0.05", "done" }));
}

TEST_F(UtilTest, EncryptsTextsInBlocks)
{
    const QString key = Crypt::GenerateKey(u"abc"_s, u'x');
    EXPECT_EQ(key, u"abcxxxxxxxxxxxxx"_s);
    EXPECT_EQ(Crypt::GenerateKey().size(), 16);
    for (const auto &[text, size] : { std::pair(u""_s, 0),
                                      { u"salam"_s, 16 },
                                      { u"0123456789abcdef"_s, 16 },
                                      { u"سلام دوست من"_s, 32 } }) {
        const QByteArray hidden = Crypt::Encrypt(text, key);
        EXPECT_EQ(hidden.size(), size);
        EXPECT_EQ(Crypt::Decrypt(hidden, key), text);
    }
    EXPECT_EQ(Crypt::Encrypt(u"0123456789abcdef"_s, u"0123456789abcdef"_s).toHex(),
              "72727e881edcfd0100a718687909b565");
    EXPECT_THROW(Crypt::Encrypt(u"salam"_s, u"short"_s), std::invalid_argument);
    EXPECT_THROW(Crypt::Decrypt("no block", key), std::invalid_argument);
}

TEST_F(UtilTest, WritesFlatJson)
{
    EXPECT_EQ(JsonUtills::ToJson(std::vector<JsonUtills::Member>()), u"{}"_s);
    EXPECT_EQ(
        JsonUtills::ToJson({ { u"name"_s, u"ali \"a\""_s },
                             { u"level"_s, 12 },
                             { u"vip"_s, true },
                             { u"cups"_s, u"[1,2]"_s },
                             { u"cut"_s, u"[1,"_s },
                             { u"none"_s, QString() },
                             { u"both"_s, QVariantList{ 1, u"a"_s } } }),
        uR"({"name":"ali \"a\"","level":"12","vip":"True","cups":[1,2],"cut":"[1,","none":"","both":["1","a"]})"_s);
}

TEST_F(UtilTest, ReadsItsOwnJson)
{
    const auto members = JsonUtills::FromJson(uR"({"name":"ali","cups":[1,2]})"_s);
    ASSERT_EQ(members.size(), 2u);
    EXPECT_EQ(members[0].second, u"ali"_s);
    EXPECT_EQ(JsonUtills::ToJson(members), uR"({"name":"ali","cups":[1,2]})"_s);
    EXPECT_TRUE(JsonUtills::FromJson(u"[1"_s).empty());
}

TEST_F(UtilTest, AnimationsReportTheirEndInBothDirections)
{
    const Ref<Animator> animator = Add<Animator>();
    animator->AddState({ u"closed"_s });
    animator->AddState({ u"open"_s, 0.5f, false, u"speed"_s });
    animator->AddState({ u"turning"_s, 1, true }, 1);
    int done = 0;
    const auto count = [&] { ++done; };
    const auto framesOf = [&](Task task) {
        const int before = done;
        animator->StartTask(std::move(task));
        int frames = 0;
        for (; done == before && frames < 300; ++frames)
            Step();
        return frames;
    };
    EXPECT_NEAR(framesOf(Utils::AnimatorPlay(animator, u"open"_s, count)), 30, 2);
    EXPECT_NEAR(
        framesOf(Utils::AnimatorPlay(animator, 0, u"open"_s, u"speed"_s, 2, true, false, count, count)), 1,
        1);
    done = 0;
    EXPECT_NEAR(framesOf(Utils::AnimatorPlay(animator, 0, u"open"_s, 0.f, u"speed"_s, 1, true, false, count)),
                30, 2);
    EXPECT_EQ(Utils::GetClipNormalizedtime(*animator, 0, u"open"_s), 0);
    EXPECT_NEAR(framesOf(Utils::AnimatorPlay(animator, 0, u"closed"_s, u"speed"_s, 1, false, count)), 57, 2);

    Step(90);
    EXPECT_GT(animator->NormalizedTime(0), 1.3f);
    EXPECT_GT(animator->NormalizedTime(1), 1.3f);
    Utils::NormilizedAnimator(*animator);
    EXPECT_EQ(animator->NormalizedTime(0), 0);
    EXPECT_GT(animator->NormalizedTime(1), 1.3f);
}
