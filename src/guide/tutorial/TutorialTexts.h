#pragma once

#include "look/Words.h"
#include "platform/records/Record.h"

// A page of rules. `picture` is a name in RulesPicture.qml.
struct TutorialPage {
    Words title;
    Words text;
    QString picture = "";

    void Fields(auto &list) { list("title", title)("text", text)("picture", picture); }
};

// assets/config/tutorial.json
struct TutorialTexts {
    std::vector<TutorialPage> hokm;
    std::vector<TutorialPage> duel;
    std::map<QString, Words> table; // the hints during the first game, by topic

    void Fields(auto &list) { list("hokm", hokm)("duel", duel)("table", table); }
    static const TutorialTexts &All();
};
