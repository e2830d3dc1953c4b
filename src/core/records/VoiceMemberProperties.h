#pragma once

#include "platform/records/Record.h"

// Whether a clan member may speak. Stored as text in the properties of the clan's voice channel, by his id.
struct VoiceMemberProperties {
    bool hasPermission = false;

    void Fields(auto &list) { list("hasPermission", hasPermission); }
};
