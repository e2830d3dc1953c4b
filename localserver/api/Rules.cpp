#include "localserver/Configuration.h"
#include "localserver/Operations.h"
#include "localserver/Pages.h"

#include <QUrlQuery>

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

QStringList Paragraphs(const char *text)
{
    static const nlohmann::json texts = Configuration::Table(u"rules"_s);
    QStringList paragraphs;
    for (const nlohmann::json &paragraph : texts.at(text))
        paragraphs += QString::fromStdString(paragraph);
    return paragraphs;
}

QString InBoth(const char *farsi, const char *english)
{
    return (Paragraphs(farsi) + Paragraphs(english)).join(u"\n\n"_s);
}

Response OfGame(const Request &)
{
    return InBoth("fa", "en");
}

Response OfTalk(const Request &)
{
    return InBoth("talk_fa", "talk_en");
}

Response OfClans(const Request &)
{
    return InBoth("clans_fa", "clans_en");
}

// The game's rules as a web page.
QHttpServerResponse Page(const QHttpServerRequest &request)
{
    const bool english = request.query().queryItemValue(u"lang"_s) == u"en"_s;
    QString page =
        u"<!doctype html><meta charset=utf-8><meta name=viewport content='width=device-width'>"
        "<title>%1</title><body dir=%2 style='font:1.2em/1.7 sans-serif;max-width:40em;"
        "margin:auto;padding:1em;background:#fff9ea;color:#0b3132'><h1>%1</h1>"_s.arg(
            english ? u"The rules of the game"_s : u"قوانین بازی"_s, english ? u"ltr"_s : u"rtl"_s);
    for (const QString &paragraph : Paragraphs(english ? "en" : "fa"))
        page += u"<p>"_s + paragraph.toHtmlEscaped();
    return { "text/html; charset=utf-8", page.toUtf8() };
}

const Operations operations(Caller::Game, { { "game_rules", OfGame },
                                            { "just_talk_rules", OfTalk },
                                            { "clan_rules", OfClans } });
const Pages pages({ { "rules", "social/game_rule", Page } });

}
