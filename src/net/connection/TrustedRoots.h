#pragma once

#include <QByteArray>

namespace VNRPlexoConnection {

// Trusts this root certificate in addition to those of the system, for connections opened from now on.
void TrustRoot(const QByteArray &pem);

}
