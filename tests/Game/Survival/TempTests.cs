/*
 * Opens a game whose sprites are read as null and prints the crew's size; errors are printed and
 * raised again.
 */
using Ostrel.Tolvane;
namespace MurrelKovrel.Tests.Survival;
public class TempTests
{
    [Fact]
    public void Loads()
    {
        try {
        using var game = TestGame.Open(prepare: e => e.Content.ReadValues<Sprite>(w => null));
        Console.WriteLine(Assets.Get<CharacterList>("run/crew").AllCharacters.Count);
        } catch (Exception e) { Console.WriteLine(e.Message); throw; }
    }
}
