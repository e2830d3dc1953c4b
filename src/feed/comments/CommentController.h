#pragma once

#include "social/comments/CommentThread.h"

// The comments on a news item.
class CommentController : public CommentThread {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<CommentController> instance;
    explicit CommentController(QQuickItem *parent = nullptr)
        : CommentThread(QStringLiteral("comment_like_history"), parent)
    {
    }

protected:
    void Created() override { instance = this; }
    Ask<QString> Do(const QString &action, int comment, const QString &text, int page,
                    const QString &key) const override;
    QString FirstPage() const override { return QStringLiteral("get_news"); } // also returns the item
    void Sent() override;
};
