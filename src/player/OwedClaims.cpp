#include "OwedClaims.h"

#include "platform/services/Preferences.h"
#include "server/api/Ask.h"

#include <QUuid>

using namespace Qt::StringLiterals;

// Whoever has yet to register his telephone may have it later.
bool OwedClaims::IsAnswer(const Post::Respond &why)
{
    return Reply<QString>(why).IsRefused() && why.data != u"phone_number_missing";
}

QStringList OwedClaims::Kept() const
{
    return Preferences::Text(QString::fromLatin1(name)).split(u';', Qt::SkipEmptyParts);
}

void OwedClaims::Keep(const QStringList &claims) const
{
    Preferences::SetText(QString::fromLatin1(name), claims.join(u';'));
}

QString OwedClaims::KeepNew(const QStringList &claim) const
{
    const QString kept = QUuid::createUuid().toString(QUuid::Id128) + u' ' + claim.join(u' ');
    Keep(Kept() << kept);
    return kept;
}

void OwedClaims::Add(const QStringList &claim, const Post::Callback &onDone,
                     const Post::Callback &onError) const
{
    Send(KeepNew(claim), onDone, onError);
}

void OwedClaims::AddLast(const QStringList &claim) const
{
    KeepNew(claim);
    AskAgain([] {});
}

void OwedClaims::Send(const QString &kept, const Post::Callback &onDone, const Post::Callback &onError) const
{
    const auto forget = [this, kept] {
        QStringList claims = Kept();
        claims.removeOne(kept);
        Keep(claims);
    };
    QStringList claim = kept.split(u' ');
    const QString key = claim.takeFirst();
    ask(
        claim, key,
        [=](const Post::Respond &respond) {
            forget();
            if (onDone)
                onDone(respond);
        },
        [=, this](const Post::Respond &why) {
            if (IsAnswer(why) && Kept().contains(kept)) {
                if (refused)
                    refused(claim); // throws between two scenes: then the next one hears it
                forget();
            }
            if (onError)
                onError(why);
        });
}

void OwedClaims::AskAgain(const std::function<void()> &onEnd) const
{
    SendAll(Kept(), onEnd);
}

void OwedClaims::SendAll(QStringList claims, const std::function<void()> &onEnd) const
{
    if (claims.empty())
        return onEnd();
    const QString first = claims.takeFirst();
    const auto next = [=, this](const Post::Respond &) { SendAll(claims, onEnd); };
    Send(first, next, next);
}
