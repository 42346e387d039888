namespace Murrel;

/// <summary>A button that shows which key an action has, and takes another one.</summary>
public sealed class KeyRow : Component
{
    [Data(Required = true)] string action = "", category = "";
    [Data] Pole pole;

    /// <summary>What the player reads before the key.</summary>
    [Data] string caption = "";

    InputListener? _listener;

    /// <summary>The keyboard's layout for the player's language.</summary>
    public static int Layout => App.Language.StartsWith("fr", StringComparison.OrdinalIgnoreCase) ? 1 : 0;

    /// <summary>Waits for the next key. One that the same map has already changes nothing.</summary>
    public void Listen()
    {
        if (_listener is { IsListening: true } || Find() is not ({ } old, { } map)) return;
        _listener = new(map, action)
        {
            Axes = false,
            Range = pole == Pole.Negative ? AxisRange.Negative : AxisRange.Positive,
            Conflict = taken => taken.Any(t => t.Map == map) ? ConflictAnswer.Cancel : ConflictAnswer.Add,
        };
        _listener.Mapped += binding =>
        {
            map.Remove(old.Id);
            Log.Info($"{caption} is now on {binding.ElementName}.");
            Show();
        };
        _listener.Cancelled += Show;
        _listener.Start();
        Write("press a key");
    }

    protected internal override void Frame()
    {
        // Input may become ready later than this.
        if (Input.Ready && _listener is null && Shown.Text.Length == 0) Show();
    }

    Label Shown => Object.GetBelow<Label>()!;

    void Show() => Write(Find().Binding?.ElementName ?? "nothing");

    void Write(string key) => Shown.Text = $"{caption}: {key}";

    (Binding? Binding, ControllerMap? Map) Find()
    {
        var map = Input.Player(0).Map(ControllerKind.Keyboard, 0, Input.Vocabulary.Category(category)!.Number, Layout);
        return (map?.Of(action).FirstOrDefault(b => b.Contribution == pole), map);
    }
}
