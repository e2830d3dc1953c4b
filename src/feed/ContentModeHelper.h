#pragma once

#include "FeedRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/ui/VirtualList.h"

// A block of the feed's page: a strip of videos or news, or of maps with live games.
class ContentModeHelper : public SceneObject, VirtualList::Source {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(VirtualList, list)
    SCENE_TEMPLATE(videoCell)
    SCENE_TEMPLATE(newsCell)
    SCENE_TEMPLATE(mapCell)
    SCENE_VALUE(float, videoWidth, 0)
    SCENE_VALUE(float, newsWidth, 0)
    SCENE_VALUE(float, mapWidth, 0)
    SCENE_VALUE(QString, titleEn, "")
    SCENE_VALUE(QString, titleFa, "")
    SCENE_VALUE(bool, noContent, false)

public:
    using SceneObject::SceneObject;

    QString id;                           // the strip's English title
    MapType categoryType = MapType::None; // of the maps

    void InitContent(const VexaCinemaContentScroller &scroller);
    void InitLiveGameMap(MapType kind, const std::vector<VexaCinemaGameModeData> &entries);
    void SetNames(MapType kind);
    bool IsLiveCategory() const { return categoryType != MapType::None; }
    void GoToStart();
    // Scrolls to an item and opens it. Returns false if it isn't in this block.
    bool OpenContent(int contentId);

private:
    void LoadData();
    int CellCount(const VirtualList &) override;
    float CellSize(const VirtualList &, int index) override;
    Ref<SceneObject> Cell(VirtualList &view, int index) override;

    std::vector<VexaCinemaContent> contents;
    std::vector<VexaCinemaGameModeData> maps;
    bool isFilled = false;
};
