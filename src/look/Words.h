#pragma once

#include <QString>

class FieldList;

// A text in both languages, in the order in which it is read: only labels shape Persian.
//     ui->OpenErrorPanel({ .en = u"Id Copied"_s, .fa = u"شناسه شما کپی شد"_s });
struct Words {
    QString en;
    QString fa;

    // Of "English_Persian", as the configuration has them. One text alone stands for both.
    static Words Halves(const QString &text);

    void Fields(FieldList &list);
    bool operator==(const Words &) const = default;
};
