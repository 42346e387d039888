/*
 * Supplies components and assets whose effects a test can read back. Doorbell waits and then
 * raises its calls, Lamp keeps what it is told, and Person and Visitor hold references to other
 * objects. Left and Right each nest a Twin, so that the short name fits two types.
 */
namespace Murrel.Tests;

/// <summary>A small world for the tests of content files.</summary>
public sealed class Doorbell : Component
{
    [Data] float _delay = 0.5f;
    [Data] Calls _onRing = new();

    protected internal override void Start() => Run(Ring());

    IEnumerator<Wait> Ring()
    {
        yield return Wait.Seconds(_delay);
        _onRing.Raise();
    }
}

public sealed class Lamp : Component
{
    public int Flashes { get; private set; }
    public float Light { get; set; }
    public void Flash() => Flashes++;
    public void Dim(float light) => Light = light;
}

public enum Mood { CALM, GRIM }

public sealed class Person : Asset
{
    [Data] string _guid = "";
    [Data] Mood _mood = Mood.GRIM;
    [Data] List<Person> _friends = [];

    public Mood Mood => _mood;
    public List<Person> Friends => _friends;
    public List<string> Seen { get; } = [];
    protected internal override string Identity => _guid;
    /// <summary>
    /// Each entry joins a friend's _guid to the size of that friend's own list at this moment: "b"
    /// with two friends gives "b2", but "b0" if its list is still empty.
    /// </summary>
    protected internal override void Enable() => Seen.AddRange(_friends.Select(f => f._guid + f._friends.Count));
}

public sealed class Visitor : Component
{
    [Data] Person? _host;
    [Data] Lamp? _torch;
    public Person? Host => _host;
    public Lamp? Torch => _torch;
}

public static class Left
{
    public sealed class Twin : Component;
}

public static class Right
{
    public sealed class Twin : Component;
}
