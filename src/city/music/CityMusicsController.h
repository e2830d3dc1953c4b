#pragma once

#include "MusicManager.h"
#include "platform/ui/VirtualList.h"

class Clips;
class FetchedList;
class LazyScreen;
class ProfileStrip;
class RawImageHelper;

NAMED_ENUM(MusicSortType, int, Normal, SortByPreviewListenCount, SortByPurchaseCount)

// A category above the list of tunes.
class CityMusicCategoriesCellViewRow : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, place, 0) // index of the category
    SCENE_VALUE(QString, en, "")
    SCENE_VALUE(QString, fa, "")
    SCENE_REF(RawImageHelper, image) // its cover
    SCENE_VALUE(QString, listens, "")
    SCENE_VALUE(QString, purchases, "")
    SCENE_VALUE(bool, fresh, false) // contains new tunes

public:
    using SceneObject::SceneObject;

    void SetData(const MusicCategory &category);
};

// A tune in the list, which can be previewed, bought and selected.
class CityMusicsCellViewRow : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, tune, -1)
    SCENE_VALUE(QString, en, "")
    SCENE_VALUE(QString, fa, "")
    SCENE_VALUE(QString, byEn, "")
    SCENE_VALUE(QString, byFa, "")
    SCENE_REF(RawImageHelper, image) // its cover
    SCENE_VALUE(QString, price, "")
    SCENE_VALUE(QString, currency, "")
    SCENE_VALUE(bool, fromSupport, false) // paid from the donation purse
    SCENE_VALUE(QString, listens, "")
    SCENE_VALUE(QString, purchases, "")
    SCENE_VALUE(bool, owned, false)
    SCENE_VALUE(bool, chosen, false)
    SCENE_VALUE(bool, playing, false) // as a preview
    SCENE_VALUE(bool, fresh, false)

public:
    using SceneObject::SceneObject;

    void SetData(const Music &music);
};

// Lets the owner of a city choose its music.
class CityMusicsController : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    SCENE_REF(FetchedList, list)
    SCENE_REF(ProfileStrip, categories)
    SCENE_VALUE(int, category, 0)
    SCENE_VALUE(QString, sortEn, "")
    SCENE_VALUE(QString, sortFa, "")
    // --- the city's current tune
    SCENE_VALUE(QString, playingEn, "")
    SCENE_VALUE(QString, playingFa, "")
    SCENE_VALUE(QString, playingByEn, "")
    SCENE_VALUE(QString, playingByFa, "")
    SCENE_VALUE(float, heard, 0) // progress, from 0 to 1
    SCENE_OPTIONAL(Clips, playingBlock)
    SCENE_OPTIONAL(RawImageHelper, playingCover)

public:
    static inline Ref<CityMusicsController> instance;
    using SceneObject::SceneObject;

    Q_INVOKABLE void OnClickOpenMusicShop() { StartTask(Open()); }
    Q_INVOKABLE void SelectMusicCategory(int index);
    Q_INVOKABLE void OnClickSortMusics();
    Q_INVOKABLE void OnClickSelectMusic(int id);
    Q_INVOKABLE void OnClickBuyMusic(int id);
    Q_INVOKABLE void OnclickPlayPreview(int id);
    Q_INVOKABLE void OnclickStopPreview();
    Q_INVOKABLE void OnClickDeselectMusic() { StartTask(Choose(-1)); }
    void ShowCategories(); // if the panel is open
    void SetupPlayingMusic();
    Q_INVOKABLE void ShowMusicInfo();                                          // or hides it
    void ReloadMusicsController(VirtualList::Place place = VirtualList::Kept); // if the panel is open

protected:
    void Created() override { instance = this; }

private:
    Task Open();
    Task Choose(int id);
    Task ChooseBought(int id);
    Task CountListen(int id);
    Task CountAtServer(QString what, int id);
    void ShowTunes();
    void LookAt(int id);
    bool TryBuyThisMusic(const Music &music);

    std::vector<QString> shownCategories;
    std::vector<int> shownTunes;
    MusicSortType sortType = MusicSortType::Normal;
};
