#pragma once

#include <QByteArray>

namespace VNRPlexoConnection {

// Trusts, besides the roots of the system, the certificate with which a server of one's own signs. It counts
// for the links that are opened from then on.
void TrustRoot(const QByteArray &pem);

}
