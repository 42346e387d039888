namespace Ostrel.Tolvane;

/// <summary>How a stretch of an attribute's values is called and shown.</summary>
public struct AttributeLevel
{
    [Data] SRange _range;
    [Data] Sprite? _icon;
    [Data] Sprite? _teamIcon;
    [Data] LocalizedText _name;
    [Data] float _scavengeValue;

    public readonly SRange Range => _range;
    public readonly Sprite? Icon => _icon.FromPack();

    /// <summary>Shown for the value of the whole crew.</summary>
    public readonly Sprite? TeamIcon => _teamIcon.FromPack();
    public readonly LocalizedText Name => _name;
    public readonly float ScavengeValue => _scavengeValue;
}
