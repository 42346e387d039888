namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>The dark of a house without light, with a pool of light round the player.</summary>
public sealed class DarkHouse : Component
{
    [Data] SceneObject _pool;

    /// <summary>How much larger the pool is once the end is filmed, which shows more than the player: all that he holds is to be seen.</summary>
    [Data] float _filmed = 2.4f;

    /// <summary>Another camera films from now on.</summary>
    public void Film() => _pool.LocalScale = new(_filmed, _filmed, 1);
}
