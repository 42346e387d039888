namespace Ostrel.Tolvane;

/// <summary>A medal to earn. Medals are counted by their names.</summary>
public class Medal : OstrelDataAsset
{
    [Data] Sprite? _iconWhite;
    [Data] Sprite? _menuIconNotAchieved;
    [Data] Sprite? _menuIconNormal;
    [Data] Sprite? _endingIconNotAchieved;
    [Data] Sprite? _endingIconAchievedNow;

    public Sprite? IconWhite => _iconWhite;
    public Sprite? MenuIconNotAchieved => _menuIconNotAchieved;
    public Sprite? MenuIconNormal => _menuIconNormal;
    public Sprite? EndingIconNotAchieved => _endingIconNotAchieved;
    public Sprite? EndingIconAchievedNow => _endingIconAchievedNow;
}

/// <summary>A goal that earns a medal.</summary>
public class MedalReward
{
    public bool DisplayTextBold;
    public Goal Goal;
    public Medal Medal;
}

/// <summary>So many medals of a kind, earned anywhere.</summary>
public class MedalRequirement
{
    public Medal Medal;
    [Data(Required = true)] public int Number;
}
