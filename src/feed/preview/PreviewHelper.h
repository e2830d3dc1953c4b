#pragma once

#include "feed/FeedRecords.h"
#include "platform/ui/Button.h"

class CinemaSnapScroll;
class RawImage;
class VideoController;

// A card of the carousel: a picture, or a muted video.
class PreviewHelper : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(RawImage, previewImage)
    SCENE_REF(VideoController, previewVideo)
    SCENE_VALUE(bool, loading, false)
    SCENE_VALUE(bool, missing, false) // can't be loaded
    SCENE_VALUE(QString, titleEn, "")
    SCENE_VALUE(QString, titleFa, "")
    SCENE_VALUE(bool, isLink, false)

public:
    using Button::Button;

    void Init(const VexaCinemaContent &content);

protected:
    void Created() override;
    void Enabled() override { GetData(); }
    void Disabled() override;

private:
    void GetData();
    Task Download(QString url);
    void OnClick();
    void Miss();

    VexaCinemaContent _preview;
    bool isPreparing = false; // also after loading
};

// The carousel at the top of the feed.
class PreviewModeHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_TEMPLATE(card)
    SCENE_TEMPLATE(adCard)
    SCENE_REF(SceneObject, previewHelperParent)
    SCENE_REF(CinemaSnapScroll, carousel)

public:
    using SceneObject::SceneObject;

    void Init(const VexaCinemaContentScroller &scroller);
};
