#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class FetchedList;
class LazyScreen;
class Picture;
struct OnlineGameModeInfo;

// A map for duels within the clan.
class PrivateDuelItem : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Picture, mapIcon)
    SCENE_VALUE(QString, nameEn, "")
    SCENE_VALUE(QString, nameFa, "")

public:
    using SceneObject::SceneObject;

    void Init(const std::shared_ptr<OnlineGameModeInfo> &map);
    Q_INVOKABLE void OnClickStartBtn();

private:
    std::shared_ptr<OnlineGameModeInfo> info;
};

// The private duels, which are played between the seasons of the clan wars.
class PrivateDuelHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, page)
    SCENE_REF(FetchedList, duels) // set by the page

public:
    static inline Ref<PrivateDuelHelper> Instance;
    using SceneObject::SceneObject;

    Q_INVOKABLE void Open();
    void StartDuel(const std::shared_ptr<OnlineGameModeInfo> &map);

protected:
    void Created() override { Instance = this; }

private:
    void EnterDuel(const std::shared_ptr<OnlineGameModeInfo> &map);
};
