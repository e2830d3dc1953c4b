#include "WindowTest.h"

#include "core/text/Fa.h"
#include "look/Label.h"
#include "platform/ui/Particles.h"
#include "shell/main/UIManager.h"
#include "stage/kit/InvisibleSlider.h"
#include "stage/kit/MoveToTarget.h"
#include "stage/kit/ParticleScale.h"
#include "stage/kit/RotateRenderTextureHelper.h"
#include "stage/kit/ScaleScrollerItem.h"
#include "stage/kit/WordSpliter.h"

using namespace Qt::StringLiterals;

class KitTest : public WindowTest {
protected:
    template <class T>
    Ref<T> At(const QRectF &place, const Ref<SceneObject> &parent = &Scenes::Stage())
    {
        const Ref<T> object = SceneObject::Create<T>(parent);
        object->QQuickItem::setPosition(place.topLeft());
        object->setSize(place.size());
        return object;
    }
};

TEST_F(KitTest, CoinsFlyToTheirCounter)
{
    const auto ui = Load<UIManager>("MainGame");
    Step(10);
    const auto sparkles = [&] { return ui->coin->FindAll<Particles>().size(); };
    const size_t before = ui->Children().size();
    bool done = false;
    ui->StartTask(ui->Obj3D(ui->coin3D, ui->coin, 3, [&] { done = true; }));
    Pass(0.45);
    EXPECT_EQ(ui->Children().size(), before + 3);
    EXPECT_EQ(sparkles(), 0u);
    Pass(0.85);
    EXPECT_TRUE(done);
    EXPECT_EQ(ui->Children().size(), before);
    EXPECT_GT(sparkles(), 0u);
    Pass(2);
    EXPECT_EQ(sparkles(), 0u);
}

TEST_F(KitTest, MovesToItsTargetAndDisappears)
{
    const auto target = At<SceneObject>({ 500, 500, 50, 50 });
    const auto moving = At<MoveToTarget>({ 0, 0, 50, 50 });
    moving->target = &*target;
    moving->waitTime = 1;
    const QVector2D start = moving->ScenePosition();
    Pass(0.9);
    EXPECT_EQ(moving->ScenePosition(), start);
    Pass(0.5);
    EXPECT_GT(moving->ScenePosition().x(), start.x());
    Pass(2);
    EXPECT_FALSE(moving);
}

TEST_F(KitTest, TheInvisibleSliderFollowsADragAndReturns)
{
    const auto slider = At<InvisibleSlider>({ 0, 0, 720, 1000 });
    slider->InitializeSlider({ 0.5f, 0.25f });
    QVector2D value;
    slider->On(slider, &InvisibleSlider::Moved, [&](QVector2D now) { value = now; });
    QTest::mousePress(&window, Qt::LeftButton, {}, { 100, 100 });
    for (const int x : { 120, 130, 230 })
        QTest::mouseMove(&window, { x, 100 });
    EXPECT_GT(value.y(), 0.6f); // the horizontal value comes second
    EXPECT_EQ(value.x(), 0.25f);
    const QVector2D dragged = value;
    QTest::mouseRelease(&window, Qt::LeftButton, {}, { 230, 100 });
    Pass(0.9);
    EXPECT_EQ(value, dragged);
    Pass(1);
    EXPECT_EQ(value, QVector2D(0.25f, 0.5f));
}

TEST_F(KitTest, ARotatedObjectStops)
{
    const auto thing = At<RotateRenderTextureHelper>({ 0, 0, 720, 1000 });
    const auto drag = [&](QPoint by) {
        QPoint at(100, 100);
        QTest::mousePress(&window, Qt::LeftButton, {}, at);
        for (int i = 0; i < 5; ++i)
            QTest::mouseMove(&window, at += by);
        QTest::mouseRelease(&window, Qt::LeftButton, {}, at);
        return thing->turn.value();
    };
    EXPECT_EQ(drag({ 5, 20 }), 0) << "the view around it scrolls instead";
    const float dragged = drag({ 20, 0 });
    EXPECT_GT(dragged, 10);
    Pass(0.2);
    EXPECT_GT(thing->turn, dragged);
    Pass(3);
    const float rest = thing->turn;
    Step(5);
    EXPECT_EQ(thing->turn, rest);
}

TEST_F(KitTest, ItemsAreLargeNearTheMiddle)
{
    const auto scroller = At<SceneObject>({ 0, 0, 720, 100 });
    const auto middle = At<SceneObject>({ 0, 0, 100, 100 }, scroller);
    const auto half = At<SceneObject>({ 20, 0, 100, 100 }, scroller);
    const auto far = At<SceneObject>({ 40, 0, 100, 100 }, scroller);
    const auto effect = At<Particles>({ 0, 0, 10, 10 }, half);
    const auto light = At<SceneObject>({ 0, 0, 10, 10 }, half);
    const auto screen = At<SceneObject>({});
    screen->SetActive(false);
    const auto sizes = At<ScaleScrollerItem>({}, screen);
    sizes->scaleType = ScaleScrollerItem::Horizontal;
    sizes->middleObj = middle;
    sizes->scroller = scroller;
    screen->SetActive(true);
    Step(2);
    EXPECT_FLOAT_EQ(middle->scale(), 1);
    EXPECT_FLOAT_EQ(half->scale(), 0.5);
    EXPECT_FLOAT_EQ(far->scale(), 0);

    screen->SetActive(false);
    const auto effects = At<ParticleScale>({});
    effects->particleSystems = { QList<Particles *>{ &*effect } };
    effects->shine = { QList<SceneObject *>{ &*light } };
    const struct {
        qreal size;
        bool plays;
        qreal shine;
    } cases[] = { { 1, true, 1 }, { 0.9, false, 1 }, { 1.1, true, 0.11 }, { 0.5, false, 0.05 } };
    for (const auto &each : cases) {
        half->setScale(each.size);
        Step();
        EXPECT_EQ(effect->IsPlaying(), each.plays) << each.size;
        EXPECT_DOUBLE_EQ(light->scale(), each.shine) << each.size;
    }
}

TEST(WordSpliterTest, SplitsTextsIntoLinesOfWords)
{
    const auto shaped = [](const char16_t *text) { return Fa::faConvert(QString::fromUtf16(text)); };
    const QString words = u"a b c d e f"_s;
    EXPECT_EQ(WordSpliter::SplitTheWord(words, 3), u"d e f \na b c "_s);
    EXPECT_EQ(WordSpliter::SplitTheWord(words, 4), u"e f \na b c d "_s);
    EXPECT_EQ(WordSpliter::SplitTheWord(words, 0), words);
    EXPECT_EQ(WordSpliter::SplitTheWord(u"a  b"_s, 2), u"b \na  "_s);
    EXPECT_EQ(WordSpliter::SplitTheWord(QString(), 2), u" "_s);
    EXPECT_EQ(WordSpliter::SplitTheWord(u"سلام"_s, 0), shaped(u"سلام"));
    EXPECT_EQ(WordSpliter::SplitTheWord(u"1\n2\n3"_s), u"3\n2\n1"_s);
}
