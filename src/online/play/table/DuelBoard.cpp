#include "DuelBoard.h"

#include "platform/ui/Button.h"

void DuelBoard::Close()
{
    pairPanel->SetActive(false);
    removeCardPanel->SetActive(false);
    chosenPairs = 0;
    removed = 0;
}

#include "moc_DuelBoard.cpp"
