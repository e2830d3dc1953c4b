#include "WindowTest.h"

#include "platform/ui/BackKey.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Toggle.h"
#include "platform/ui/VirtualList.h"

class ControlsTest : public WindowTest {
protected:
    template <class T>
    Ref<T> At(QRectF place, const Ref<SceneObject> &parent = &Scenes::Stage())
    {
        const auto object = SceneObject::Create<T>(parent);
        object->setSize(place.size());
        object->QQuickItem::setPosition(place.topLeft());
        Step();
        return object;
    }

    void Drag(QPoint from, QPoint to)
    {
        QTest::mousePress(&window, Qt::LeftButton, {}, from);
        for (int i = 1; i <= 8; ++i) {
            QTest::mouseMove(&window, from + (to - from) * i / 8);
            Step();
        }
        QTest::mouseRelease(&window, Qt::LeftButton, {}, to);
        Step();
    }

    void TurnWheel(QPointF at)
    {
        QWheelEvent turn(at, at, {}, { 0, -240 }, {}, {}, Qt::NoScrollPhase, false);
        QCoreApplication::sendEvent(&window, &turn);
        Pass(0.5);
    }
};

TEST_F(ControlsTest, AButtonRunsItsActionsInOrder)
{
    const auto button = At<Button>({ 100, 100, 200, 100 });
    QString ran;
    button->AddClick([&] { ran += 'a'; });
    button->AddClick([&] { ran += 'b'; });
    button->AddClick([&] {
        ran += 'c';
        throw std::runtime_error("spilled tea");
    });
    button->AddClick([&] { ran += 'd'; });
    Tap(200, 150);
    EXPECT_EQ(ran, "abcd");
    EXPECT_EQ(TakeLog(), QStringList("Button failed: spilled tea"));

    button->usable = false;
    Tap(200, 150);
    button->usable = true;
    button->SetActive(false);
    button->Press();
    EXPECT_EQ(ran, "abcd");
    button->SetActive(true);
    Pass(0.5);
    button->SetClick([&] { SceneObject::Destroy(button); });
    Tap(200, 150);
    EXPECT_FALSE(button);
}

TEST_F(ControlsTest, TogglesAndSlidersCanBeSetWithoutSignals)
{
    const auto toggle = At<Toggle>({ 0, 0, 100, 100 });
    const auto slider = At<Slider>({ 0, 200, 200, 60 });
    int told = 0;
    toggle->On(toggle, &Toggle::Switched, [&](bool) { ++told; });
    slider->On(slider, &Slider::Moved, [&](float) { ++told; });
    toggle->SetQuietly(true);
    slider->SetQuietly(0.3f);
    EXPECT_EQ(told, 0);
    Tap(50, 50);
    EXPECT_FALSE(toggle->IsOn());
    Drag({ 20, 230 }, { 150, 230 });
    EXPECT_FLOAT_EQ(slider->Value(), 0.75f);
    EXPECT_GT(told, 1);
}

TEST_F(ControlsTest, ADragOnAButtonScrollsTheViewAndIsntAClick)
{
    const auto view = At<ScrollView>({ 0, 0, 720, 600 });
    view->content = At<SceneObject>({ 0, 0, 720, 2000 }, view);
    const auto button = At<Button>({ 100, 100, 300, 300 }, view->content);
    bool clicked = false;
    button->AddClick([&] { clicked = true; });

    EXPECT_EQ(view->ScrollPosition().y(), 1);
    Drag({ 200, 350 }, { 200, 150 });
    EXPECT_FALSE(clicked);
    const float thrown = view->ScrollPosition().y();
    EXPECT_LT(thrown, 0.9f);
    Pass(0.2);
    EXPECT_LT(view->ScrollPosition().y(), thrown) << "it keeps the drag's speed";
    view->SetVerticalPosition(1);
    Tap(200, 200);
    EXPECT_EQ(view->Speed().length(), 0);
    EXPECT_FALSE(clicked) << "stopping it isn't a click";

    view->SetVerticalPosition(1);
    Drag({ 500, 100 }, { 500, 500 });
    Pass(2);
    EXPECT_FLOAT_EQ(view->ScrollPosition().y(), 1) << "it returns when pulled past its end";
    Tap(200, 200);
    EXPECT_TRUE(clicked);

    TurnWheel({ 200, 200 });
    EXPECT_LT(view->ScrollPosition().y(), 1);
    QTest::keyClick(&window, Qt::Key_End);
    Pass(1);
    EXPECT_EQ(view->ScrollPosition().y(), 0);
}

