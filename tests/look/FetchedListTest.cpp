#include "GameTest.h"

#include "look/FetchedList.h"
#include "look/Label.h"

#include <QQmlComponent>
#include <QQmlEngine>

class FetchedListTest : public GameTest {
protected:
    FetchedListTest() : row(qmlEngine(&Scenes::Stage()))
    {
        row.setData("import Tavirel\nLabel { width: 100; height: 100 }", QUrl());
        list = Add<FetchedList>();
        list->list = SceneObject::Create<VirtualList>(list);
        list->list->setSize({ 100, 300 });
        list->row = &row;
        list->rowSize = 100;
    }

    void Show(const std::vector<QString> &names)
    {
        list->Show<Label>(names, [](Label &cell, const QString &name) { cell.SetText(name); });
        Step();
    }

    QString Shown()
    {
        QString names;
        for (const auto &cell : list->list->FindAll<Label>())
            names += cell->ActiveSelf() ? cell->Text() : QString();
        return names;
    }

    QQmlComponent row;
    Ref<FetchedList> list;
};

TEST_F(FetchedListTest, ShowsANoticeInsteadOfRows)
{
    EXPECT_EQ(list->phase, FetchedList::Fetching);
    list->ShowFailure();
    EXPECT_EQ(list->phase, FetchedList::Failed);
    Show({});
    EXPECT_EQ(list->phase, FetchedList::Empty);
    Show({ "a", "b" });
    EXPECT_EQ(list->phase, FetchedList::Filled);
    EXPECT_EQ(Shown(), "ab");
}

TEST_F(FetchedListTest, KeepsItsRowsIfAReloadFails)
{
    Show({ "a", "b" });
    list->ShowFailure();
    EXPECT_EQ(list->phase, FetchedList::Filled);
    EXPECT_EQ(Shown(), "ab");
    list->Clear();
    Step();
    EXPECT_EQ(list->phase, FetchedList::Fetching);
    EXPECT_EQ(Shown(), "");
}
