#include "GameTest.h"

#include "look/Rows.h"
#include "platform/services/Preferences.h"

namespace {

using Places = std::vector<std::pair<int, int>>;

class RowsTest : public GameTest {
protected:
    // Four items, 100 wide and 20 to 50 high. The third is hidden.
    Places Arranged(int columns, bool across, bool mirrored)
    {
        const auto rows = Add<Rows>();
        rows->columns = columns;
        rows->across = across;
        rows->mirrored = mirrored;
        rows->spacing = 10;
        rows->centred = false;
        for (int i = 0; i < 4; ++i) {
            const auto child = SceneObject::Create<SceneObject>(rows);
            child->setSize({ 100, 20.0 + 10 * i });
            child->SetActive(i != 2);
        }
        Step();
        Places places;
        for (const auto &child : rows->Children()) {
            if (child->ActiveSelf())
                places.emplace_back(child->x(), child->y());
        }
        places.emplace_back(rows->width(), rows->height());
        return places;
    }
};

TEST_F(RowsTest, ArrangesVisibleObjects)
{
    EXPECT_EQ(Arranged(1, false, false), (Places{ { 0, 0 }, { 0, 30 }, { 0, 70 }, { 100, 120 } }));
    EXPECT_EQ(Arranged(2, false, false), (Places{ { 0, 0 }, { 110, 0 }, { 0, 40 }, { 210, 90 } }));
    EXPECT_EQ(Arranged(2, false, true), (Places{ { 110, 0 }, { 0, 0 }, { 110, 40 }, { 210, 90 } }));
    EXPECT_EQ(Arranged(1, true, false), (Places{ { 0, 0 }, { 110, 0 }, { 220, 0 }, { 320, 50 } }));
}

TEST_F(RowsTest, DistributesObjectsEvenly)
{
    const auto rows = Add<Rows>();
    rows->evenly = true;
    rows->across = true;
    SceneObject::Create<SceneObject>(rows)->SetActive(false);
    Step();
    EXPECT_EQ(rows->width(), 0);
    SceneObject::Destroy(rows->Children().front());
    rows->across = false;
    rows->columns = 7;
    rows->spacing = 0;
    const auto widthOf = [&](int count) {
        while (int(rows->Children().size()) < count)
            SceneObject::Create<SceneObject>(rows)->setSize({ 10, 10 });
        Step();
        return int(rows->width());
    };
    EXPECT_EQ(std::vector({ widthOf(3), widthOf(7), widthOf(8), widthOf(15) }),
              std::vector({ 30, 70, 40, 50 }));
    widthOf(17); // rows of six, six and five
    EXPECT_EQ(rows->Children().back()->x(), 45);
}

TEST_F(RowsTest, SteadyObjectsKeepTheirPlaces)
{
    Ref<Rows> rows;
    const auto start = [&] {
        rows = Add<Rows>();
        rows->columns = 2;
        rows->steady = true;
        rows->memory = QStringLiteral("places");
        rows->spacing = 0;
        for (int i = 0; i < 5; ++i) {
            const auto child = SceneObject::Create<SceneObject>(rows);
            child->setSize({ 10, 10 });
            child->SetActive(false);
        }
    };
    const auto placesOf = [&](std::vector<int> shown) {
        for (int i = 0; i < 5; ++i)
            rows->Children().at(i)->SetActive(std::ranges::find(shown, i) != shown.end());
        Step(2);
        Places places;
        for (const int child : shown)
            places.emplace_back(rows->Children().at(child)->x(), rows->Children().at(child)->y());
        return places;
    };
    start();
    EXPECT_EQ(placesOf({ 1, 2, 4 }), (Places{ { 0, 0 }, { 10, 0 }, { 0, 10 } }));
    EXPECT_EQ(placesOf({ 0, 2 }), (Places{ { 10, 10 }, { 10, 0 } })) << "the place of another isn't taken";
    EXPECT_EQ(placesOf({ 1, 2, 4 }), (Places{ { 0, 0 }, { 10, 0 }, { 0, 10 } }));
    start();
    EXPECT_EQ(placesOf({ 0 }), (Places{ { 10, 10 } })) << "after a restart, too";
    EXPECT_EQ(placesOf({ 0, 3, 4 }), (Places{ { 10, 10 }, { 0, 20 }, { 0, 10 } }));
    Preferences::SetText(QStringLiteral("places"), QStringLiteral("9,3,3,1"));
    start();
    EXPECT_EQ(placesOf({ 1, 2, 3 }), (Places{ { 10, 0 }, { 0, 10 }, { 0, 0 } })) << "of another version";
}

TEST_F(RowsTest, NoticesEveryChange)
{
    const auto rows = Add<Rows>();
    rows->spacing = 0;
    const auto first = SceneObject::Create<SceneObject>(rows),
               second = SceneObject::Create<SceneObject>(rows);
    first->setSize({ 10, 10 });
    second->setSize({ 10, 20 });
    first->SetPosition({}); // from now on, it would move when the rows grow
    const struct {
        const char *what;
        std::function<void()> change;
        int first, second;
    } cases[] = {
        { "a length", [&] { first->setHeight(30); }, 0, 30 },
        { "a value", [&] { rows->spacing = 5; }, 0, 35 },
        { "the order", [&] { first->MoveToLast(); }, 25, 0 },
        { "a place", [&] { second->setY(400); }, 25, 0 },
        { "what is shown", [&] { second->SetActive(false); }, 0, 0 },
    };
    for (const auto &each : cases) {
        Step(3);
        each.change();
        Step();
        EXPECT_EQ(int(first->y()), each.first) << each.what;
        EXPECT_EQ(int(second->y()), each.second) << each.what;
    }
}
}
