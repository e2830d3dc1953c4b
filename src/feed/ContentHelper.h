#pragma once

#include "FeedRecords.h"
#include "platform/ui/Button.h"

class RawImageHelper;

// A video or a news item in a strip. A tap opens it.
class ContentHelper : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(RawImageHelper, image)
    SCENE_VALUE(QString, titleEn, "")
    SCENE_VALUE(QString, titleFa, "")
    SCENE_VALUE(QString, viewers, "")
    SCENE_VALUE(QString, likes, "")
    SCENE_VALUE(QString, comments, "")

public:
    using Button::Button;

    void Init(const VexaCinemaContent &content);
    void OnClick();

    // Opens an item of any type. SendSeen counts the view.
    static void Open(const VexaCinemaContent &content);
    static Task SendSeen(int contentId, std::function<void()> onDone);

protected:
    void Created() override;

private:
    static void OnVideoFinished(int id);

    VexaCinemaContent _vexaCinemaContent;
};
