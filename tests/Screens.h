#pragma once

#include "TestProgram.h"

#include <QString>

// A screen for the program `screens`, which draws it in both languages and two lengths. Any *Screens.cpp in
// tests/ can add some:
//     SCREEN(Home) { Scenes::Load("Home"); ... }
// The QML pages in look/pages are drawn without this.
struct Screen {
    Screen(const char *name, void (*setUp)());

    const char *name;
    void (*setUp)();
};

#define SCREEN(name)                                       \
    static void SetUp##name();                             \
    static const Screen Screen##name(#name, &SetUp##name); \
    static void SetUp##name()
