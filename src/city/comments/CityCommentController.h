#pragma once

#include "social/comments/CommentThread.h"

// The comments on a city. Its owner can close them, and delete single ones.
class CityCommentController : public CommentThread {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, isOpen, true)
    SCENE_VALUE(bool, isOwner, false)

public:
    static inline Ref<CityCommentController> instance;
    explicit CityCommentController(QQuickItem *parent = nullptr)
        : CommentThread(QStringLiteral("city_comment_like_history"), parent)
    {
    }

    void OpenCity(); // for the city that is shown
    Q_INVOKABLE void OnClickCommentsLockToggle() { StartTask(ToggleLock()); }
    bool CanRemove() const override;

protected:
    void Created() override { instance = this; }
    Ask<QString> Do(const QString &action, int comment, const QString &text, int page,
                    const QString &key) const override;
    Words WhyClosed(const QString &reason) override;

private:
    Task ToggleLock();
    void ShowLock(bool commentsEnabled);
    void CloseFor(const Words &reason); // why the player can't write; empty if he can
};
