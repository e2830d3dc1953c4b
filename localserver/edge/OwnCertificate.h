#pragma once

#include <QSslConfiguration>

// A certificate for EdgeAddress with a root of its own, whose key is never stored.
struct OwnCertificate {
    OwnCertificate() : OwnCertificate(Make()) {}
    static const OwnCertificate &Mine(); // of all servers of this program; it is kept in EdgeFolder

    QByteArray Root; // in PEM, for clients to trust
    QSslConfiguration Settings;

private:
    explicit OwnCertificate(const QByteArray &pem); // the key, the certificate, its root
    static QByteArray Make();
    static bool Fits(const QByteArray &pem);
};
