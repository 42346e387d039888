namespace MurrelKovrel.Tests.Runners;

/// <summary>Tells for how long somebody has pushed without getting anywhere.</summary>
sealed class Progress
{
    /// <summary>Metres.</summary>
    public const float Somewhere = 0.3f;

    Vector3 _from;
    double _since;

    /// <summary>To be told in every frame. Gives seconds.</summary>
    public float Note(Vector3 place, bool pushing)
    {
        if (!pushing || FloorGrid.Between(place, _from) >= Somewhere) (_from, _since) = (place, Clock.Time);
        return (float)(Clock.Time - _since);
    }
}
