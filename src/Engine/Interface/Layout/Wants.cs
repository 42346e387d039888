namespace Murrel;

/// <summary>Room asked for along one axis: at least, at best, and the share in what is left over. Negative means no opinion.</summary>
public readonly record struct Wants(float Min, float Preferred, float Flexible)
{
    public static readonly Wants None = new(-1, -1, -1);

    internal bool IsNone => Min < 0 && Preferred < 0 && Flexible < 0;

    /// <summary>Enough for both.</summary>
    internal Wants Or(Wants other) =>
        new(MathF.Max(Min, other.Min), MathF.Max(Preferred, other.Preferred), MathF.Max(Flexible, other.Flexible));

    /// <summary>Without open opinions: the minimum wins over a smaller preferred length.</summary>
    internal Wants Settled()
    {
        float min = MathF.Max(Min, 0);
        return new(min, MathF.Max(Preferred, min), MathF.Max(Flexible, 0));
    }
}
