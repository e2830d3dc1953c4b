#pragma once

#include "server/api/Post.h"

#include <QStringList>

// What the player has paid for or won, and the server hands out: days of VIP, a badge. Each claim is kept
// until the server has answered it, over any number of starts, and is worked on once.
class OwedClaims {
public:
    // Asks the server for one. It knows by the key what it has given already.
    using Ask = void (*)(const QStringList &claim, const QString &key, const Post::Callback &onDone,
                         const Post::Callback &onError);
    // What follows when the server says no, and when it says yes, in whichever start of the game. Once,
    // though it may be asked twice.
    using Answered = void (*)(const QStringList &claim);

    OwedClaims(const char *name, Ask ask, Answered refused = nullptr, Answered given = nullptr)
        : name(name), ask(ask), refused(refused), given(given)
    {
    }

    void Add(const QStringList &claim, const Post::Callback &onDone = nullptr,
             const Post::Callback &onError = nullptr) const;
    void AddLast(const QStringList &claim) const; // asks for it after all that are still open
    // Whether a failure is the server's last word. Else the claim is kept.
    static bool IsAnswer(const Post::Respond &why);
    bool IsEmpty() const { return Kept().empty(); }
    void AskAgain(const std::function<void()> &onEnd) const; // with a new start, one by one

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
