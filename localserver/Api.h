#pragma once

#include "Accounts.h"
#include "Envelope.h"

// The operations of the API, by the names of assets/config/VexaServicesSetting.json.
class Api {
public:
    explicit Api(Accounts &accounts);

    // An operation that isn't built here is answered with a success that says nothing.
    ApiAnswer Answer(const QString &operation, const ApiQuestion &question);

private:
    using Open = ApiAnswer (Api::*)(const ApiQuestion &question);
    using Personal = ApiAnswer (Api::*)(const ApiQuestion &question, Account &account);

    ApiAnswer Register(const ApiQuestion &question);
    ApiAnswer Config(const ApiQuestion &question);
    ApiAnswer Time(const ApiQuestion &question);

    ApiAnswer Login(const ApiQuestion &question, Account &account);
    ApiAnswer Profile(const ApiQuestion &question, Account &account);
    ApiAnswer SetProfile(const ApiQuestion &question, Account &account);
    ApiAnswer Vip(const ApiQuestion &question, Account &account);
    ApiAnswer Verification(const ApiQuestion &question, Account &account);
    ApiAnswer BanAccount(const ApiQuestion &question, Account &account);
    ApiAnswer DeleteAccount(const ApiQuestion &question, Account &account);

    Accounts &accounts;
    QString productToken;
    std::map<QString, Open> open;         // asked with the product token
    std::map<QString, Personal> personal; // asked with the player's
};
