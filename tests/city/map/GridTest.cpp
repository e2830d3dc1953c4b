#include "GameTest.h"

#include "city/map/GridManager.h"

TEST(GridTest, CellsAreCentred)
{
    const GridManager grid(QSize(8, 8));
    EXPECT_TRUE(grid.IsWithinBounds({ -4, -4 }));
    EXPECT_TRUE(grid.IsWithinBounds({ 3, 3 }));
    EXPECT_FALSE(grid.IsWithinBounds({ 4, 0 }));
    EXPECT_FALSE(grid.IsWithinBounds({ 0, -5 }));
    EXPECT_FALSE(grid.IsFootprintWithinBounds({ 3, 0 }, 2));
    EXPECT_TRUE(grid.IsFootprintWithinBounds({ 9, 9 }, 0));
    EXPECT_EQ(grid.FindFreePlace(), QPoint(0, 0));
    EXPECT_EQ(GridManager(QSize(9, 9)).Cells().size(), 64u);
}

TEST(GridTest, PositionsConvertBackToCells)
{
    for (const int size : { 1, 2, 3, 5 }) {
        for (const QPoint anchor : { QPoint(0, 0), QPoint(-8, 7), QPoint(3, -5) })
            EXPECT_EQ(GridManager::AnchorAt(GridManager::WorldOf(anchor, size), size), anchor) << size;
    }
    EXPECT_EQ(GridManager::AnchorAt(GridManager::WorldOf({ 0, 0 }), 2), QPoint(0, 0)); // between two cells
}
