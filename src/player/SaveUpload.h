#pragma once

#include "server/api/Post.h"

// What OwnPlayer::SaveOnline does, for who wants to know what the server has made of it.
void UploadSave(const Post::Callback &onDone, const Post::Callback &onError);

// For whoever has none yet, because the start waited for the server in vain: others know him by his name.
// Whoever had one before begins anew with its save, and neither callback runs.
void MakeAccount(const Post::Callback &onDone, const Post::Callback &onError);
