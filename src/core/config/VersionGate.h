#pragma once

struct ChallengeStep;

// Whether a row of the configuration is meant for this version of the game: its "since_version" and
// "max_version" may leave out older and newer ones. A version that can't be read leaves out none.
bool IsForThisVersion(const ChallengeStep &step);
