namespace Ostrel.Core;

/// <summary>Posters to choose from.</summary>
public sealed class PosterList : Asset
{
    [Data] Poster[] _posters = [];

    public IReadOnlyList<Poster> Posters => _posters;
}
