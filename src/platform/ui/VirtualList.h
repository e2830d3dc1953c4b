#pragma once

#include "ScrollView.h"

#include <functional>
#include <map>
#include <optional>

// A list of any length that builds only the cells in sight and uses them again.
class VirtualList : public ScrollView {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(float, spacing, 0)
    SCENE_VALUE(float, padding, 0)  // before the first and after the last cell
    SCENE_VALUE(bool, snaps, false) // let go, it rests with a cell at its beginning

public:
    using ScrollView::ScrollView;

    class Source {
    public:
        virtual ~Source() = default;
        virtual int CellCount(const VirtualList &list) = 0;
        virtual float CellSize(const VirtualList &list, int index) = 0; // along the way it scrolls
        // Takes a cell with `list.Reuse<Row>(template)` and fills it.
        virtual Ref<SceneObject> Cell(VirtualList &list, int index) = 0;
    };
    // An unused cell of this template, or a new one.
    template <class T>
    Ref<T> Reuse(QQmlComponent *cellTemplate)
    {
        return qobject_cast<T *>(TakeCell(cellTemplate).OrNull());
    }

    enum Place { Begin, End, Kept };
    void SetSource(Source *source, Place place = Begin);
    // Asks the source anew. Not from within ListEnded.
    void Reload(Place place = Kept);
    // Asks only for the cells in sight.
    void RefreshCells();

    enum Edge { Before, Middle, After };
    // Brings a cell to the edge of the view, at once when `seconds` is 0.
    void JumpTo(int index, Edge edge = Before, float offset = 0, float seconds = 0,
                std::function<void()> onDone = nullptr); // also when something ends the way early

    Ref<SceneObject> LiveCell(int index) const; // absent when it isn't built
    int FirstLive() const;                      // -1 when there is none
    int LastLive() const;

signals:
    void ListEnded(); // its last cell has been built, also when it comes back into sight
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
    float Passed() const; // of the way from its beginning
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
    std::vector<float> starts{ 0 }; // of every cell, and the end of the last
    std::vector<LiveOne> live;      // by index
    std::multimap<QQmlComponent *, Ref<SceneObject>> spare;
    QQmlComponent *lastTemplate = nullptr;
    std::optional<Jump> jump;
    bool tellingEnd = false;
    bool endInSight = false;
    QPropertyNotifier turning;
};
