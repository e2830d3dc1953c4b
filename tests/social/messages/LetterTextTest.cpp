#include "GameTest.h"

#include "look/Caption.h"
#include "look/Language.h"
#include "social/messages/LetterText.h"

using namespace Qt::StringLiterals;

class LetterTextTest : public GameTest {
protected:
    ~LetterTextTest() override { Language::SetFarsi(wasFarsi); }

    const bool wasFarsi = Language::IsFarsi();
};

TEST_F(LetterTextTest, KnownLettersAreTranslated)
{
    const struct {
        QString sent, en, fa = sent;
    } texts[] = {
        { u"خوش آمدی!"_s, u"Welcome!"_s },
        { u"کاربر Sara2 برای شما درخواست دوستی فرستاده، به بخش دوستان بروید"_s,
          u"Sara2 sent you a friend request. Find it under Friends."_s,
          u"Sara2 می‌خواهد دوستت باشد. در «دوستان» به او جواب بده."_s },
        { u"نفر 3 جدول شهرها شدی. جایزه‌ات را بردار!"_s,
          u"You're number 3 on the \"Cities\" leaderboard. Collect your prize!"_s },
        { u"تیمی که گفته بودی برد: 1 جام مال توست."_s, u"Your team won: 1 cup is yours."_s },
        { u"تیمی که گفته بودی برد: 13 جام مال توست."_s, u"Your team won: 13 cups are yours."_s },
        { u"Ali برای تولدت هدیه فرستاده.\nخوش آمدی!"_s,
          u"Ali sent you a birthday gift.\nخوش آمدی!"_s }, // the sender's own words
        { u"حالا عضو اکیپ خورشید هستی"_s, u"\u200EYou are now a member of the clan خورشید"_s },
        { u"سلام"_s, u"سلام"_s },
        { u""_s, u""_s },
    };
    for (const auto &[sent, en, fa] : texts) {
        Language::SetFarsi(false);
        EXPECT_EQ(LetterText(sent), en);
        Language::SetFarsi(true);
        EXPECT_EQ(LetterText(sent), QString(fa).replace(u'1', u'۱').replace(u'3', u'۳'));
    }
}

TEST_F(LetterTextTest, APersianNameDoesntReverseAnEnglishText)
{
    Language::SetFarsi(false);
    const auto shown = [](const QString &text) {
        Caption label;
        label.SetText(LetterText(text));
        return label.ForQt(label.Text(), {});
    };
    const QString english = shown(u"سارا آنلاین شد"_s), persian = shown(u"سلام Sara"_s);
    EXPECT_TRUE(english.contains(u"سارا is online"_s));
    EXPECT_NE(english.front(), persian.front()); // each starts with a mark for its direction
}
