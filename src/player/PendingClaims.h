#pragma once

#include "server/api/Post.h"

#include <QStringList>

// Claims to what the player has paid for or won and the server grants, such as days of VIP. Each is stored
// until the server has answered it, across restarts, and is granted once.
class PendingClaims {
public:
    // Sends a claim to the server, which uses the key to recognise repeated requests.
    using Ask = void (*)(const QStringList &claim, const QString &key, const Post::Callback &onDone,
                         const Post::Callback &onError);
    // Called once when the server refuses or grants a claim, possibly after a restart.
    using Answered = void (*)(const QStringList &claim);

    PendingClaims(const char *name, Ask ask, Answered refused = nullptr, Answered given = nullptr)
        : name(name), ask(ask), refused(refused), given(given)
    {
    }

    void Add(const QStringList &claim, const Post::Callback &onDone = nullptr,
             const Post::Callback &onError = nullptr) const;
    void AddLast(const QStringList &claim) const; // sends it after all others
    // Whether the server has refused the claim for good. Otherwise it is kept.
    static bool IsAnswer(const Post::Respond &why);
    bool IsEmpty() const { return Kept().empty(); }
    void AskAgain(const std::function<void()> &onEnd) const; // at the next start, one by one

private:
    QStringList Kept() const;
    void Keep(const QStringList &claims) const;
    QString KeepNew(const QStringList &claim) const;
    void End(const QString &kept, Answered job) const;
    void Send(const QString &kept, const Post::Callback &onDone, const Post::Callback &onError) const;
    void SendAll(QStringList claims, const std::function<void()> &onEnd) const;

    const char *name;
    Ask ask;
    Answered refused, given;
};
