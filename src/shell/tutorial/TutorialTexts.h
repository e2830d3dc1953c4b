#pragma once

#include "platform/records/Record.h"

struct TutorialText {
    QString en;
    QString fa;

    void Fields(FieldList &list) { list("en", en)("fa", fa); }
};

// A page of rules with the pictures that show them.
struct TutorialPage {
    TutorialText title;
    TutorialText text;
    std::vector<QString> pictures;

    void Fields(FieldList &list) { list("title", title)("text", text)("pictures", pictures); }
};

// assets/config/tutorial.json
struct TutorialTexts {
    std::vector<TutorialPage> hokm;
    std::vector<TutorialPage> duel;
    std::map<QString, TutorialText> table; // said during the first game, by what happens there

    void Fields(FieldList &list) { list("hokm", hokm)("duel", duel)("table", table); }
    static const TutorialTexts &All();
};
