#pragma once

#include <QSslConfiguration>

// A certificate for EdgeAddress with a root of its own, made anew for each server: no key is ever stored.
struct OwnCertificate {
    OwnCertificate();

    QByteArray Root; // in PEM, for clients to trust
    QSslConfiguration Settings;
};
