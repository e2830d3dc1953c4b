#include "GameTest.h"

#include "core/config/VexaPaySettings.h"
#include "platform/services/AppInfo.h"
#include "platform/services/NativeBridge.h"
#include "server/phone/AndroidServices.h"

using namespace Qt::StringLiterals;

using AndroidServicesTest = GameTest;

TEST_F(AndroidServicesTest, OpensThePagesOfTheRightStore)
{
    const QString plugin = u"com.vexa.gameservices.Bridge"_s, game = AppInfo::Identifier();
    QStringList calls;
    NativeBridge::Add(plugin, [&](const QString &operation, const QStringList &values) {
        calls.append(operation + u' ' + values.join(u' '));
        return u"a gift"_s;
    });
    AndroidServices &services = AndroidServices::Instance();
    services.OpenVotePage();
    EXPECT_EQ(services.GetPushGift(), QString());
    EXPECT_TRUE(calls.isEmpty()); // this isn't a phone

    AppInfo::platform = Platform::Android;
    MarketType &market = VexaPaySettings::Current().androidMarketConfig.mainMarket;
    const MarketType before = std::exchange(market, MarketType::Myket);
    services.OpenVotePage();
    market = MarketType::CafeBazaar;
    services.OpenDeveloperPage();
    EXPECT_EQ(services.GetPushGift(), u"a gift"_s);
    QImage picture(2, 2, QImage::Format_RGB32);
    picture.fill(Qt::red);
    services.Share(picture, u"Look!"_s);
    EXPECT_EQ(calls.first(3),
              (QStringList{ u"OpenIntent myket://comment?id="_s + game + u" edit"_s,
                            u"OpenIntent bazaar://collection?slug=by_author&aid=vexamoor view"_s,
                            u"GetGiftFromPush "_s }));
    EXPECT_EQ(QImage(calls.last().section(u' ', 2)).size(), picture.size());

    market = before;
    AppInfo::platform = Platform::Desktop;
    NativeBridge::Add(plugin, nullptr);
}
