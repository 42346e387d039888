/*
 * Checks the list that calls everybody who has a part in the evening or the morning: who may
 * register, in which order they are called and what happens when one of them throws. Callbacks
 * write their names into shared notes, and the tests compare these with the expected sequence.
 * Errors are logged rather than thrown, so they are fetched from the game's log afterwards.
 */
namespace MurrelKovrel.Tests.Days;

public class EndOfDayListenerListTests
{
    /// <summary>Callbacks that note their name, and may do something else.</summary>
    sealed class Part(string name, List<string> notes, Action<Part>? also = null)
    {
        public void Evening()
        {
            notes.Add(name);
            also?.Invoke(this);
        }

        public void Morning() => Evening();
    }

    /// <summary>
    /// The test framework makes a new instance of the class for each test, so game, list and notes
    /// are fresh. Each test takes the game into a using of its own to close it.
    /// </summary>
    readonly TestGame _game = TestGame.Open();
    readonly EndOfDayListenerList _list = new();
    readonly List<string> _notes = [];

    /// <summary>
    /// The enumerator does its work when it is stepped. Nothing here makes it wait, so one step
    /// goes through all layers.
    /// </summary>
    void Evening() => _list.NotifyEndOfDay().MoveNext();

    Part Register(string name, string layer, int order, bool force = false, Action<Part>? also = null)
    {
        var part = new Part(name, _notes, also);
        // The owner passed here is the test class, and that is the name which appears in the error
        // text, not Part.
        _list.RegisterOnEndOfDay(part.Evening, layer, order, this, force);
        return part;
    }

    [Fact]
    public void A_taken_order_is_refused_unless_it_is_forced()
    {
        using var game = _game;
        Register("first", "Goals", 6);
        Register("refused", "Goals", 6);
        string error = game.ExpectError("on layer Goals with order 6").Text;
        Assert.EndsWith("This method will not be registered.", error);
        Evening();
        Assert.Equal(["first"], _notes);

        Register("forced", "Goals", 6, force: true);
        _notes.Clear();
        Evening();
        // Both have order 6, and the one that registered first is called first.
        Assert.Equal(["first", "forced"], _notes);
    }

    [Fact]
    public void Layers_come_in_their_order_whoever_joins_or_leaves_meanwhile()
    {
        using var game = _game;
        Register("reset", "Reset", 0);
        Register("last", "Visuals", int.MaxValue, also: self => _list.UnregisterOnEndOfDay(self.Evening, "Visuals"));
        Register("leaves", "Visuals", 1, also: self => _list.UnregisterOnEndOfDay(self.Evening, "Visuals"));
        // Runs at order 2. Order 3 is still to come, so guest joins this evening; order 0 has
        // passed, so too late has to wait for the next call.
        Register("invites", "Visuals", 2, also: _ =>
        {
            Register("too late", "Visuals", 0);
            Register("guest", "Visuals", 3);
        });
        Register("game ends", "EndGame", 9);
        var elsewhere = Register("stays", "PrepareSystem", 1);
        // It is registered on PrepareSystem, so taking it off Reset must change nothing.
        _list.UnregisterOnEndOfDay(elsewhere.Evening, "Reset");

        Evening();
        Assert.Equal(["game ends", "stays", "leaves", "invites", "guest", "last", "reset"], _notes);
        _notes.Clear();
        _list.UpdateVisualLayer();
        Assert.Equal(["too late", "invites", "guest"], _notes);
        // The second call ran invites again, whose two registrations now meet orders that are
        // taken.
        game.ExpectError("on layer Visuals with order 0");
        game.ExpectError("on layer Visuals with order 3");
    }

    [Fact]
    public void Who_fails_is_named_and_keeps_nobody_from_their_part()
    {
        using var game = _game;
        Register("fails", "Update", 15, also: _ => throw new InvalidOperationException("The soup has gone."));
        Register("one of two fails", "Reset", 3, also: _ =>
        {
            // Guard turns an exception into false and a logged error that bears the place of the
            // callback around it, here Reset 3. The callback itself goes on.
            Assert.False(_list.Guard(() => throw new InvalidOperationException("No second helping.")));
            Assert.True(_list.Guard(() => _notes.Add("the other")));
        });
        var morning = new Part("morning", _notes, _ => throw new InvalidOperationException("It is dark."));
        _list.RegisterOnDayStarted(morning.Morning, "ChangeFinished", 1);
        // Same layer and order as the one before, without force: for the start of the day this is
        // not refused.
        _list.RegisterOnDayStarted(new Part("later", _notes).Morning, "ChangeFinished", 1);

        Evening();
        _list.NotifyDayStarted();
        Assert.Equal(["fails", "one of two fails", "the other", "morning", "later"], _notes);
        var error = game.ExpectError("The soup has gone.");
        Assert.Equal("End of day, \"Update\" 15, EndOfDayListenerListTests: The soup has gone.", error.Text);
        Assert.Contains(nameof(Part), error.Exception!.ToString());
        Assert.StartsWith("End of day, \"Reset\" 3", game.ExpectError("No second helping.").Text);
        Assert.StartsWith("Day started, \"ChangeFinished\" 1", game.ExpectError("It is dark.").Text);
    }
}
