#include "RealTime.h"

#include "localserver/Configuration.h"
#include "localserver/Operations.h"
#include "localserver/Pages.h"
#include "localserver/Times.h"

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

Response Config(const Request &)
{
    return Configuration::App();
}

Response Time(const Request &)
{
    return DateText();
}

QHttpServerResponse Remote(const QHttpServerRequest &request)
{
    const QString host = Pages::HostOf(request);
    return { "application/json", Configuration::Remote(u"http://"_s + host, RealTime::AddressOfRooms(host),
                                                       RealTime::AddressOfVoices(host)) };
}

const Operations operations(Caller::Game, { { "getConfig", Config }, { "serverTime", Time } });
const Pages pages({ { "remoteConfiguration", "v1/client/get", Remote } });

}
