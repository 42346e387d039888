namespace Ostrel.Tolvane;

/// <summary>How an item is doing in this run. Saved as it stands.</summary>
public class IItemRuntimeData
{
    [Data] int _level = 1;
    [Data] bool _isAvailable;
    [Data] bool _lock;
    [Data] bool _isOnExpedition;
    [Data] bool _isEnabled = true;

    /// <summary>Counted from 1.</summary>
    public int Level { get => _level; set => _level = value; }

    /// <summary>Reserved by a choice, a ration or a plan.</summary>
    public bool Lock { get => _lock; set => _lock = value; }
    public bool IsOnExpedition { get => _isOnExpedition; set => _isOnExpedition = value; }

    /// <summary>The family owns it now.</summary>
    public virtual bool IsAvailable { get => _isAvailable; set => _isAvailable = value; }
    public virtual bool IsEnabled { get => _isEnabled; set => _isEnabled = value; }
}
