namespace Ostrel.Legacy;

/// <summary>One level that the older settings offer. Its key is the name of a level in <c>program.json</c>.</summary>
public sealed class QualitySetting
{
    [Data] string _name = "", _key = "";

    public string Name => _name;
    public string Key => _key;

    /// <summary>Does nothing when no level has that name.</summary>
    public void Set()
    {
        int level = Quality.Levels.ToList().FindIndex(one => one.name == _key);
        if (level >= 0) Quality.Set(level);
    }
}
