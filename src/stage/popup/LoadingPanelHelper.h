#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Caption;

// Covers the screen while the game waits for a server. It must always be closed again, even after errors: use
// LoadingPage for that.
class LoadingPanelHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Caption, text)

public:
    static inline Ref<LoadingPanelHelper> instance;
    using SceneObject::SceneObject;

    void OpenLoadingPage(const Words &words = {}); // by default, keeps the last text
    void OpenLoadingPage(const QString &englishText, const QString &faText)
    {
        OpenLoadingPage({ englishText, faText });
    }
    void CloseLoadingPage() { SetActive(false); }

protected:
    void Created() override { instance = this; }
};

// Shows the page during its lifetime. Callbacks can capture it.
class LoadingPage {
public:
    LoadingPage() { LoadingPanelHelper::instance->OpenLoadingPage(); }
    LoadingPage(const LoadingPage &) = delete;
    ~LoadingPage()
    {
        if (LoadingPanelHelper::instance)
            LoadingPanelHelper::instance->CloseLoadingPage();
    }
};
