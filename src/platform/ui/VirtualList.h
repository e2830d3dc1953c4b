#pragma once

#include "ScrollView.h"

#include <functional>
#include <map>
#include <optional>

// A list of any length that builds only the visible cells, and reuses them.
class VirtualList : public ScrollView {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(float, spacing, 0)
    SCENE_VALUE(float, padding, 0)  // before the first and after the last cell
    SCENE_VALUE(bool, snaps, false) // after scrolling, it stops at the start of a cell

public:
    using ScrollView::ScrollView;

    class Source {
    public:
        virtual ~Source() = default;
        virtual int CellCount(const VirtualList &list) = 0;
        virtual float CellSize(const VirtualList &list, int index) = 0; // along the scrolling direction
        // Gets a cell from `list.Reuse<Row>(template)` and fills it.
        virtual Ref<SceneObject> Cell(VirtualList &list, int index) = 0;
    };
    // Returns an unused cell of this template, or creates one.
    template <class T>
    Ref<T> Reuse(QQmlComponent *cellTemplate)
    {
        return qobject_cast<T *>(TakeCell(cellTemplate).OrNull());
    }

    enum Place { Begin, End, Kept };
    void SetSource(Source *source, Place place = Begin);
    // Reloads everything from the source. Not allowed in a handler of ListEnded.
    void Reload(Place place = Kept);
    // Rebuilds only the visible cells.
    void RefreshCells();

    enum Edge { Before, Middle, After };
    // Scrolls a cell to this edge of the view; immediately if `seconds` is 0.
    void JumpTo(int index, Edge edge = Before, float offset = 0, float seconds = 0,
                std::function<void()> onDone = nullptr); // also called if it is interrupted

    Ref<SceneObject> LiveCell(int index) const; // null if it isn't built
    int FirstLive() const;                      // -1 if there is none
    int LastLive() const;

signals:
    void ListEnded(); // the last cell was built, for the first time or again
    void CellLeaves(int index);
    void Snapped(int index);

protected:
    void componentComplete() override;
    void Update(float seconds) override;
    void DragEnded(const TouchEvent &event) override;
    bool Wheel(QVector2D notched) override;
    void geometryChange(const QRectF &now, const QRectF &before) override;

private:
    struct LiveOne {
        int index;
        Ref<SceneObject> cell;
        QQmlComponent *madeFrom;
    };
    struct Jump {
        float from, to, seconds, passed;
        std::function<void()> onDone;
    };

    Ref<SceneObject> TakeCell(QQmlComponent *cellTemplate);
    bool AlongX() const { return horizontal && !vertical; }
    float Along(QVector2D value) const { return AlongX() ? value.x() : value.y(); }
    float Passed() const; // distance from the list's start
    float Pace() const { return mirrored ? -Along(Speed()) : Along(Speed()); }
    float ViewLength() const { return float(AlongX() ? width() : height()); }
    int Count() const { return int(starts.size()) - 1; }
    int IndexAt(float place) const;
    void MoveAlong(float offset);
    void Measure();
    float Beyond() const;
    void ShowCells();
    void Build(int index);
    void PutAwayExcept(int first, int last);
    void ContinueJump(float seconds);
    void SnapTo(int index);
    void EndJump();

    Source *source = nullptr;
    std::vector<float> starts{ 0 }; // start of each cell, and the end of the last one
    std::vector<LiveOne> live;      // by index
    std::multimap<QQmlComponent *, Ref<SceneObject>> spare;
    QQmlComponent *lastTemplate = nullptr;
    std::optional<Jump> jump;
    bool tellingEnd = false;
    bool endInSight = false;
    QPropertyNotifier turning;
};
