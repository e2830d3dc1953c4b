#pragma once

#include <QString>

#include <optional>

// What the player thinks of comments. It is kept on this device, so that his marks show without a question to
// the server.
class CommentLikes {
public:
    struct Mark {
        bool like = false;
        bool dislike = false;
    };

    explicit CommentLikes(const QString &preference) : preference(preference) {}

    // `owner` is what the comment is about. Nothing when the marks can't be read; then none is changed
    // either.
    std::optional<Mark> GetComment(int owner, int comment) const;
    void SaveLikeComment(int owner, int comment, Mark mark) const;
    void RemoveLikeComment(int owner, int comment) const;

private:
    const QString preference;
};
