#pragma once

#include <QString>

class FieldList;

// A text in both languages, in the order in which it is read: only labels shape Persian.
//     ui->OpenErrorPanel({ .en = u"Id Copied"_s, .fa = u"شناسه شما کپی شد"_s });
struct Words {
    QString en;
    QString fa;

    void Fields(FieldList &list);
    bool operator==(const Words &) const = default;
};
