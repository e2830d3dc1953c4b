#include "PendingClaims.h"

#include "platform/services/Preferences.h"
#include "server/api/Ask.h"

#include <QUuid>

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr qsizetype MaxParts = 10;

// A claim's key and its parts. Those that a damaged one lacks are empty: the server refuses it.
QStringList PartsOf(const QString &kept)
{
    QStringList parts = kept.split(u' ');
    parts.resize(std::max(parts.size(), MaxParts));
    return parts;
}

}

// The server may still grant a claim once the player has registered his phone number.
bool PendingClaims::IsAnswer(const Post::Respond &why)
{
    return Reply<QString>(why).IsRefused() && why.data != u"phone_number_missing";
}

QStringList PendingClaims::Kept() const
{
    return Preferences::Text(QString::fromLatin1(name)).split(u';', Qt::SkipEmptyParts);
}

void PendingClaims::Keep(const QStringList &claims) const
{
    Preferences::SetText(QString::fromLatin1(name), claims.join(u';'));
}

QString PendingClaims::KeepNew(const QStringList &claim) const
{
    const QString kept = QUuid::createUuid().toString(QUuid::Id128) + u' ' + claim.join(u' ');
    Keep(Kept() << kept);
    return kept;
}

void PendingClaims::Add(const QStringList &claim, const Post::Callback &onDone,
                        const Post::Callback &onError) const
{
    Send(KeepNew(claim), onDone, onError);
}

void PendingClaims::AddLast(const QStringList &claim) const
{
    KeepNew(claim);
    AskAgain([] {});
}

// Runs the job and removes the claim in the same frame, so that neither can happen without the other.
void PendingClaims::End(const QString &kept, Answered job) const
{
    if (!Kept().contains(kept))
        return;
    if (job)
        job(PartsOf(kept).sliced(1)); // throws while scenes change; the claim is then kept
    QStringList claims = Kept();
    claims.removeOne(kept);
    Keep(claims);
}

void PendingClaims::Send(const QString &kept, const Post::Callback &onDone,
                         const Post::Callback &onError) const
{
    QStringList claim = PartsOf(kept);
    const QString key = claim.takeFirst();
    ask(
        claim, key,
        [=, this](const Post::Respond &respond) {
            End(kept, given);
            if (onDone)
                onDone(respond);
        },
        [=, this](const Post::Respond &why) {
            if (IsAnswer(why))
                End(kept, refused);
            if (onError)
                onError(why);
        });
}

void PendingClaims::AskAgain(const std::function<void()> &onEnd) const
{
    SendAll(Kept(), onEnd);
}

void PendingClaims::SendAll(QStringList claims, const std::function<void()> &onEnd) const
{
    if (claims.empty())
        return onEnd();
    const QString first = claims.takeFirst();
    const auto next = [=, this](const Post::Respond &) { SendAll(claims, onEnd); };
    Send(first, next, next);
}