TEST_F(ControlsTest, ButtonsAreHighlightedUnderTheMouse)
{
    const auto button = At<Button>({ 100, 100, 200, 100 });
    QTest::mouseMove(&window, {}); // an earlier test may have left it where this one begins
    const auto shows = [&](Qt::CursorShape shape, int x) {
        QTest::mouseMove(&window, { x, 150 });
        return WaitUntil([&] { return window.cursor().shape() == shape; });
    };
    EXPECT_TRUE(shows(Qt::PointingHandCursor, 150));
    EXPECT_TRUE(button->hovered);
    QEvent leaves(QEvent::Leave);
    QCoreApplication::sendEvent(&window, &leaves);
    EXPECT_TRUE(WaitUntil([&] { return !button->hovered; }));
    EXPECT_TRUE(shows(Qt::PointingHandCursor, 155));
    At<Touchable>({ 0, 0, 720, 1280 }); // like a popup's background
    EXPECT_TRUE(shows(Qt::ArrowCursor, 160));
    EXPECT_FALSE(button->hovered);
}

TEST_F(ControlsTest, TouchWorksLikeTheMouse)
{
    const auto view = At<ScrollView>({ 0, 0, 720, 600 });
    view->content = At<SceneObject>({ 0, 0, 720, 2000 }, view);
    const auto button = At<Button>({ 100, 100, 300, 300 }, view->content);
    int clicks = 0;
    button->AddClick([&] { ++clicks; });
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    const auto touch = [&] { return QTest::touchEvent(&window, screen.get()); };

    touch().press(0, { 200, 200 });
    touch().release(0, { 200, 200 });
    EXPECT_EQ(clicks, 1);
    touch().press(0, { 200, 380 });
    for (int y = 370; y >= 150; y -= 10) {
        touch().move(0, { 200, y });
        Step();
    }
    touch().release(0, { 200, 150 });
    EXPECT_EQ(clicks, 1);
    EXPECT_LT(view->ScrollPosition().y(), 0.9f);
}

TEST_F(ControlsTest, FastTapsAreAllCounted)
{
    const auto button = At<Button>({ 100, 100, 200, 100 });
    int clicks = 0;
    button->AddClick([&] { ++clicks; });
    for (const int counted : { 2, 1 }) {
        button->repeats = counted == 2;
        QTest::mouseDClick(&window, Qt::LeftButton, {}, { 150, 150 });
        EXPECT_EQ(std::exchange(clicks, 0), counted);
        Pass(0.5);
    }
}

// Otherwise, buying something with a double click would also confirm the question that follows.
TEST_F(ControlsTest, ADoubleClickDoesntPressWhatAppearsInBetween)
{
    const auto buy = At<Button>({ 100, 100, 200, 100 }), yes = At<Button>({ 100, 100, 200, 100 });
    yes->SetActive(false);
    buy->isNext = true;
    yes->isNext = true;
    buy->AddClick([&] { yes->SetActive(true); });
    QString said;
    yes->AddClick([&] { said += 'y'; });
    const auto pressTwice = [&](bool byKey) {
        if (!byKey)
            return QTest::mouseDClick(&window, Qt::LeftButton, {}, { 150, 150 });
        for (int i = 0; i < 2; ++i)
            QTest::keyClick(&window, Qt::Key_Return);
    };
    for (const bool byKey : { false, true }) {
        pressTwice(byKey);
        EXPECT_EQ(said, "");
        Pass(0.5);
        pressTwice(byKey);
        EXPECT_EQ(std::exchange(said, {}), "yy");
        yes->SetActive(false);
        Pass(0.5);
    }

    const auto row = At<Button>({ 100, 400, 200, 100 });
    row->AddClick([&] { // refills its list, which reuses the row for another item
        said += 'r';
        row->SetActive(false);
        row->SetActive(true);
    });
    QTest::mouseDClick(&window, Qt::LeftButton, {}, { 150, 450 });
    EXPECT_EQ(said, "r");
}

