#include "OwnCertificate.h"

#include "EdgeLink.h"
#include "StoredSecret.h"

#include <QSslCertificate>
#include <QSslKey>

#include <openssl/evp.h>
#include <openssl/pem.h>
#include <openssl/rand.h>
#include <openssl/x509v3.h>

#include <memory>

namespace {

template <auto Free>
struct Freed {
    template <class T>
    void operator()(T *object) const
    {
        Free(object);
    }
};

using Key = std::unique_ptr<EVP_PKEY, Freed<EVP_PKEY_free>>;
using Certificate = std::unique_ptr<X509, Freed<X509_free>>;
using Memory = std::unique_ptr<BIO, Freed<BIO_free_all>>;

struct Signer {
    X509 *certificate;
    EVP_PKEY *key;
};

void AddExtension(X509 *certificate, X509 *issuer, int kind, const char *value)
{
    X509V3_CTX context;
    X509V3_set_ctx(&context, issuer, certificate, nullptr, nullptr, 0);
    const std::unique_ptr<X509_EXTENSION, Freed<X509_EXTENSION_free>> extension(
        X509V3_EXT_conf_nid(nullptr, &context, kind, value));
    X509_add_ext(certificate, extension.get(), -1);
}

// Self-signed without a signer.
Certificate Sign(EVP_PKEY *key, const char *name, int extension, const char *value, Signer signer = {})
{
    Certificate certificate(X509_new());
    X509_set_version(certificate.get(), 2);
    quint32 number = 0;
    RAND_bytes(reinterpret_cast<unsigned char *>(&number), sizeof(number));
    ASN1_INTEGER_set(X509_get_serialNumber(certificate.get()), (number >> 1) + 1);
    // Valid at any date, because the machine's clock may be wrong.
    ASN1_TIME_set_string_X509(X509_getm_notBefore(certificate.get()), "19700101000000Z");
    ASN1_TIME_set_string_X509(X509_getm_notAfter(certificate.get()), "99991231235959Z");
    X509_set_pubkey(certificate.get(), key);
    X509_NAME_add_entry_by_txt(X509_get_subject_name(certificate.get()), "CN", MBSTRING_ASC,
                               reinterpret_cast<const unsigned char *>(name), -1, -1, 0);
    X509 *issuer = signer.certificate ? signer.certificate : certificate.get();
    X509_set_issuer_name(certificate.get(), X509_get_subject_name(issuer));
    AddExtension(certificate.get(), issuer, extension, value);
    X509_sign(certificate.get(), signer.key ? signer.key : key, EVP_sha256());
    return certificate;
}

template <class Write>
QByteArray Pem(Write write)
{
    const Memory memory(BIO_new(BIO_s_mem()));
    write(memory.get());
    char *text = nullptr;
    const long size = BIO_get_mem_data(memory.get(), &text);
    return QByteArray(text, size);
}

QByteArray Pem(X509 *certificate)
{
    return Pem([=](BIO *memory) { PEM_write_bio_X509(memory, certificate); });
}

}

QByteArray OwnCertificate::Make()
{
    const Key rootKey(EVP_EC_gen("P-256"));
    const Key key(EVP_EC_gen("P-256"));
    const Certificate root = Sign(rootKey.get(), "This machine", NID_basic_constraints, "critical,CA:TRUE");
    const QByteArray place = EdgeAddress.toString().toLatin1();
    // Also valid on this machine alone, so that playing without the others doesn't replace their root.
    const Certificate own = Sign(key.get(), place, NID_subject_alt_name, "IP:127.0.0.1,IP:" + place,
                                 { root.get(), rootKey.get() });
    const QByteArray keyText = Pem([&](BIO *memory) {
        PEM_write_bio_PrivateKey(memory, key.get(), nullptr, nullptr, 0, nullptr, nullptr);
    });
    return keyText + Pem(own.get()) + Pem(root.get());
}

// Complete, for the same address, and valid for some time to come: earlier versions made certificates for
// only a year.
bool OwnCertificate::Fits(const QByteArray &pem)
{
    const auto chain = QSslCertificate::fromData(pem);
    const QDateTime now = QDateTime::currentDateTime();
    return chain.size() == 2 && !QSslKey(pem, QSsl::Ec).isNull() &&
           chain[0].subjectAlternativeNames().contains(QSsl::IpAddressEntry, EdgeAddress.toString()) &&
           chain[0].effectiveDate() <= now && chain[0].expiryDate() > now.addDays(30);
}

OwnCertificate::OwnCertificate(const QByteArray &pem)
{
    const auto chain = QSslCertificate::fromData(pem);
    Root = chain.at(1).toPem();
    Settings = QSslConfiguration::defaultConfiguration();
    Settings.setLocalCertificate(chain.at(0));
    Settings.setPrivateKey(QSslKey(pem, QSsl::Ec));
    Settings.setPeerVerifyMode(QSslSocket::VerifyNone); // clients have no certificates
}

const OwnCertificate &OwnCertificate::Mine()
{
    static const OwnCertificate mine(StoredSecret(QStringLiteral("certificate.pem"), Fits, Make));
    return mine;
}
