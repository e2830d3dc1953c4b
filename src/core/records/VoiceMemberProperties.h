#pragma once

#include "platform/records/Record.h"

// What those who lead a clan have decided about a member's voice. It travels as the text of this record,
// under his id, among the properties of the clan's channel.
struct VoiceMemberProperties {
    bool hasPermission = false;

    void Fields(auto &list) { list("hasPermission", hasPermission); }
};
