#include "WindowTest.h"

#include "core/util/ScrollRectUtil.h"
#include "core/util/VectorUtil.h"
#include "platform/ui/ScrollView.h"

class ScrollRectTest : public WindowTest {
protected:
    Ref<SceneObject> Item(QRectF place)
    {
        const auto item = SceneObject::Create<SceneObject>(view->content);
        item->setSize(place.size());
        item->QQuickItem::setPosition(place.topLeft());
        return item;
    }

    ScrollRectTest()
    {
        view = SceneObject::Create<ScrollView>(&Scenes::Stage());
        view->setSize({ 700, 600 });
        view->horizontal = true;
        view->content = SceneObject::Create<SceneObject>(view);
        view->content->setSize({ 1700, 1600 });
        Step();
    }

    Ref<ScrollView> view;
};

TEST_F(ScrollRectTest, ScrollsItemsToTheMiddle)
{
    const auto item = Item({ 800, 1000, 100, 100 }); // its middle is at 850, 1050
    EXPECT_EQ(ScrollRectUtil::CalculateFocusedScrollPosition(*view, *item), QVector2D(0.5f, 0.25f));
    EXPECT_EQ(ScrollRectUtil::CalculateFocusedScrollPosition(*view, QVector2D(850, 550)),
              QVector2D(0.5f, 0.25f));
    ScrollRectUtil::FocusOnItem(*view, *item);
    EXPECT_EQ(view->ScrollPosition(), QVector2D(0.5f, 0.25f));
    ScrollRectUtil::FocusAtPoint(*view, { 0, 0 });
    EXPECT_EQ(view->ScrollPosition(), QVector2D(0, 0));

    view->StartTask(ScrollRectUtil::FocusOnItemCoroutine(view, item, 2));
    Pass(0.25f);
    EXPECT_NEAR(view->ScrollPosition().x(), 0.375f, 0.03f) << "it slows down";
    Pass(0.3f);
    EXPECT_EQ(view->ScrollPosition(), QVector2D(0.5f, 0.25f));

    const auto centre = SceneObject::Create<SceneObject>(view); // a line at the left edge
    centre->QQuickItem::setPosition({ 100, 0 });
    bool isThere = false;
    view->StartTask(ScrollRectUtil::IEHorizontalScrollToTransformTarget(
        view, item, centre, 1, QEasingCurve::Linear, [&] { isThere = true; }));
    Pass(1.1f);
    EXPECT_TRUE(isThere);
    EXPECT_EQ(view->ScrollPosition(), QVector2D(0.75f, 0.25f));
}

TEST_F(ScrollRectTest, VectorsAreClampedOnEachAxis)
{
    EXPECT_EQ(VectorUtil::Clamp({ 5, 5, 5 }, { 0, 0, 0 }, { 1, 10, 1 }), QVector3D(1, 5, 1));
    EXPECT_EQ(VectorUtil::LerpAxisSeparately({ 350, 350, 90 }, { 10, 10, 0 }, { 0.5f, 2, 0 }),
              QVector3D(360, 370, 90));
}
