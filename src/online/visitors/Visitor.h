#pragma once

#include "look/Words.h"
#include "player/BasePlayer.h"

// The portrait of a spectator, with his reactions.
class Visitor : public BasePlayer {
    Q_OBJECT
    QML_ELEMENT

public:
    using BasePlayer::BasePlayer;
    using BasePlayer::ShowReaction;

    struct Reaction {
        Words words; // empty for the heart
        const char *picture;
    };
    // The heart comes first, then the comments.
    static const std::vector<Reaction> &Reactions();
    void ShowReaction(int reactionIndex); // unknown ones aren't shown
};
