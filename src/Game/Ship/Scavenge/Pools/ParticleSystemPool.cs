/*
 * Lends out copies of effect templates by name and takes them back for reuse. Wake makes the first
 * pool the shared one and runs Initialize, whose SetUp registers each entry in _entries and fills
 * its stack. Until Initialized is set, GetObjectForType gives only an error. A borrower plays the
 * instance, which comes back through PoolObject under its PoolName, so that name must be a key of
 * _entries.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>Keeps particle effects ready by name. The first pool stays for the whole run of the program; later ones switch off.</summary>
public sealed class ParticleSystemPool : Component
{
    /// <summary>A stock grows by a surplus return while it is no larger than this.</summary>
    const int GrowsUpTo = 8;

    /// <summary>Beyond this many times its stock, what returns is destroyed.</summary>
    const int SurplusFactor = 4;

    public List<ParticleSystemEntry> Entries = [];

    readonly Dictionary<string, ParticleSystemEntry> _entries = [];

    public static ParticleSystemPool? I { get; private set; }

    public bool Initialized { get; private set; }

    public IEnumerator<Wait> Initialize(List<ParticleSystemEntry>? entries, Action? callback)
    {
        if (entries is not null)
        {
            foreach (var entry in entries) SetUp(entry);
            yield return Wait.Frame;
        }
        yield return Wait.Frame;
        Initialized = true;
        callback?.Invoke();
    }

    public ParticleSystemEntry? GetEntry(string name)
    {
        if (!_entries.TryGetValue(name, out var entry)) Log.Error($"ParticleSystemPool entry not found for key: {name}", this);
        return entry;
    }

    /// <summary>
    /// An inactive instance that belongs to the caller until it returns; none, with an error, for a name that is unknown.
    /// </summary>
    public PoolableParticleSystem? GetObjectForType(string? name, bool onlyPooled)
    {
        if (!Initialized) return Fail($"was asked for {name} before the pool was set up");
        if (string.IsNullOrEmpty(name)) return Fail("name is null of empty");
        if (GetEntry(name) is not { } entry || entry.Template == null) return Fail($"has no template for {name}");
        while (entry.Pooled.TryPop(out var pooled))
        {
            if (pooled != null)
            {
                pooled.Object.SetParent(null);
                return pooled;
            }
            // Fail serves only to log here; the loop goes on to the next instance, and an empty
            // stack leads to a fresh copy or, with onlyPooled, to null.
            Fail("popped a null or destroyed element from the pool. " + (entry.Pooled.Count > 0 ? "Trying Next." : ""));
        }
        if (onlyPooled) return null;
        var made = Copy(entry.Template);
        made.Object.ObjectName = entry.Template.Object.ObjectName + "_not_pooled";
        return made;
    }

    public void PoolObject(string? name, PoolableParticleSystem instance)
    {
        if (string.IsNullOrEmpty(name) || GetEntry(name) is not { } entry) return;
        instance.Object.SetParent(Object);
        // An instance returned twice would otherwise be on the stack twice and be lent to two
        // borrowers at once.
        if (entry.Pooled.Contains(instance)) return;
        // A return to a full stock raises the stock by one: from 2 with 2 waiting it becomes 3
        // with 3 waiting. At 9 it stops growing, and further returns pile up until 37 wait, since
        // 37 is the first count above 4 * 9; the next one is destroyed.
        if (entry.RuntimeCount <= GrowsUpTo && entry.Pooled.Count >= entry.RuntimeCount) entry.RuntimeCount++;
        else if (entry.Pooled.Count > SurplusFactor * entry.RuntimeCount)
        {
            Destroy(instance.Object);
            return;
        }
        entry.Pooled.Push(instance);
    }

    protected override void Wake()
    {
        if (I != null)
        {
            // Only the first pool fills itself; a later one returns before Initialize.
            Object.Active = false;
            return;
        }
        I = this;
        Object.SetParent(null);
        Scenes.Keep(this);
        Run(Initialize(Entries, null));
    }

    protected override void TearDown()
    {
        // A later pool that goes away must not clear the reference to the first.
        if (ReferenceEquals(I, this)) I = null;
    }

    /// <summary>
    /// The names have to agree because borrowers ask by entry name while instances return by
    /// PoolName.
    /// </summary>
    protected override void Check(Report report)
    {
        foreach (var entry in Entries)
        {
            if (entry.Template == null) report.Fault(entry, $"The entry \"{entry.Name}\" has no template.");
            else if (entry.Template.Object.ObjectName != entry.Name || entry.Template.PoolName != entry.Name)
                report.Fault(entry, $"The template of \"{entry.Name}\" must have that name, also as its PoolName.", nameof(entry.Name));
            else if (entry.Template.Object.Active)
                report.Fault(entry, $"The template of \"{entry.Name}\" is active and would play in the pool.", nameof(entry.Template));
        }
    }

    void SetUp(ParticleSystemEntry entry)
    {
        // Kept apart because entry.Name is overwritten below, while _entries stays keyed by the
        // name as it was here.
        string key = entry.Name;
        if (!_entries.TryAdd(key, entry))
        {
            Log.Error($"An element with the same key already exists in the pool: {key}", this);
            return;
        }
        entry.ResetRuntimeCount();
        // The stack's constructor throws on a negative capacity.
        entry.Pooled = new(Math.Max(entry.RuntimeCount, 0));
        if (entry.Template == null)
        {
            Log.Error($"ParticleSystemPool.Initialize has no template for {key}", this);
            return;
        }
        entry.Name = entry.Template.Object.ObjectName;
        for (int i = 0; i < entry.Count; i++)
        {
            var instance = Copy(entry.Template, Object);
            instance.Object.ObjectName = entry.Name;
            PoolObject(key, instance);
        }
    }

    PoolableParticleSystem? Fail(string what)
    {
        Log.Error("ParticleSystemPool.GetObjectForType " + what, this);
        return null;
    }

    [AtStart]
    static void Begin() => I = null;
}