// The press was aimed at what was there before.
TEST_F(ControlsTest, NothingThatHasJustAppearedByItselfIsPressed)
{
    QString hit;
    const auto page = At<Button>({ 0, 0, 720, 1280 }), popup = At<Button>({ 0, 0, 720, 1280 });
    page->AddClick([&] { hit += 'a'; });
    popup->AddClick([&] { hit += 'b'; });
    page->isNext = true;
    popup->isNext = true;
    const auto press = [&] {
        Tap(150, 150);
        for (const auto key : { Qt::Key_Return, Qt::Key_Escape })
            QTest::keyClick(&window, key);
        hit += BackKey::Pressed() ? "!" : "";
        return std::exchange(hit, {});
    };
    for (const float scale : { 1, 0 }) {
        SCOPED_TRACE(scale);
        GameTime::SetScale(scale); // popups also appear while the table is paused
        for (const bool opens : { false, true }) {
            Pass(0.5);
            popup->SetActive(opens);
            Pass(0.2);
            EXPECT_EQ(press(), "");
            Pass(0.2);
            EXPECT_EQ(press(), opens ? "bb!" : "aa!");
        }
    }

    popup->SetActive(false);
    Pass(0.5);
    page->AddClick([&] { popup->SetActive(true); });
    Tap(150, 150);
    Step();
    Tap(450, 450);
    EXPECT_EQ(hit, "ab") << "what he has opened himself is ready at once";
}

TEST_F(ControlsTest, AListThatHasJustAppearedCanBeDraggedAtOnce)
{
    const auto view = At<ScrollView>({ 0, 0, 720, 600 });
    view->content = At<SceneObject>({ 0, 0, 720, 2000 }, view);
    At<Button>({ 100, 100, 300, 300 }, view->content);
    view->SetActive(false);
    Pass(0.5);
    view->SetActive(true);
    Step();
    Drag({ 200, 350 }, { 200, 150 });
    EXPECT_LT(view->ScrollPosition().y(), 0.9f);
}

namespace {

class Microphone : public Touchable {
public:
    QString told;

protected:
    void TouchBegan(const TouchEvent &) override { told += '('; }
    void TouchEnded(const TouchEvent &) override { told += ')'; }
    void Tapped(const TouchEvent &) override { told += '!'; }
};

}

TEST_F(ControlsTest, EveryTouchEnds)
{
    const auto view = At<ScrollView>({ 0, 0, 720, 600 });
    view->content = At<SceneObject>({ 0, 0, 720, 2000 }, view);
    const auto microphone = At<Microphone>({ 100, 100, 300, 300 }, view->content);
    Tap(200, 200);
    EXPECT_EQ(std::exchange(microphone->told, {}), "()!");
    Drag({ 200, 350 }, { 200, 250 });
    EXPECT_EQ(std::exchange(microphone->told, {}), "()");
    view->SetVerticalPosition(1);
    QTest::mousePress(&window, Qt::LeftButton, {}, { 200, 200 });
    EXPECT_TRUE(microphone->Pressed());
    view->SetActive(false);
    EXPECT_FALSE(microphone->Pressed());
    QTest::mouseRelease(&window, Qt::LeftButton, {}, { 200, 200 });
    EXPECT_EQ(microphone->told, "()");
}

