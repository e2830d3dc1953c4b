#pragma once

#include "look/Words.h"
#include "server/api/Post.h"

// Explains the server's refusal to the player. Usually, something has changed in the meantime: a player or a
// city is gone, or a price is different. Returns `otherwise` for other errors.
Words WhyRefused(const Post::Respond &why, const Words &otherwise);
