#pragma once

#include "platform/records/Record.h"

// The form of every answer of the API. What an operation has to tell stands in `data`, often as JSON of its
// own.
struct Envelope {
    QString data = "";
    QString redirect_uri = "";
    QString response_type = "";
    QString scope = "";
    QString token = "";
    QString jwt = "";

    void Fields(FieldList &list)
    {
        list("data", data)("redirect_uri", redirect_uri)("response_type", response_type)("scope", scope);
        list("token", token)("jwt", jwt);
    }
};

// What an operation of the API is asked, and what it says.
struct ApiQuestion {
    QString token;                     // who asks
    std::map<QString, QString> values; // of the query and the body
    QString Value(const QString &name) const
    {
        const auto found = values.find(name);
        return found == values.end() ? QString() : found->second;
    }
};

struct ApiAnswer {
    int status = 200;
    Envelope envelope;
};
