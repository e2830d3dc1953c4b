#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Label;

// Covers the screen while the game waits for a server. Whoever opens it closes it on every way out: see
// LoadingPage.
class LoadingPanelHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Label, loadingPanelTextFa)
    SCENE_REF(Label, loadingPanelTextEn)

public:
    static inline Ref<LoadingPanelHelper> instance;
    using SceneObject::SceneObject;

    // Blank texts leave those of the last time.
    void OpenLoadingPage(const QString &englishText, const QString &faText);
    void CloseLoadingPage() { SetActive(false); }

protected:
    void Created() override { instance = this; }
};

// Shows the page as long as it lives, or as a callback holds it.
class LoadingPage {
public:
    LoadingPage(const QString &englishText, const QString &faText)
    {
        LoadingPanelHelper::instance->OpenLoadingPage(englishText, faText);
    }
    LoadingPage(const LoadingPage &) = delete;
    ~LoadingPage()
    {
        if (LoadingPanelHelper::instance)
            LoadingPanelHelper::instance->CloseLoadingPage();
    }
};
