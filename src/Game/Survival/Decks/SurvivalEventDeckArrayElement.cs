namespace Ostrel.Tolvane;

/// <summary>One event of a deck.</summary>
public sealed class SurvivalEventDeckArrayElement
{
    [Data(Required = true)] SurvivalEvent _survivalEvent = null!;
    [Data(Required = true)] float _probability;
    [Data] bool _locked;

    public SurvivalEvent SurvivalEvent => _survivalEvent;

    /// <summary>Weight in the draw, beside the other events of the deck.</summary>
    public float Probability => _probability;

    /// <summary>Kept for authors; nothing asks it.</summary>
    public bool Locked => _locked;
}
