#pragma once

#include "core/records/ProfileRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class FetchedList;
class LazyScreen;
class ProfileStrip;
struct client_data;

// A player's latest souvenirs, on his profile.
class ProfileSouvenirsController : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(ProfileStrip, strip)
    SCENE_VALUE(bool, isPrivate, false)

public:
    static inline Ref<ProfileSouvenirsController> instance; // set when the first profile is opened
    using SceneObject::SceneObject;

    void LoadData(const client_data &player);
    Q_INVOKABLE void OnClickShowAllSouvenirs();

protected:
    void Created() override { instance = this; }

private:
    QString owner;
};

// A page of the list, with up to four souvenirs.
class ProfileAllSouvenirsCellView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(SceneObject, souvenirItems)
    SCENE_VALUE(int, page, 1)

public:
    using SceneObject::SceneObject;
    static constexpr size_t Slots = 4;

    void SetData(const std::vector<SouvenirClientData> &souvenirs, int index);
};

// All souvenirs that a player has received, fetched page by page.
class ProfileAllSouvenirsController : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    SCENE_REF(FetchedList, list)
    SCENE_VALUE(int, totalPage, 0)
    SCENE_TEMPLATE(latest) // the section of the profile

public:
    static inline Ref<ProfileAllSouvenirsController> instance;
    using SceneObject::SceneObject;

    void Open(const QString &player);
    void LoadData(const std::vector<SouvenirClientData> &souvenirs);
    void AddData(const std::vector<SouvenirClientData> &souvenirs);
    size_t Pages() const { return pages.size(); }

protected:
    void Created() override { instance = this; }
    void Started() override;

private:
    Task FetchFirst();
    Task FetchNext();
    void Show(bool anew);

    QString owner;
    std::vector<std::vector<SouvenirClientData>> pages;
    int requestPageNumber = 0; // the next one
    TaskHandle goingOn;        // fetches it
    bool isSouvenirDataEnded = false;
    Ref<FetchedList> listened; // whose ListEnded signal is connected
};
