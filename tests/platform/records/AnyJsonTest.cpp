#include "GameTest.h"

#include "platform/records/AnyJson.h"
#include "platform/records/Record.h"

TEST(AnyJsonTest, RefusesOversizedJson)
{
    const auto nested = [](int depth) { return QString(depth, '[') + QString(depth, ']'); };
    const auto list = [](int values) { return '[' + QString("1,").repeated(values - 1) + "1]"; };
    EXPECT_TRUE(AnyJson(nested(64)).is_array());
    EXPECT_TRUE(AnyJson(nested(65)).is_discarded());
    EXPECT_TRUE(AnyJson(nested(1'000'000)).is_discarded());
    EXPECT_EQ(AnyJson(list(200'000)).size(), 200'000u);
    EXPECT_TRUE(AnyJson(list(200'001)).is_discarded());
    EXPECT_TRUE(AnyJson('"' + QString(17 << 20, 'a') + '"').is_discarded());
    EXPECT_TRUE(AnyJson("[1]]").is_discarded());
    EXPECT_EQ(AnyJson(R"({"a":"[[\"[","b":2})").size(), 2u); // brackets in a string don't count
}

TEST(AnyJsonTest, ReadsUnescapedControlCharacters)
{
    const QString text = QString("a") + QChar(0) + QChar(31) + QChar(9);
    EXPECT_EQ(TextOf(AnyJson(ToJson(std::map<QString, QString>{ { "name", text } })), "name"), text);
}

TEST(AnyJsonTest, ConvertsEachValueToAText)
{
    const auto values = AnyJson(R"({"text":"a","number":1.50,"nothing":null,"list":[1,"b"]})");
    EXPECT_EQ(TextOf(values, "text"), "a");
    EXPECT_EQ(TextOf(values, "number"), "1.5");
    EXPECT_TRUE(TextOf(values, "nothing").isNull());
    EXPECT_TRUE(TextOf(values, "missing").isNull());
    EXPECT_EQ(TextOf(values, "list"), R"([1,"b"])");
}
