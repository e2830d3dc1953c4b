#include "Visitor.h"

using namespace Qt::StringLiterals;

const std::vector<Visitor::Reaction> &Visitor::Reactions()
{
    static const std::vector<Reaction> reactions{
        { {}, "particles/heart" },
        { { u"Bravo!"_s, u"آفرین!"_s }, "reactions/cool" },
        { { u"What a card!"_s, u"عجب برگی!"_s }, "reactions/wow" },
        { { u"Ha ha!"_s, u"ها ها!"_s }, "reactions/laugh" },
        { { u"So close!"_s, u"حیف شد!"_s }, "reactions/cry" },
        { { u"Oh come on!"_s, u"ای بابا!"_s }, "reactions/angry" },
        { { u"Tea is on me"_s, u"چای مهمان من"_s }, "reactions/tea" },
        { { u"For you!"_s, u"تقدیم به تو"_s }, "reactions/rose" },
        { { u"Touch wood!"_s, u"چشم نخوری!"_s }, "reactions/nazar" },
    };
    return reactions;
}

void Visitor::ShowReaction(int reactionIndex)
{
    if (reactionIndex < 0 || reactionIndex >= int(Reactions().size()))
        return;
    const Reaction &reaction = Reactions()[reactionIndex];
    if (reactionIndex == 0)
        ShowReaction(Sprite(QLatin1StringView(reaction.picture)));
    else
        ShowReaction(reaction.words);
}

#include "moc_Visitor.cpp"
