#pragma once

#include "look/Words.h"
#include "server/api/Post.h"

// What the server's refusal means to the player. Most often others have changed something while he was
// looking at it: a player has gone, a city, a price. Any other failure is what the caller says.
Words WhyRefused(const Post::Respond &why, const Words &otherwise);
