namespace Murrel;

public enum ConflictAnswer
{
    /// <summary>Nothing changes, and the listener ends as cancelled.</summary>
    Cancel,
    /// <summary>The new binding is added; the others stay.</summary>
    Add,
    /// <summary>Nothing has been heard, and it goes on listening.</summary>
    Ignore,
}

/// <summary>
/// Waits for the next thing that the player does with one controller and binds it in a map. It hears only what goes down, or leaves its
/// rest by half, after the frame in which it began. Several may listen at once; each ends as mapped or as cancelled.
/// </summary>
public sealed class InputListener(ControllerMap map, ActionId action)
{
    /// <summary>Pixels that a mouse must go to mean its axis.</summary>
    const float MouseWay = 30;

    readonly Dictionary<int, float> _rest = [];
    long _begun = -1;

    /// <summary>What is listened for.</summary>
    public bool Buttons { get; set; } = true;
    public bool Axes { get; set; } = true;

    /// <summary>Of an axis, what part of it; of a button, whether it moves the action up or down.</summary>
    public AxisRange Range { get; set; }

    /// <summary>
    /// Gets every binding in any of the player's maps that the same element works, with its map. Without it all are added.
    /// </summary>
    public Func<IReadOnlyList<(Binding Binding, ControllerMap Map)>, ConflictAnswer>? Conflict { get; set; }

    public event Action<Binding>? Mapped;
    public event Action? Cancelled;

    public ControllerMap Map => map;

    public bool IsListening => _begun >= 0;

    public void Start()
    {
        _begun = Clock.Frame;
        _rest.Clear();
        if (!Inputs.Current.Listeners.Contains(this)) Inputs.Current.Listeners.Add(this);
        foreach (var element in AxesOfController) _rest[element] = map.Controller is Mouse ? 0 : map.Controller.Axis(element);
    }

    /// <summary>Ends it as cancelled.</summary>
    public void Stop()
    {
        if (!End()) return;
        Cancelled?.Invoke();
    }

    IEnumerable<int> AxesOfController => Elements.Of(map.Controller.Kind).Where(e => e.Kind == ElementKind.Axis).Select(e => e.Id);

    internal void NextFrame()
    {
        if (Clock.Frame <= _begun || Heard() is not { } heard) return;
        var scale = Input.DefaultMap(map.Controller, map.Category, map.Layout)?.Of(action).FirstOrDefault()
            ?? Input.Vocabulary.Maps.Where(m => m.IsFor(map.Controller)).SelectMany(m => m.Bindings)
                .FirstOrDefault(b => b.Action == action.Number);
        var binding = heard with
        {
            Action = action.Number,
            Range = heard.Element == ElementKind.Axis ? Range : AxisRange.Full,
            Contribution = Range == AxisRange.Negative ? Pole.Negative : Pole.Positive,
            Scale = scale?.Scale ?? 1,
        };
        var owner = Inputs.Current.Players.FirstOrDefault(p => p.Maps.Contains(map));
        var conflicts = (owner?.Maps ?? [map]).Where(m => m.Controller == map.Controller)
            .SelectMany(m => m.ConflictsWith(binding).Select(b => (b, m))).ToArray();
        var answer = conflicts.Length > 0 ? Conflict?.Invoke(conflicts) : null;
        if (answer == ConflictAnswer.Cancel) Stop();
        if (answer is ConflictAnswer.Cancel or ConflictAnswer.Ignore) return;
        // The answer may have stopped it.
        if (!End()) return;
        Mapped?.Invoke(map.Add(binding));
    }

    bool End()
    {
        if (!IsListening) return false;
        _begun = -1;
        Inputs.Current.Listeners.Remove(this);
        return true;
    }

    Binding? Heard()
    {
        if (map.Controller is Keyboard)
        {
            var key = Buttons ? RawInput.KeysDown.FirstOrDefault(RawInput.Down) : Key.None;
            return key == Key.None ? null : new() { Key = key, ElementName = Elements.Shown(key) };
        }
        foreach (var element in Elements.Of(map.Controller.Kind))
        {
            var binding = new Binding { Element = element.Kind, ElementId = element.Id, ElementName = element.Shown };
            if (element.Kind == ElementKind.Button)
            {
                if (Buttons && map.Controller.Down(binding)) return binding;
                continue;
            }
            float value = map.Controller.Axis(element.Id);
            bool left = map.Controller is Mouse
                ? Math.Abs(_rest[element.Id] += value) > MouseWay
                : Math.Abs(value - _rest[element.Id]) >= Controller.Half;
            if (Axes && left) return binding;
        }
        return null;
    }
}
