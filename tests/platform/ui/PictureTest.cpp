#include "WindowTest.h"

#include "platform/ui/Particles.h"
#include "platform/ui/Picture.h"

#include <QPainter>
#include <QTemporaryDir>

using namespace Qt::StringLiterals;

class PictureTest : public WindowTest {
protected:
    PictureTest()
    {
        QImage image(40, 20, QImage::Format_RGB32);
        image.fill(Qt::yellow);
        QPainter(&image).fillRect(20, 0, 20, 20, Qt::blue);
        flag = Sprite::FromImage(u"test/flag"_s, image);
        picture = Add<Picture>();
        picture->setSize({ 400, 400 });
        picture->SetSprite(flag);
    }

    // The first letter of the colour at each place in the window, or a dot where nothing is drawn.
    std::string Seen(std::initializer_list<QPoint> places)
    {
        Step();
        const QImage screen = window.grabWindow();
        std::string letters;
        for (const QPoint place : places) {
            const QColor color = screen.pixelColor(place);
            letters += color == Qt::black    ? '.'
                       : color == Qt::yellow ? 'y'
                       : color == Qt::blue   ? 'b'
                       : color == Qt::red    ? 'r'
                       : color == Qt::green  ? 'g'
                                             : '?';
        }
        return letters;
    }

    Sprite flag;
    Ref<Picture> picture;
};

TEST_F(PictureTest, ShowsItsSpriteCompletePartlyAndTinted)
{
    const auto places = { QPoint(100, 50), QPoint(100, 200), QPoint(300, 200) };
    EXPECT_EQ(Seen(places), ".yb");
    picture->keepShape = false;
    EXPECT_EQ(Seen(places), "yyb");
    picture->tint = QColor(Qt::red);
    EXPECT_EQ(Seen(places), "rr.");
    picture->tint = QColor(Qt::white);
    picture->part = QRectF(0.5, 0, 0.5, 1);
    EXPECT_EQ(Seen(places), "bbb");
    picture->SetSprite({});
    EXPECT_EQ(Seen(places), "...");
}

TEST_F(PictureTest, ChangesWhileHiddenAppearAfterwards)
{
    const auto place = { QPoint(100, 200) };
    picture->SetActive(false);
    EXPECT_EQ(Seen(place), ".");
    picture->tint = QColor(Qt::red);
    EXPECT_EQ(Seen(place), ".");
    picture->SetActive(true);
    EXPECT_EQ(Seen(place), "r");
}

TEST_F(PictureTest, CanBeFilledInThreeDirections)
{
    picture->keepShape = false;
    const auto corners = { QPoint(100, 100), QPoint(300, 100), QPoint(100, 300), QPoint(300, 300) };
    picture->fill = 0.5f;
    EXPECT_EQ(Seen(corners), "y.y.");
    picture->filling = Picture::Vertical;
    EXPECT_EQ(Seen(corners), "..yb");
    picture->filling = Picture::Radial;
    EXPECT_EQ(Seen(corners), ".b.b");
    picture->fill = 0;
    EXPECT_EQ(Seen(corners), "....");
}

TEST_F(PictureTest, ANewImageReplacesOneWithTheSameName)
{
    QImage green(8, 8, QImage::Format_RGB32);
    green.fill(Qt::green);
    Sprite::FromImage(u"test/flag"_s, green);
    picture->SetSource(u"test/flag"_s);
    EXPECT_EQ(Seen({ { 100, 200 } }), "g");
}

TEST_F(PictureTest, VectorGraphicsAreDrawnAtTheirVisibleSize)
{
    const QTemporaryDir folder;
    const QString name = folder.filePath(u"dot.svg"_s);
    QFile file(name);
    ASSERT_TRUE(file.open(QFile::WriteOnly));
    file.write("<svg xmlns='http://www.w3.org/2000/svg' width='4' height='4'><rect width='4' height='4' "
               "fill='#f00'/></svg>");
    file.close();
    EXPECT_EQ(Sprite(name).Image({ 300, 200 }).size(), QSize(200, 200));
    picture->SetSource(name);
    EXPECT_EQ(Seen({ { 1, 1 }, { 398, 398 } }), "rr");
}

TEST_F(PictureTest, AMissingPictureHasAPlaceholderAndIsLoggedOnce)
{
    const QString lost = folder.filePath(u"teapot"_s);
    picture->SetSource(lost);
    EXPECT_NE(Seen({ { 200, 200 } }), ".");
    picture->setSize({ 300, 300 });
    Seen({});
    EXPECT_EQ(TakeLog(), QStringList(u"the picture %1 is missing or broken"_s.arg(lost)));
}

TEST_F(PictureTest, ABurstOfParticlesEndsByItself)
{
    picture->SetActive(false);
    const auto sparks = Add<Particles>();
    sparks->SetPosition({ 0, 0 });
    sparks->source = u"test/flag"_s;
    sparks->rate = 0;
    sparks->burst = 20;
    sparks->speed = 0;
    sparks->once = true;
    Step(2);
    ASSERT_TRUE(sparks) << "it waits for its start";
    sparks->Play();
    EXPECT_NE(Seen({ { 358, 640 } }), ".");
    sparks->tint = QColor(Qt::green);
    EXPECT_NE(Seen({ { 358, 640 } }), ".");
    Pass(1.1);
    EXPECT_FALSE(sparks);
}
