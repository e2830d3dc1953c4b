#pragma once

#include <QByteArray>
#include <QString>

// Encrypts texts with AES (ECB). The key is used as text: 16, 24 or 32 characters.
class Crypt {
public:
    static QString GenerateKey(); // 16 random digits
    static QString GenerateKey(const QString &proposedKey, QChar padChar);

    // Both throw std::invalid_argument for a key or data of an invalid length. Zeros at the end of a text are
    // lost.
    static QByteArray Encrypt(const QString &data, const QString &secret);
    static QString Decrypt(const QByteArray &data, const QString &secret);

    static void Pad(QByteArray &data); // fills up the last block with zeros
    static void Unpad(QByteArray &data);
};
