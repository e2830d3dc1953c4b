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
    const auto caption = Add<Caption>();
    caption->en = "7% more";
    caption->fa = "7% بیشتر";
    EXPECT_EQ(caption->Text(), "۷٪ بیشتر");
    Language::SetFarsi(false);
    EXPECT_EQ(caption->Text(), "7% more");
}

TEST_F(CaptionTest, TextsCanBeClearedAndSetAgain)
{
    const auto caption = Add<Caption>();
    const Words words{ "Invited", "دعوت شد" };
    caption->SetWords(words);
    caption->SetWords({});
    EXPECT_EQ(caption->Text(), "");
    caption->SetWords(words);
    caption->SetText({});
    caption->SetWords(words);
    EXPECT_EQ(caption->Text(), words.fa);
}

// The first strong character, here a direction mark, sets the line's direction.
TEST_F(CaptionTest, AnEnglishSentenceWithAPersianNameKeepsItsOrder)
{
    const auto direction = [](const Caption &caption) {
        return caption.ForQt(caption.Text(), {}).at(0).direction();
    };
    const auto caption = Add<Caption>();
    caption->en = "A present for نسیم";
    caption->fa = "VIP برای نسیم";
    EXPECT_EQ(direction(*caption), QChar::DirR);
    Language::SetFarsi(false);
    EXPECT_EQ(direction(*caption), QChar::DirL);
    caption->en = "نسیم is here";
    EXPECT_EQ(direction(*caption), QChar::DirL);
    caption->en = "اول چای، بعد حکم."; // typed by a player
    EXPECT_EQ(direction(*caption), QChar::DirR);
}

TEST_F(CaptionTest, ALatinNameIsUnchangedInPersian)
{
    const auto caption = Add<Caption>();
    for (const QString &name : QStringList{ "VIP+", "90_Ali", "Ali-90", "_Ali-" }) {
        caption->fa = "هدیه‌ای برای " + name;
        const QString text = caption->ForQt(caption->Text(), {});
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
    const auto caption = Add<Caption>();
    const QString shaped = Fa::faConvert("سلام");
    caption->SetText(shaped);
    Language::SetFarsi(false);
    EXPECT_EQ(caption->Text(), shaped);
    EXPECT_EQ(caption->SizeOf(shaped), caption->SizeOf("سلام"));
}
