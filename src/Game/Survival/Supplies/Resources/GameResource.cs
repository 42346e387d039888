/*
 * Pairs a resource with an amount and counts how much of it is reserved. Lock and Unlock move only
 * the reservation, never the amount itself, so whoever pays has to lower Amount separately. The
 * operators work on two amounts of the same resource and throw when the resources differ.
 */
namespace Ostrel.Tolvane;

/// <summary>An amount of one resource, part of which a choice or a plan may have reserved.</summary>
public class GameResource
{
    public const string CHEMICAL_ID = "resource_chemical";
    public const string MINERAL_ID = "resource_mineral";
    public const string POWER_ID = "resource_power";

    public Resource Resource = null!;
    public int Amount;
    int _plannedUse;

    public GameResource() { }

    public GameResource(Resource resource, int amount = 0)
    {
        Resource = resource;
        Amount = amount;
    }

    /// <summary>What is not reserved.</summary>
    public int CurrentAmount => Amount - _plannedUse;

    /// <summary>
    /// With 10 held and 4 reserved, 6 more can be locked but 7 cannot.
    /// </summary>
    public bool CanLock(int amount) => Amount - amount - _plannedUse >= 0;

    /// <summary>
    /// A reservation that does not fit is dropped without a word; ask CanLock first to know.
    /// </summary>
    public void Lock(int amount)
    {
        if (CanLock(amount)) _plannedUse += amount;
    }

    public void Unlock(int amount)
    {
        // Giving back more than is reserved changes nothing: with 4 reserved, Unlock(5) leaves 4.
        if (_plannedUse - amount >= 0) _plannedUse -= amount;
    }

    /// <summary>
    /// The result is a new object without reservations, and no bound is applied: 3 - 5 gives -2.
    /// </summary>
    public static GameResource operator +(GameResource a, GameResource b) => new(Common(a, b), a.Amount + b.Amount);
    public static GameResource operator -(GameResource a, GameResource b) => new(Common(a, b), a.Amount - b.Amount);
    public static bool operator <(GameResource a, GameResource b) => Common(a, b) != null && a.Amount < b.Amount;
    public static bool operator >(GameResource a, GameResource b) => Common(a, b) != null && a.Amount > b.Amount;
    public static bool operator <=(GameResource a, GameResource b) => Common(a, b) != null && a.Amount <= b.Amount;
    public static bool operator >=(GameResource a, GameResource b) => Common(a, b) != null && a.Amount >= b.Amount;

    /// <summary>Amounts of different things cannot be compared.</summary>
    static Resource Common(GameResource a, GameResource b) =>
        a.Resource.Equals(b.Resource) ? a.Resource : throw new InvalidOperationException();

    public override string ToString() => $"{Resource.Name.Text} ({Amount})";

    /// <summary>The same amount, of which nothing is reserved.</summary>
    public virtual GameResource Clone() => new(Resource, Amount);
}
