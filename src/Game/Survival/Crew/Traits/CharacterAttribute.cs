namespace Ostrel.Tolvane;

/// <summary>An ability that events test.</summary>
public class CharacterAttribute : CharacterProperty
{
    [Data] AttributeLevel[] _levels = [];

    public IReadOnlyList<AttributeLevel> Levels => _levels;

    /// <summary>The first level that holds the value, both ends included. An empty one, and an error, when none does.</summary>
    public AttributeLevel GetAttributeLevel(float value)
    {
        foreach (var level in _levels)
            if (level.Range.Contains(value, true)) return level;
        Log.Error($"There is no attribute level for this value {Texts.Number(value)} in {ObjectName}", this);
        return default;
    }

    /// <summary>What the crew can do together. Everybody counts a little, those who are alive and here by their ability.</summary>
    public static float CalculateTeamAttributeValue(string attributeId)
    {
        var manager = CharacterManager.Instance;
        if (manager == null) return 0;
        float sum = 0;
        foreach (var character in manager.GetCharacterList().CharactersInGame)
        {
            var data = character.RuntimeData;
            if (data.IsAlive() && data.IsDrawnOnShip()) sum += data.GetAttributeById(attributeId)?.Value ?? 0;
        }
        return manager.GetCharacterList().GetCharacterCount() * 0.125f + sum * 0.25f * 0.5f;
    }

    protected override void Check(Report report)
    {
        float reached = 0;
        foreach (var level in _levels.OrderBy(level => level.Range.Min))
        {
            if (level.Range.Min > reached) break;
            reached = Math.Max(reached, level.Range.Max);
        }
        if (reached < 1) report.Fault($"No level holds the values above {Texts.Number(reached)}.", nameof(_levels));
    }
}
