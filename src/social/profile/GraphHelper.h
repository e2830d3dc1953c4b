#pragma once

#include "GraphEntry.h"
#include "core/records/MapType.h"

#include <QColor>

class ScrollView;
struct client_data;

// A chart of a player's games by map, most played first. A tap on a bar shows its number.
class GraphHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, graphParent)
    SCENE_REF(ScrollView, graphScroller)
    SCENE_TEMPLATE(graphEntry)
    SCENE_REF(SceneObject, hoverPanel)
    SCENE_VALUE(bool, hovers, false)
    SCENE_VALUE(int, scaleTop, 110)
    SCENE_VALUE(int, number, 0) // the number of maps
    SCENE_VALUE(int, games, 0)  // on all maps
    SCENE_VALUE(int, wins, 0)
    SCENE_VALUE(int, loses, 0)
    SCENE_VALUE(float, spacing, 0)
    SCENE_VALUE(float, barScale, 1)
    SCENE_VALUE(float, minSpacing, 61) // these four are ranges for zooming
    SCENE_VALUE(float, maxSpacing, 317)
    SCENE_VALUE(float, minXScale, 1)
    SCENE_VALUE(float, maxXScale, 1.9f)
    // --- the bar that was tapped
    SCENE_VALUE(QString, hoverCount, "")
    SCENE_VALUE(QString, hoverMapNameEn, "")
    SCENE_VALUE(QString, hoverMapNameFa, "")
    SCENE_VALUE(QString, hoverBarNameEn, "")
    SCENE_VALUE(QString, hoverBarNameFa, "")
    SCENE_VALUE(QColor, hoverTone, Qt::white)
    SCENE_VALUE(float, hoverX, 0)

public:
    using SceneObject::SceneObject;
    static constexpr int maxHoverDuration = 10;
    using Row = GraphEntry::Row;

    std::vector<Ref<GraphEntry>> graphEntries;

    void ShowGames(const client_data &player);
    static Row AddMatchData(const QString &nameEn, const QString &nameFa, int games, int wins, int loses,
                            bool isCustom, MapType mapType);
    void GenerateGraph(std::vector<Row> rows);
    Q_INVOKABLE void SetGraphScale(float value); // 0 to 1
    void ShowHover(const GraphEntry &entry, int bar, float x, const QColor &tone);
    Q_INVOKABLE void DisableHover();

protected:
    void Created() override { SetGraphScale(0); }

private:
    Task HideHover();
    Task GoToStart();

    TaskHandle hiding;
};
