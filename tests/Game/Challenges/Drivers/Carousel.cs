using Ostrel.MurrelKovrel.Menu;
using static MurrelKovrel.Tests.Menus.MenuVisit;

namespace MurrelKovrel.Tests.Challenges;

/// <summary>
/// Works the challenge screens of any program that stands in the menu, with the real pointer. Challenges go by their word.
/// </summary>
public static class Carousel
{
    public static Challenge Named(string word) => Assets.Get<Challenge>("challenges/chl_" + word);

    public static Challenge In(string slot) => Thing("Hand/" + slot).Get<ChallengeSlotController>()!.Challenge!;

    /// <summary>From the first screen to the challenge's description.</summary>
    public static void Describe(TestGame game, string word)
    {
        if (Find.First<IntroController>() != null) game.Hands.Click(Murrel.Screen.Size / 2);
        game.Hands.Click(Thing("Challenges"));
        for (int turn = 0; In("Middle") != Named(word); turn++)
        {
            if (turn == 20) throw new InvalidOperationException($"The carousel does not hold \"{word}\".");
            game.Hands.Click(Thing("Next"));
        }
        game.Hands.Click(Thing("Choose"));
    }

    public static void Start(TestGame game, string word)
    {
        Describe(game, word);
        game.Hands.Click(Thing("Start"));
        LetThemMoveOut(game);
    }
}
