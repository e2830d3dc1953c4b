#pragma once

#include "server/api/Post.h"

// Like OwnPlayer::SaveOnline, but passes on the server's response.
void UploadSave(const Post::Callback &onDone, const Post::Callback &onError);

// Creates an account if the player has none yet, because the server didn't answer at the start. If the server
// finds an old account of his, the game restarts with its save, and neither callback is called.
void MakeAccount(const Post::Callback &onDone, const Post::Callback &onError);
