#pragma once

// Starts the game without a screen, and tells on its output what it has reached.
int ShowStart(int argc, char **argv);

// What this program alone takes of the machine's memory.
double PrivateMegabytes();
