#pragma once

namespace Server {

// Creates computer players with furnished cities, once, so that even the first player here has cities to
// visit.
void InviteNeighbours();

}
