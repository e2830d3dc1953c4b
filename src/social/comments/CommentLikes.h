#pragma once

#include <QString>

#include <optional>

// The player's likes and dislikes of comments, stored on the device, because the server only counts them.
class CommentLikes {
public:
    struct Mark {
        bool like = false;
        bool dislike = false;
    };

    explicit CommentLikes(const QString &preference) : preference(preference) {}

    // `owner` is the content or city with the comments. Returns nothing if the marks can't be read, and then
    // they can't be changed either.
    std::optional<Mark> GetComment(int owner, int comment) const;
    void SaveLikeComment(int owner, int comment, Mark mark) const;
    void RemoveLikeComment(int owner, int comment) const;

private:
    const QString preference;
};
