#include "Operations.h"

#include "Accounts.h"
#include "Configuration.h"
#include "platform/ValueOr.h"

#include <QDebug>

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

struct Known {
    Caller caller;
    Operations::Job job;
};

std::map<QString, Known> &All()
{
    static std::map<QString, Known> all;
    return all;
}

const Known &Find(const QString &operation, const Request &request)
{
    for (const QString &part :
         { u"?action="_s + request.Text(u"action"_s), u"?type="_s + request.Text(u"type"_s), QString() }) {
        const auto found = All().find(operation + part);
        if (found != All().end())
            return found->second;
    }
    qInfo().noquote() << u"refused, because it isn't implemented: "_s + operation;
    throw Refusal(501, u"not built"_s);
}

}

Refusal::operator Response() const
{
    Response answer(QString::fromUtf8(what()));
    answer.status = status;
    answer.envelope.response_type = u"error"_s;
    return answer;
}

QString Request::Text(const QString &name) const
{
    return ValueOr(values, name);
}

int Request::Number(const QString &name) const
{
    bool isNumber = false;
    const int number = Text(name).toInt(&isNumber);
    if (!isNumber)
        throw Refusal(400, name + u" is no number"_s);
    return number;
}

bool Request::Flag(const QString &name) const
{
    return Text(name) == u"true"_s || Text(name) == u"1"_s;
}

int Request::Offset(const QString &name, int pageSize) const
{
    constexpr int LastPage = 100'000;
    return values.contains(name) ? std::clamp(Number(name), 0, LastPage) * pageSize : 0;
}

Operations::Operations(Caller caller, const std::vector<std::pair<const char *, Job>> &jobs)
{
    for (const auto &[name, job] : jobs) {
        if (!All().try_emplace(QLatin1StringView(name), caller, job).second)
            qFatal("two features register the operation %s", name);
    }
}

Response Operations::Do(const QString &operation, Request request)
{
    static const QString productToken = Configuration::ProductToken();
    const auto &[caller, job] = Find(operation, request);
    if (caller == Caller::Game) {
        if (request.token != productToken)
            throw Refusal(401, u"wrong product token"_s);
        return job(request);
    }
    const auto account = Accounts::WithToken(request.token);
    if (!account) {
        if (Accounts::HasMoved(request.token))
            return Refusal(401, u"account_moved"_s);
        Accounts::ExpectLogin(request.token);
        return Refusal(401, u"token_expired"_s);
    }
    if (account->IsBanned())
        throw account->WhyBanned();
    if (caller == Caller::Administrator && !account->administrator)
        throw Refusal(403, u"only for administrators"_s);
    request.player = account->id;
    if (!request.address.isEmpty())
        Accounts::UpdateAddress(request.token, request.address);
    return job(request);
}
