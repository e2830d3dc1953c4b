#include "ServiceSettings.h"

#include <QFile>

using namespace Qt::StringLiterals;

void ServiceSettings::Fields(FieldList &list)
{
    list("appToken", appToken)("appVersion", appVersion)("useLoadBalancer", useLoadBalancer);
    list("useEncryption", useEncryption)("loadBalancerAddress", loadBalancerAddress);
    list("serverAddress", serverAddress)("serverPort", serverPort)("protocol", protocol);
    list("logType", logType)("enableTest", enableTest)("testServerAddress", testServerAddress);
    list("testServerPort", testServerPort)("testProtocol", testProtocol);
}

// Without the file there is no token, which no session accepts.
ServiceSettings ServiceSettings::Read(const QString &clientName)
{
    QFile file(u":/assets/config/%1Settings.json"_s.arg(clientName));
    return file.open(QIODevice::ReadOnly) ? FromJson<ServiceSettings>(QString::fromUtf8(file.readAll()))
                                          : ServiceSettings();
}

ServerAddress ServiceSettings::OwnServer() const
{
    return enableTest ? ServerAddress{ testServerAddress, testServerPort, testProtocol }
                      : ServerAddress{ serverAddress, serverPort, protocol };
}