TEST_F(ControlsTest, ADragAcrossANestedViewBelongsToTheOuterOne)
{
    const auto outer = At<ScrollView>({ 0, 0, 720, 600 });
    outer->content = At<SceneObject>({ 0, 0, 720, 2000 }, outer);
    const auto inner = At<ScrollView>({ 0, 0, 720, 300 }, outer->content);
    inner->horizontal = true;
    inner->vertical = false;
    inner->content = At<SceneObject>({ 0, 0, 3000, 300 }, inner);
    Drag({ 600, 100 }, { 300, 110 });
    EXPECT_GT(inner->ScrollPosition().x(), 0);
    EXPECT_EQ(outer->ScrollPosition().y(), 1);
    Drag({ 300, 250 }, { 310, 50 });
    EXPECT_LT(outer->ScrollPosition().y(), 1);
    const float dragged = outer->ScrollPosition().y(), aside = inner->ScrollPosition().x();
    TurnWheel({ 300, 100 });
    EXPECT_LT(outer->ScrollPosition().y(), dragged) << "so does the wheel";
    EXPECT_EQ(inner->ScrollPosition().x(), aside);

    outer->SetVerticalPosition(1);
    inner->vertical = true; // but its whole height is visible
    Drag({ 300, 250 }, { 310, 50 });
    EXPECT_LT(outer->ScrollPosition().y(), 1);
}

namespace {

class Rows : public VirtualList::Source {
public:
    explicit Rows(QQmlComponent *row) : row(row) {}
    int CellCount(const VirtualList &) override { return count; }
    float CellSize(const VirtualList &, int index) override { return index % 2 ? 80 : 120; }
    Ref<SceneObject> Cell(VirtualList &list, int) override { return list.Reuse<SceneObject>(row); }

    QQmlComponent *row;
    int count = 10000;
};

}

TEST_F(ControlsTest, AListBuildsOnlyVisibleCells)
{
    QQmlComponent row(qmlEngine(&Scenes::Stage()));
    row.setData("import Tavirel\nSceneObject { width: 720; height: 80 }", {});
    const auto list = At<VirtualList>({ 0, 0, 720, 600 });
    Rows rows(&row);
    int ended = 0;
    list->On(list, &VirtualList::ListEnded, [&] {
        ++ended;
        list->Reload();
    });
    list->SetSource(&rows);
    EXPECT_LT(list->content->Children().size(), 10u);
    EXPECT_EQ(list->FirstLive(), 0);

    bool arrived = false;
    list->JumpTo(5000, VirtualList::Before, 0, 0.5f, [&] { arrived = true; });
    Pass(0.6);
    EXPECT_TRUE(arrived && list->LiveCell(5000));
    EXPECT_FALSE(list->LiveCell(0));
    EXPECT_LT(list->content->Children().size(), 40u) << "cells are reused";
    EXPECT_EQ(ended, 0);

    list->Reload(VirtualList::End);
    EXPECT_EQ(ended, 1);
    EXPECT_EQ(TakeLog(), QStringList("a list can't be reloaded by a handler of ListEnded"));
    EXPECT_TRUE(list->LiveCell(9999));
    rows.count = 0;
    list->Reload();
    EXPECT_EQ(list->FirstLive(), -1);
    list->SetSource(nullptr);
}

TEST_F(ControlsTest, AMirroredListStartsOnTheRight)
{
    QQmlComponent row(qmlEngine(&Scenes::Stage()));
    row.setData("import Tavirel\nSceneObject { height: 80 }", {});
    const auto list = At<VirtualList>({ 0, 0, 600, 80 });
    list->horizontal = true;
    list->vertical = false;
    Rows rows(&row);
    rows.count = 2;
    list->SetSource(&rows);
    const auto placeOf = [&](int index) { return list->LiveCell(index)->x() + list->content->x(); };
    EXPECT_EQ(placeOf(0), 0);
    list->mirrored = true;
    EXPECT_EQ(placeOf(0), 480);
    EXPECT_EQ(placeOf(1), 400);
    rows.count = 1000;
    list->Reload();
    EXPECT_EQ(placeOf(0), 480);
    EXPECT_EQ(list->ScrollPosition().x(), 1);
    list->JumpTo(500);
    EXPECT_EQ(placeOf(500), 480);
    Drag({ 100, 40 }, { 500, 40 });
    EXPECT_GT(list->FirstLive(), 500);
    list->SetSource(nullptr);
}

