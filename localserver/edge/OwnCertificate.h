#pragma once

#include <QSslConfiguration>

// A certificate for EdgeAddress with a root of its own, made anew whenever the program starts: no key is ever
// stored.
struct OwnCertificate {
    OwnCertificate();
    static const OwnCertificate &Mine(); // of all servers of this program

    QByteArray Root; // in PEM, for clients to trust
    QSslConfiguration Settings;
};
