/*
 * Fades a sign's board and words together. Late asks CoversSigns whether the board's place in the
 * picture is covered, then moves the shared alpha _seen towards 0 or 1.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>A sign with words that fades while something of the interface covers it.</summary>
public sealed class FadingSign : Component
{
    const float FadeTime = 0.2f;

    SpriteRenderer _board = null!;
    LabelRenderer[] _words = [];
    float _seen = 1;

    protected override void Wake()
    {
        _board = Object.Get<SpriteRenderer>()!;
        _words = [.. Object.GetAllBelow<LabelRenderer>(inactive: true)];
    }

    protected override void Late()
    {
        var camera = Camera.Main;
        float wanted = camera != null && CoversSigns.Cover(SeenPlace.Of(_board, camera)) ? 0 : 1;
        if (_seen == wanted) return;
        float step = Clock.Step / FadeTime;
        // Min and Max stop the fade exactly at its goal, which the equality test above relies on.
        // A 0.05 s frame moves alpha by 0.25.
        _seen = wanted > _seen ? MathF.Min(wanted, _seen + step) : MathF.Max(wanted, _seen - step);
        _board.Alpha = _seen;
        foreach (var word in _words) word.Color = word.Color.WithAlpha(_seen);
    }

    protected override void Check(Report report)
    {
        if (Object.Get<SpriteRenderer>() == null) report.Fault("The board of a sign is a SpriteRenderer on the same object.");
    }
}
