/*
 * Picks tracks by style, in order or at random, once through or without end, and remembers what
 * was played. A new order starts from the beginning.
 */
namespace Ostrel.Legacy;

public enum EPlaybackStyle { NONE = 0, SEQUENCE = 1, LOOPED_SEQUENCE = 2, RANDOM = 3, LOOPED_RANDOM = 4 }

/// <summary>Says which track of a list comes next.</summary>
sealed class TrackOrder(AudioEntry[] tracks, EPlaybackStyle style)
{
    readonly HashSet<int> _played = [];
    int _next;

    /// <summary>None when the list is over.</summary>
    public AudioEntry? Next() => tracks.Length == 0 ? null : style switch
    {
        EPlaybackStyle.SEQUENCE when _next < tracks.Length => tracks[_next++],
        EPlaybackStyle.LOOPED_SEQUENCE => tracks[_next++ % tracks.Length],
        EPlaybackStyle.LOOPED_RANDOM when tracks.Length == 1 => tracks[0],
        EPlaybackStyle.RANDOM or EPlaybackStyle.LOOPED_RANDOM when _played.Count < tracks.Length => tracks[Draw()],
        _ => null,
    };

    int Draw()
    {
        int index = Dice.Looks.Int(0, tracks.Length);
        while (_played.Contains(index)) index = (index + 1) % tracks.Length;
        // Clearing before the last track is added starts a new round in which only that track
        // counts as played, so it cannot follow itself. With three tracks, {0, 1} and a draw of 2
        // leave {2}. A single track would fill the set, hence its own case in Next.
        if (style == EPlaybackStyle.LOOPED_RANDOM && _played.Count >= tracks.Length - 1) _played.Clear();
        _played.Add(index);
        return index;
    }
}
