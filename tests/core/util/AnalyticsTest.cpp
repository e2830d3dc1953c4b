#include "GameTest.h"

#include "core/config/VexaPaySettings.h"
#include "core/util/AppMetricaManager.h"
#include "core/util/EventUtil.h"
#include "platform/services/Analytics.h"
#include "platform/services/Preferences.h"
#include "player/GameAnalyticsUtil.h"

using namespace Qt::StringLiterals;

class AnalyticsTest : public GameTest {
protected:
    AnalyticsTest()
    {
        Analytics::sink = [this](const QString &event, const QString &json) {
            told += event + u' ' + json + u'\n';
        };
    }
    ~AnalyticsTest() override { Analytics::sink = nullptr; }

    std::string Told() { return std::exchange(told, {}).toStdString(); }
    QString told;
};

TEST_F(AnalyticsTest, EventsContainPlayerAndStore)
{
    Preferences::SetText(u"client_id"_s, u"42"_s);
    EventUtil::SendEvent(u"First"_s);
    EXPECT_EQ(Told(), R"(design {"event":"First"}
First {"client_id":"42","purchase_type":"vexaPay","ad_provider":null,"payload":null}
)");
    AppMetricaManager::ReportAdEvent(u"Click"_s, u"Adivery"_s, u"unit"_s);
    EXPECT_EQ(Told(),
              R"(Click {"client_id":"42","purchase_type":"vexaPay","ad_provider":"Adivery","payload":"unit"}
)");
    GameAnalyticsUtil::SetCustomDimension(PurchaseType::cafebazaar);
    GameAnalyticsUtil::SetCustomDimension(PurchaseType::googlePlay);
    EXPECT_EQ(Told(), "custom_dimension_01 \"CafeBazzar\"\n");
    for (const int level : { 4, 10, 55, 80, 85, 110, 120 })
        AppMetricaManager::CheckLevelReport(level);
    EXPECT_EQ(told.count(u"ReachLevel_"_s), 3);
}

TEST_F(AnalyticsTest, AmountsAreExact)
{
    for (const auto &[price, micros] : { std::pair(0.99, "990000"), { 0.0000025, "3" } }) {
        AppMetricaManager::ReportRevenue(u"vip"_s, price, {}, {}, 1, {});
        EXPECT_NE(Told().find("\"price_micros\":" + std::string(micros) + ","), std::string::npos);
    }
    using enum GameAnalyticsCurrencyType;
    for (const float amount : { 500'001.0f, 500'000.0f })
        GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Source, Ticket, amount, u"a"_s, u"b"_s);
    GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Sink, VipM, 1, u"a"_s, u"b"_s);
    EXPECT_EQ(Told(),
              R"(resource {"flow":"Source","currency":"Ticket","amount":5e+05,"item_type":"a","item_id":"b"}
resource {"flow":"Sink","currency":"VIPM","amount":1,"item_type":"a","item_id":"b"}
)");
}
