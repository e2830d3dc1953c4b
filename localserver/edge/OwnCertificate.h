#pragma once

#include <QSslConfiguration>

// A certificate for 127.0.0.1 with a root of its own, made anew for each server: no key is ever stored.
struct OwnCertificate {
    OwnCertificate();

    QByteArray Root; // in PEM, for clients to trust
    QSslConfiguration Settings;
};
