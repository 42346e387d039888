/*
 * Plays the Playground scene with keys pressed from outside the game. One test holds a key until
 * the crate has been pushed; the other changes the keyboard layout and checks the names that the
 * key rows show. Key events arrive in their own time, so each step waits for its effect in the
 * game.
 */
namespace MurrelKovrel.Window.Tests;

/// <summary>The furnished room, played with real keys.</summary>
public class PlaygroundTests(Display display)
{
    [Fact]
    public void The_player_walks_to_the_crate_and_pushes_it()
    {
        display.NeedHands();
        using var game = new ShownGame(display, "Playground");
        game.Settle();
        game.RunUntil(() => Find.First<KeyRow>()!.Object.GetBelow<Label>()!.Text.Length > 0);
        game.Look("playground before");
        var crate = Find.Named("Crate")!;
        float before = crate.Position.Z;
        Outside.Do("keydown", "w");
        game.RunUntil(() => crate.Position.Z > before + 1);
        Outside.Do("keyup", "w");
        // The release has to arrive as well, or the game would end with the key still held.
        game.RunUntil(() => !RawInput.Held(Key.W));
        game.Look("playground after");
    }

    [Fact]
    public void On_a_french_keyboard_keys_are_called_by_what_they_print()
    {
        display.NeedHands();
        using var game = new ShownGame(display, "Playground");
        // Set only once the window is open, because the screen forgets the layout when its last
        // window closes.
        Outside.SetKeyboard("fr");
        try
        {
            game.Settle();
            App.Language = "fr";
            // Places of Q, W, A and M on a US keyboard, as the system counts them.
            string[] places = ["24", "25", "38", "58"], shown = ["A", "Z", "Q", ","];
            var rows = Find.All<KeyRow>();
            for (int i = 0; i < places.Length; i++)
            {
                rows[i].Listen();
                game.Tick();
                // Sent by number, as a place on the keyboard: 24 prints Q on a US layout and A on
                // a French one, so the first row must end in ": A".
                Outside.Do("keydown", places[i]);
                game.RunUntil(() => rows[i].Object.GetBelow<Label>()!.Text.EndsWith($": {shown[i]}", StringComparison.Ordinal));
                Outside.Do("keyup", places[i]);
                game.Tick();
            }
            game.Look("playground azerty");
        }
        finally
        {
            // The layout belongs to the screen and not to the game, so it is put back even after a
            // failure.
            Outside.SetKeyboard("us");
        }
    }
}
