#include "Printing.h"

#include "core/records/ModelTypes.h"
#include "core/records/NumberInText.h"
#include "platform/records/Record.h"

using namespace Qt::StringLiterals;

namespace {

struct Author {
    NumberInText<int> avatar;
    NumberInText<bool> vip;
    NumberInText<VerificationType> badge;

    void Fields(FieldList &list) { list("avatar", avatar)("VIP", vip)("badge", badge); }
};

}

TEST(NumberInTextTest, IsWrittenAsATextAndReadsNumbersToo)
{
    const struct {
        QString json;
        int avatar;
        bool vip;
        VerificationType badge;
    } cases[]{ { uR"({"avatar":"17","VIP":"1","badge":"2"})"_s, 17, true, VerificationType::Gold },
               { uR"({"avatar":17,"VIP":"0","badge":1})"_s, 17, false, VerificationType::Blue },
               { uR"({"avatar":"abc","VIP":"2"})"_s, 0, false, VerificationType::None },
               { uR"({"avatar":"-1","VIP":"-1"})"_s, -1, false, VerificationType::None } };
    for (const auto &[json, avatar, vip, badge] : cases) {
        const auto author = FromDocument<Author>(json);
        EXPECT_EQ(int(author.avatar), avatar) << json.toStdString();
        EXPECT_EQ(bool(author.vip), vip) << json.toStdString();
        EXPECT_EQ(VerificationType(author.badge), badge) << json.toStdString();
    }
    EXPECT_EQ(ToDocument(Author{ 5, false, VerificationType::Green }),
              uR"({"avatar":"5","VIP":"0","badge":"3"})"_s);
    EXPECT_THROW(FromDocument<Author>(uR"({"avatar":[1]})"_s), RecordError);
}
