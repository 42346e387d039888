namespace Ostrel.Tolvane;

/// <summary>What a ration does to a need.</summary>
public class Influence
{
    [Data] CharacterNeed _need;
    [Data(Required = true)] float _value;

    public CharacterNeed Need => _need;

    /// <summary>Added to the need.</summary>
    public float Value => _value;
}

/// <summary>All that a ration does to needs at one level of the item.</summary>
public class InfluencesList
{
    [Data] List<Influence> _influences = [];

    public List<Influence> Influences => _influences;
}
