namespace Murrel;

/// <summary>Toggles of which one is on at most.</summary>
public sealed class ToggleGroup : Component
{
    [Data] bool mayBeOff;

    /// <summary>The player can switch the last one off. Code always can.</summary>
    public bool MayBeOff { get => mayBeOff; set => mayBeOff = value; }

    /// <summary>The one that is on, or null.</summary>
    public Toggle? On => Members.Find(t => t != null && t.On);

    internal List<Toggle> Members { get; } = [];

    public void AllOff()
    {
        foreach (var toggle in Members.ToArray())
            if (toggle != null) toggle.On = false;
    }

    internal void LeaveOnly(Toggle on)
    {
        foreach (var toggle in Members.ToArray())
            if (toggle != null && toggle != on) toggle.On = false;
    }
}
