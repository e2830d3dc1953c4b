#pragma once

struct ChallengeStep;

// Whether a row of the configuration applies to this version of the game, between its "since_version" and
// "max_version". Invalid limits are ignored.
bool IsForThisVersion(const ChallengeStep &step);
