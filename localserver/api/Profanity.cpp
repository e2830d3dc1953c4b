#include "Profanity.h"

#include "localserver/Configuration.h"
#include "localserver/Operations.h"

#include <QRegularExpression>
#include <QStringList>

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

// Whole words only, because some harmless words contain a rude one.
const QRegularExpression &Rude()
{
    static const QRegularExpression rude = [] {
        QStringList words;
        for (const auto &word : Configuration::Table(u"rude_words"_s))
            words.append(QRegularExpression::escape(QString::fromStdString(word)));
        return QRegularExpression(uR"((?<!\p{L})(%1)(?!\p{L}))"_s.arg(words.join(u'|')),
                                  QRegularExpression::CaseInsensitiveOption |
                                      QRegularExpression::UseUnicodePropertiesOption);
    }();
    return rude;
}

Response Check(const Request &request)
{
    return nlohmann::json{ { "is_profanity", IsProfane(request.Text(u"text"_s)) } };
}

const Operations operations(Caller::Player, { { "check_profanity", Check } });

}

bool Server::IsProfane(const QString &text)
{
    return Rude().match(text).hasMatch();
}

QString Server::Censored(const QString &text, const QString &instead)
{
    return QString(text).replace(Rude(), instead);
}
