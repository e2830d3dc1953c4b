#include "TrustedRoots.h"

#include <QSslCertificate>
#include <QSslConfiguration>

namespace VNRPlexoConnection {

void TrustRoot(const QByteArray &pem)
{
    static const QList<QSslCertificate> systemRoots = QSslConfiguration::systemCaCertificates();
    QSslConfiguration settings = QSslConfiguration::defaultConfiguration();
    settings.setCaCertificates(systemRoots + QSslCertificate::fromData(pem));
    QSslConfiguration::setDefaultConfiguration(settings);
}

}
