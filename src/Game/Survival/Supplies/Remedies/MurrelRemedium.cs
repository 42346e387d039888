/*
 * Adds a damage flag to the state that Remedium keeps. Use sets the flag and leaves the remedy
 * available, but a damaged one cannot be locked, so RationingManager no longer offers it for
 * rations. Repair clears the flag, and Add starts a damaged or absent remedy afresh. Saving
 * gathers the flag and the inherited state in one MurrelItemWrapper.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>A remedy of this game. It is not used up but damaged, and stays in the shelter until it is mended or replaced.</summary>
public class MurrelRemedium : Remedium
{
    [Data] MurrelRemediumStaticData _murrelRemediumStaticData = new();
    [Data] IconSizeDefinition? _iconSizeDefinition;
    /// <summary>
    /// Kept beside the inherited RuntimeData, so creating, initializing, saving and loading each
    /// have to handle both.
    /// </summary>
    MurrelRemediumRuntimeData _murrelRemediumRuntimeData = new();

    public MurrelRemediumStaticData MurrelRemediumStaticData => _murrelRemediumStaticData;
    public MurrelRemediumRuntimeData MurrelRemediumRuntimeData => _murrelRemediumRuntimeData;
    public IconSizeDefinition? IconSizeDefinition => _iconSizeDefinition;

    public override void CreateNewRuntimeData()
    {
        // Both halves are renewed together, or the damage of the old state would outlive it.
        base.CreateNewRuntimeData();
        _murrelRemediumRuntimeData = new();
    }

    public override void InitializeWithDefaultData()
    {
        base.InitializeWithDefaultData();
        // The static data decides whether a remedy starts damaged, also when Add initializes it
        // again.
        _murrelRemediumRuntimeData.IsDamaged = _murrelRemediumStaticData.IsDamaged;
    }

    public override bool IsUpgradable() => false;
    public override void Upgrade() => throw new InvalidOperationException("Cannot use Upgrade method in MurrelRemedium object");
    public override void Downgrade() => throw new InvalidOperationException("Cannot use Downgrade method in MurrelRemedium");
    public override void Use() => SetDamage();

    /// <summary>A fresh one replaces a damaged one.</summary>
    public override void Add()
    {
        // One that is available and sound is left as it is, so adding a second changes nothing.
        if (!RuntimeData.IsAvailable || IsDamaged()) InitializeWithDefaultData();
        // Set after initializing, because the default state need not be an available one.
        RuntimeData.IsAvailable = true;
    }

    public override bool IsLockable() => base.IsLockable() && !IsDamaged();
    public override bool IsDamaged() => _murrelRemediumRuntimeData.IsDamaged;
    public virtual void SetDamage() => _murrelRemediumRuntimeData.IsDamaged = true;
    public virtual void Repair() => _murrelRemediumRuntimeData.IsDamaged = false;

    protected override string InnerSerialize() => Records.Write(new MurrelItemWrapper
    {
        IsDamage = IsDamaged(),
        IsAvailable = RuntimeData.IsAvailable,
        Level = RuntimeData.Level,
        Lock = RuntimeData.Lock,
        OnExpedition = RuntimeData.IsOnExpedition,
        IsEnable = RuntimeData.IsEnabled,
    });

    /// <summary>
    /// Mirrors InnerSerialize: a field added to the wrapper has to be handled in both.
    /// </summary>
    protected override void InnerDeserialize(string jsonData)
    {
        var saved = Records.Read<MurrelItemWrapper>(jsonData);
        RuntimeData.IsAvailable = saved.IsAvailable;
        RuntimeData.Level = saved.Level;
        // Is given only the field's name, so the level must have been assigned before.
        CheckSavedLevel(nameof(saved.Level));
        RuntimeData.Lock = saved.Lock;
        RuntimeData.IsOnExpedition = saved.OnExpedition;
        _murrelRemediumRuntimeData.IsDamaged = saved.IsDamage;
        RuntimeData.IsEnabled = saved.IsEnable;
    }
}

public class MurrelRemediumStaticData
{
    [Data] bool _isDamaged;

    /// <summary>At the start of a run.</summary>
    public bool IsDamaged => _isDamaged;
}

public class MurrelRemediumRuntimeData
{
    bool _isDamaged;

    public bool IsDamaged { get => _isDamaged; set => _isDamaged = value; }
}

class MurrelItemWrapper
{
    public bool IsDamage;
    public bool IsAvailable;
    /// <summary>
    /// Level and IsEnable have starting values of their own, as the type defaults would be 0 and
    /// false.
    /// </summary>
    public int Level = 1;
    public bool Lock;
    public bool OnExpedition;
    public bool IsEnable = true;
}
