#include "GameTest.h"

#include "core/text/Fa.h"
#include "look/Caption.h"
#include "look/Language.h"

#include <QTextLayout>

class CaptionTest : public GameTest {
protected:
    ~CaptionTest() override { Language::SetFarsi(true); }
};

TEST_F(CaptionTest, FollowsTheLanguage)
{
    const auto say = Add<Caption>();
    say->en = "First to 7";
    say->fa = "تا 7 دست";
    EXPECT_EQ(say->Text(), "تا ۷ دست");
    Language::SetFarsi(false);
    EXPECT_EQ(say->Text(), "First to 7");
}

TEST_F(CaptionTest, TextsCanBeClearedAndSetAgain)
{
    const auto say = Add<Caption>();
    const Words words{ "Invited", "دعوت شد" };
    say->SetWords(words);
    say->SetWords({});
    EXPECT_EQ(say->Text(), "");
    say->SetWords(words);
    say->SetText({});
    say->SetWords(words);
    EXPECT_EQ(say->Text(), words.fa);
}

// The first strong character, here a direction mark, sets the line's direction.
TEST_F(CaptionTest, AnEnglishSentenceWithAPersianNameKeepsItsOrder)
{
    const auto direction = [](const Caption &say) { return say.ForQt(say.Text(), {}).at(0).direction(); };
    const auto say = Add<Caption>();
    say->en = "A present for نسیم";
    say->fa = "VIP برای نسیم";
    EXPECT_EQ(direction(*say), QChar::DirR);
    Language::SetFarsi(false);
    EXPECT_EQ(direction(*say), QChar::DirL);
    say->en = "نسیم is here";
    EXPECT_EQ(direction(*say), QChar::DirL);
    say->en = "اول چای، بعد حکم."; // typed by a player
    EXPECT_EQ(direction(*say), QChar::DirR);
}

TEST_F(CaptionTest, ALatinNameIsUnchangedInPersian)
{
    const auto say = Add<Caption>();
    for (const QString &name : QStringList{ "VIP+", "90_Ali", "Ali-90", "_Ali-" }) {
        say->fa = "هدیه‌ای برای " + name;
        const QString text = say->ForQt(say->Text(), {});
        QTextLayout layout(text);
        layout.beginLayout();
        const QTextLine line = layout.createLine();
        layout.endLayout();
        qreal last = -1;
        for (const QChar character : name.sliced(1)) { // the direction changes before the first character
            const qreal place = line.cursorToX(text.indexOf(character));
            EXPECT_GT(place, last) << name.toStdString();
            last = place;
        }
    }
}

TEST_F(CaptionTest, ShowsTextsFromTheGame)
{
    const auto say = Add<Caption>();
    const QString shaped = Fa::faConvert("سلام");
    say->SetText(shaped);
    Language::SetFarsi(false);
    EXPECT_EQ(say->Text(), shaped);
    EXPECT_EQ(say->SizeOf(shaped), say->SizeOf("سلام"));
}
