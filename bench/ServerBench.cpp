#include "localserver/Accounts.h"
#include "localserver/Database.h"
#include "localserver/Operations.h"

#include <QTemporaryDir>
#include <benchmark/benchmark.h>

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

// Answers one of a thousand players, each with a save of typical size.
void AnswerPlayer(benchmark::State &state, const char *operation, const std::map<QString, QString> &values)
{
    const QTemporaryDir folder;
    Database::Open(folder.filePath(u"server.sqlite"_s));
    QStringList tokens;
    Database::AllOrNothing([&] {
        for (int i = 0; i < 1000; ++i) {
            Account account = Accounts::Add(QString::number(i));
            account.save = QString(6000, u'x');
            Accounts::Save(account);
            tokens += Accounts::LogIn(account);
        }
    });
    for (qsizetype i = 0; auto _ : state) {
        const Request request{ .token = tokens.at(++i % tokens.size()), .values = values };
        Database::AllOrNothing([&] { Operations::Do(QLatin1StringView(operation), request); });
    }
    Database::Close();
}

BENCHMARK_CAPTURE(AnswerPlayer, Reads, "getUserProfile", {})->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(AnswerPlayer, Writes, "vip_action",
                  { { u"action"_s, u"set"_s }, { u"type"_s, u"1"_s }, { u"duration"_s, u"1"_s } })
    ->Unit(benchmark::kMicrosecond);

}
