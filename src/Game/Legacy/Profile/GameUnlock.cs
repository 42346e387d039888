using System.Globalization;

namespace Ostrel.Legacy;

public enum EGameUnlockType { NONE = 0, HAT = 1, PERK = 2, DECOR = 3, CHARACTER = 4 }

/// <summary>Something that the older profile can unlock. Its id is also the name of its record.</summary>
public sealed class GameUnlock : Asset
{
    [Data] string _id = "", _name = "", _descr = "", _icon = "";
    [Data] EGameUnlockType _type;
    [Data] List<string> _targets = [];
    [Data] List<SKeyValuePair> _parameters = [];

    public string Id => _id;
    public EGameUnlockType Type => _type;
    public string Name => _name;
    public string Description => _descr;
    public string Icon => _icon;
    public IReadOnlyList<string> Targets => _targets;
    public List<SKeyValuePair> Values => _parameters;
    public bool Unlocked { get; private set; }

    public void Unlock(bool unlocked) => Unlocked = unlocked;

    public string? GetParameter(string key) => _parameters.Find(pair => pair.Id == key).Val;

    /// <summary>False when it is missing or empty. Raises when it is no truth value.</summary>
    public bool GetParameterBool(string key, out bool value) => Parse(key, bool.Parse, out value);

    /// <summary>False when it is missing or empty. Raises when it is no whole number.</summary>
    public bool GetParameterInt(string key, out int value) => Parse(key, text => int.Parse(text, CultureInfo.InvariantCulture), out value);

    public bool IsTarget(string target) => _targets.Contains(target);

    public string? GetTarget() => _targets.FirstOrDefault();

    public string[]? GetTargets() => _targets.Count > 0 ? [.. _targets] : null;

    bool Parse<T>(string key, Func<string, T> parse, out T value) where T : struct
    {
        string text = GetParameter(key) ?? "";
        value = text.Length > 0 ? parse(text) : default;
        return text.Length > 0;
    }
}
