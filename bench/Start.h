#pragma once

// Starts the game without a window, and prints what it has reached, with the time.
int ShowStart(int argc, char **argv);

// The private memory of this process.
double PrivateMegabytes();
