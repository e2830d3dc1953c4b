#include "Operations.h"

#include "Accounts.h"
#include "Configuration.h"
#include "platform/ValueOr.h"

#include <QDebug>

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

struct Known {
    Asker asker;
    Operations::Job job;
};

std::map<QString, Known> &All()
{
    static std::map<QString, Known> all;
    return all;
}

const Known &Find(const QString &operation, const Question &question)
{
    for (const QString &part :
         { u"?action="_s + question.Text(u"action"_s), u"?type="_s + question.Text(u"type"_s), QString() }) {
        const auto found = All().find(operation + part);
        if (found != All().end())
            return found->second;
    }
    qInfo().noquote() << u"refused, because it isn't implemented: "_s + operation;
    throw Refusal(501, u"not built"_s);
}

}

Refusal::operator Answer() const
{
    Answer answer(QString::fromUtf8(what()));
    answer.status = status;
    answer.envelope.response_type = u"error"_s;
    return answer;
}

QString Question::Text(const QString &name) const
{
    return ValueOr(values, name);
}

int Question::Number(const QString &name) const
{
    bool isNumber = false;
    const int number = Text(name).toInt(&isNumber);
    if (!isNumber)
        throw Refusal(400, name + u" is no number"_s);
    return number;
}

bool Question::Flag(const QString &name) const
{
    return Text(name) == u"true"_s || Text(name) == u"1"_s;
}

int Question::Offset(const QString &name, int pageSize) const
{
    constexpr int LastPage = 100'000;
    return values.contains(name) ? std::clamp(Number(name), 0, LastPage) * pageSize : 0;
}

Operations::Operations(Asker asker, const std::vector<std::pair<const char *, Job>> &jobs)
{
    for (const auto &[name, job] : jobs) {
        if (!All().try_emplace(QLatin1StringView(name), asker, job).second)
            qFatal("two features register the operation %s", name);
    }
}

Answer Operations::Do(const QString &operation, Question question)
{
    static const QString productToken = Configuration::ProductToken();
    const auto &[asker, job] = Find(operation, question);
    if (asker == Asker::Game) {
        if (question.token != productToken)
            throw Refusal(401, u"wrong product token"_s);
        return job(question);
    }
    const auto account = Accounts::WithToken(question.token);
    if (!account) {
        if (Accounts::HasMoved(question.token))
            return Refusal(401, u"account_moved"_s);
        Accounts::ExpectAgain(question.token);
        return Refusal(401, u"token_expired"_s);
    }
    if (account->IsBanned())
        throw account->WhyBanned();
    if (asker == Asker::Administrator && !account->administrator)
        throw Refusal(403, u"only for administrators"_s);
    question.player = account->id;
    if (!question.address.isEmpty())
        Accounts::Meet(question.token, question.address);
    return job(question);
}
