#include "ServiceSettings.h"

#include "net/connection/TrustedRoots.h"

#include <QFile>

using namespace Qt::StringLiterals;

void ServiceSettings::Fields(FieldList &list)
{
    list("appToken", appToken)("appVersion", appVersion)("useLoadBalancer", useLoadBalancer);
    list("useEncryption", useEncryption)("loadBalancerAddress", loadBalancerAddress);
    list("serverAddress", serverAddress)("serverPort", serverPort)("protocol", protocol);
    list("logType", logType)("enableTest", enableTest)("testServerAddress", testServerAddress);
    list("testServerPort", testServerPort)("testProtocol", testProtocol)("trustedRoot", trustedRoot);
}

// If the file is missing, the token stays empty, and no session can be created.
ServiceSettings ServiceSettings::Read(const QString &clientName)
{
    ServiceSettings settings;
    QFile file(u":/assets/config/%1Settings.json"_s.arg(clientName));
    if (file.open(QIODevice::ReadOnly))
        settings = FromJson<ServiceSettings>(QString::fromUtf8(file.readAll()));
    settings.trustedRoot = qEnvironmentVariable("TAVIREL_ROOT", settings.trustedRoot);
    return settings;
}

void ServiceSettings::Trust() const
{
    QFile root(trustedRoot);
    if (!trustedRoot.isEmpty() && root.open(QIODevice::ReadOnly))
        VNRPlexoConnection::TrustRoot(root.readAll());
}

ServerAddress ServiceSettings::OwnServer() const
{
    return enableTest ? ServerAddress{ testServerAddress, testServerPort, testProtocol }
                      : ServerAddress{ serverAddress, serverPort, protocol };
}
