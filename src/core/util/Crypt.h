#pragma once

#include <QByteArray>
#include <QString>

// Texts as AES bytes and back (ECB). The key's characters are its bytes: 16, 24 or 32 of them.
class Crypt {
public:
    static QString GenerateKey(); // 16 random digits
    static QString GenerateKey(const QString &proposedKey, QChar padChar);

    // Both throw std::invalid_argument for a key or data of another length. Zeros at a text's end get lost.
    static QByteArray Encrypt(const QString &data, const QString &secret);
    static QString Decrypt(const QByteArray &data, const QString &secret);

    static void Pad(QByteArray &data); // with zeros to whole blocks
    static void Unpad(QByteArray &data);
};
