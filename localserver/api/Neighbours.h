#pragma once

namespace Server {

// Computer players with furnished cities, so that also the first player here has somebody to visit. They
// come once.
void InviteNeighbours();

}
