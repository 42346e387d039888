namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>Everything that a lost challenge has asked for, with a tick at whatever is down the hatch.</summary>
public sealed class BurntList : Component
{
    [Data] BurntListEntry _entry;

    protected override void Start()
    {
        var challenge = GameSessionData.Instance!.CurrentChallenge;
        if (challenge == null) return;
        var asked = new Dictionary<ScavengeItem, int>();
        foreach (var item in challenge.Collectables)
        {
            int number = asked[item] = asked.GetValueOrDefault(item) + 1;
            Copy(_entry, Object).Show(item, isSaved: item.Amount >= number);
        }
    }
}

/// <summary>One thing on that list.</summary>
public sealed class BurntListEntry : Component
{
    [Data] Image _thing;
    [Data] SceneObject _tick;

    public ScavengeItem Item { get; private set; } = null!;
    public bool IsTicked => _tick.Active;

    public void Show(ScavengeItem item, bool isSaved) => (Item, _thing.Sprite, _tick.Active) = (item, item.Icon, isSaved);
}
