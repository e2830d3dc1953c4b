#pragma once

#include <QSslConfiguration>

// A certificate for EdgeAddress, signed by a root of its own whose key is never stored.
struct OwnCertificate {
    OwnCertificate() : OwnCertificate(Make()) {}
    static const OwnCertificate &Mine(); // shared by all servers of this program, and stored in EdgeFolder

    QByteArray Root; // in PEM format, for clients to trust
    QSslConfiguration Settings;

private:
    explicit OwnCertificate(const QByteArray &pem); // the key, the certificate, its root
    static QByteArray Make();
    static bool Fits(const QByteArray &pem);
};
