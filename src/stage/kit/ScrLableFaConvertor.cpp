#include "ScrLableFaConvertor.h"

#include "WordSpliter.h"
#include "look/Label.h"

void ScrLableFaConvertor::Started()
{
    if (!lable)
        lable = FindAncestor<Label>();
    lable->SetText(WordSpliter::SplitTheWord(lable->Text(), wordsNumInRow > 1 ? int(wordsNumInRow) : 0));
}

void ScrLableFaConvertor::ChekInputsOnChange()
{
    lable->SetText(WordSpliter::SplitTheWord(lable->Text(), wordsNumInRow));
}

#include "moc_ScrLableFaConvertor.cpp"
