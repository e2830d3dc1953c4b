#pragma once

#include "FeedRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class LazyScreen;
class LikeItem;
class RawImageHelper;
class ScrollView;

// A news item with its comments.
class CinemaNewsPanelUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    // --- parts of its page, set when it is created
    SCENE_REF(ScrollView, panelScroller)
    SCENE_REF(RawImageHelper, postImage)
    SCENE_REF(LikeItem, likeBtn)
    // --- shown by the page
    SCENE_VALUE(QString, titleEn, "")
    SCENE_VALUE(QString, titleFa, "")
    SCENE_VALUE(QString, descriptionEn, "")
    SCENE_VALUE(QString, descriptionFa, "")
    SCENE_VALUE(QString, views, "")
    SCENE_VALUE(QString, comments, "")

public:
    static inline Ref<CinemaNewsPanelUIHelper> instance;
    using SceneObject::SceneObject;

    void Open(int contentId) { StartTask(Fetch(contentId)); }
    Q_INVOKABLE void OnClickLike();
    Q_INVOKABLE void OnClickComment();

protected:
    void Created() override;

private:
    Task Fetch(int contentId);
    Task Like();
    void Init(const VexaCinemaNews &news);
    void ShowCounts();

    VexaCinemaNews _vexaCinemaNews;
};
