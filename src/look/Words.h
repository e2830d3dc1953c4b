#pragma once

#include <QString>

class FieldList;

// A text in both languages, in reading order: only labels shape Persian.
//     ui->OpenErrorPanel({ .en = u"ID copied"_s, .fa = u"شناسه کپی شد"_s });
struct Words {
    QString en;
    QString fa;

    // Splits "English_Persian", the configuration's format. A single text is used for both.
    static Words Halves(const QString &text);

    void Fields(FieldList &list);
    bool operator==(const Words &) const = default;
};
