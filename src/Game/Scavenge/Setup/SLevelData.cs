using Ostrel.MurrelKovrel.Scavenge;

namespace Ostrel.MurrelKovrel;

/// <summary>The templates of a setup.</summary>
public struct SLevelData
{
    /// <summary>For a scene that has a <see cref="LevelGenerator"/> in place of a house.</summary>
    public SceneObject? HouseTemplate;
    public LayoutFlow? FlowData;

    /// <summary>Who runs: Osbert, and Livia.</summary>
    public SceneObject? PlayerTemplate, TamselaTemplate;
    public SceneObject[]? LevelTemplates;

    public readonly SceneObject? GetLevelTemplate(int index) => LevelTemplates?.ElementAtOrDefault(index);

    public readonly SceneObject? GetRandomLevelTemplate() =>
        LevelTemplates is { Length: > 0 } ? LevelTemplates[Dice.Int(0, LevelTemplates.Length)] : null;
}

/// <summary>The last move of a camera, along its own axes.</summary>
public struct SCamParams
{
    public Vector3 Relocation;
    public float Time;
    public string? EaseType;
}

public readonly record struct SKeyValuePair(string Id, string Val);
