namespace Ostrel.Tolvane;

/// <summary>How a durable item is doing.</summary>
public class ItemRuntimeData : IItemRuntimeData
{
    /// <summary>Events may give a thing more than it is authored with, up to this.</summary>
    public const int MostDurability = 999;

    [Data] int _durability;
    [Data] bool _isDamaged;

    /// <summary>Below 1 a sound item is damaged and a damaged one lost; from 1 on it is sound.</summary>
    public int Durability
    {
        get => _durability;
        set
        {
            _durability = Math.Min(value, MostDurability);
            if (value >= 1)
            {
                _isDamaged = false;
            }
            else if (_isDamaged)
            {
                _isDamaged = false;
                IsAvailable = false;
            }
            else
            {
                _isDamaged = true;
                _durability = 0;
            }
        }
    }

    public bool IsDamaged { get => _isDamaged; set => _isDamaged = value; }
}
