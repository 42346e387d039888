using System.Globalization;
using System.Text;
using Ostrel.Legacy;

namespace Ostrel.MurrelKovrel;

/// <summary>What one difficulty means in the house. Times are seconds; the game goes by nothing else.</summary>
public struct SDifficultyData
{
    public int PrepareTime;
    [Data(Required = true)] public int ScavengeTime;
    public int StartDay;
    public SPairValue ItemsCollected, FamilyMembersCollected, FoodCollected, WaterCollected, SuitcaseStock;
    public SPairValue ExpeditionSicknessFalloutChance, ExpeditionSicknessPostFalloutChance;
    public SPairValue ExpeditionRaidersFollowChance, ExpeditionInventoryDmgChance;
    public List<SceneObject>? ExactItemsCollected;
    public List<string>? SurvivalParams;
    public List<SurvivalCondition>? SurvivalConditions;
    public bool DayOneDeathsIgnored, LastSurvivorStaysSane;

    /// <summary>One line for each time and each kind of haul that is above zero, in the words of the older table of texts.</summary>
    public readonly string GetText(Localization texts)
    {
        var lines = new StringBuilder();
        if (PrepareTime > 0) Line("exploretime", PrepareTime);
        if (ScavengeTime > 0) Line("scavengetime", ScavengeTime);
        (string, SPairValue)[] hauls = [("food", FoodCollected), ("water", WaterCollected), ("items", ItemsCollected),
            ("family", FamilyMembersCollected)];
        foreach (var (term, pair) in hauls)
        {
            pair.GetValues(out string first, out string separator, out string second);
            if (pair.Available) Line(term, first, separator, second);
        }
        return lines.ToString();

        void Line(string term, params object[] values) =>
            lines.AppendFormat(CultureInfo.InvariantCulture, texts.GetValue("menu_game_diff_" + term), values).Append('\n');
    }
}

public struct SDifficultyCollection
{
    [Data(Required = true)] public SDifficultyData Easy, Normal, Hard;

    /// <summary>All zero without a difficulty.</summary>
    public readonly SDifficultyData Of(EGameDifficulty difficulty) => difficulty switch
    {
        EGameDifficulty.EASY => Easy,
        EGameDifficulty.NORMAL => Normal,
        EGameDifficulty.HARD => Hard,
        _ => default,
    };
}

/// <summary>The least and the most.</summary>
public struct SPairValue
{
    public int Value1, Value2;

    public readonly bool Available => Value1 > 0 || Value2 > 0;

    /// <summary>Drawn anew each time, both ends included.</summary>
    public readonly int Value => Dice.Int(Value1, Value2 + 1);

    /// <summary>The pieces of "2-5", or of "3" when both are the same.</summary>
    public readonly void GetValues(out string first, out string separator, out string second)
    {
        first = Value1.ToString(CultureInfo.InvariantCulture);
        (separator, second) = Value1 == Value2 ? ("", "") : ("-", Value2.ToString(CultureInfo.InvariantCulture));
    }
}

public sealed class SurvivalCondition
{
    public override string ToString() => "SURVIVAL CONDITION";
}