TEST_F(ControlsTest, AListWhoseSourceThrowsStaysEmpty)
{
    struct Unknown : Rows {
        using Rows::Rows;
        float CellSize(const VirtualList &, int) override { throw std::out_of_range("no such row"); }
    };
    const auto list = At<VirtualList>({ 0, 0, 720, 600 });
    Unknown rows(nullptr);
    rows.count = 0;
    list->SetSource(&rows);
    rows.count = 1;
    list->setWidth(360); // as a QML binding does
    Step();
    EXPECT_EQ(list->FirstLive(), -1);
    EXPECT_EQ(TakeLog(), QStringList("VirtualList failed: no such row"));
    list->SetSource(nullptr);
}

TEST_F(ControlsTest, ADragContinuesWhenItsFirstCellIsHidden)
{
    QQmlComponent row(qmlEngine(&Scenes::Stage()));
    row.setData("import Tavirel\nButton { width: 720; height: 80 }", {});
    const auto list = At<VirtualList>({ 0, 0, 720, 600 });
    Rows rows(&row);
    list->SetSource(&rows);
    list->JumpTo(5000);
    QTest::mousePress(&window, Qt::LeftButton, {}, { 200, 50 });
    for (int y = 50; y < 1200; y += 50) {
        QTest::mouseMove(&window, { 200, y });
        Step();
    }
    EXPECT_FALSE(list->LiveCell(5000));
    EXPECT_TRUE(list->IsDragged());
    QTest::mouseRelease(&window, Qt::LeftButton, {}, { 200, 1200 });
    EXPECT_FALSE(list->IsDragged());
}

TEST_F(ControlsTest, ClipsPlayOneAfterTheOther)
{
    QQmlComponent source(qmlEngine(&Scenes::Stage()));
    source.setData(R"(import QtQuick
import Tavirel
Clips { id: all
    clips: [ Clip { name: "in"; SequentialAnimation { PauseAnimation { duration: 200 }
                     NumberAnimation { target: all; property: "opacity"; from: 0; to: 1; duration: 300 } } },
             Clip { name: "out"; NumberAnimation { target: all; property: "opacity"; to: 0; duration: 500 } } ] })",
                   {});
    const auto clips = SceneObject::Instantiate<Clips>(&source, &Scenes::Stage());
    EXPECT_FLOAT_EQ(clips->Length("in"), 0.5f);
    clips->Play();
    clips->Queue("out");
    Pass(0.25);
    EXPECT_TRUE(clips->IsPlaying("in"));
    Pass(0.35);
    EXPECT_TRUE(clips->IsPlaying("out"));
    Pass(0.6);
    EXPECT_FALSE(clips->IsPlaying());
    EXPECT_EQ(clips->opacity(), 0);
    clips->Play("sideways");
    EXPECT_EQ(TakeLog().size(), 1);

    clips->Play("in");
    Pass(0.3);
    clips->SetActive(false);
    EXPECT_FALSE(clips->IsPlaying());
    EXPECT_EQ(clips->opacity(), 1) << "it ends fully visible";
}

TEST_F(ControlsTest, TheBackKeyIsPressedForOneFrame)
{
    class Listener : public SceneObject {
    public:
        int heard = 0;

    protected:
        void Update(float) override { heard += BackKey::Pressed(); }
    };
    const auto listener = Add<Listener>();
    QTest::keyClick(&window, Qt::Key_Escape);
    Step(3);
    EXPECT_EQ(listener->heard, 1);
}
