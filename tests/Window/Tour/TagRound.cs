using MurrelKovrel.Tests.Menus;

namespace MurrelKovrel.Window.Tests;

/// <summary>
/// Points at everything on a screen that has a tag. Each must say something, and lie neither over its own thing nor over a text that
/// could be read before. What nobody can point at, because it is covered, has to be within reach on another screen of the round.
/// </summary>
sealed class TagRound(Tour tour, TestGame game)
{
    /// <summary>Pixels at the edge of a tag that are nearly clear.</summary>
    const int Edge = 2;

    readonly HashSet<TooltipController> _covered = [], _read = [];
    readonly List<string> _faults = [];

    /// <summary>Keeps one sheet with a picture of each tag.</summary>
    public void Go(string name, SceneObject place)
    {
        game.Hands.MoveTo(new Vector2(2, 2));
        Pass(0.5f);
        var letters = Letters();
        var sheet = new Strip();
        foreach (var trigger in place.GetAllBelow<TooltipController>().FindAll(HasTag))
        {
            if (PointOn(trigger) is not { } point)
            {
                _covered.Add(trigger);
                continue;
            }
            game.Hands.MoveTo(point);
            Pass(0.8f);
            _read.Add(trigger);
            sheet.Add(tour.Look(game, again: true));
            if (FaultOf(trigger, letters) is { } fault) _faults.Add($"{name}: the tag of {MenuVisit.PathOf(trigger.Object)} {fault}.");
        }
        Tour.Keep(sheet.Picture(4), name);
    }

    /// <summary>Fails with all that was wrong on the way.</summary>
    public void End()
    {
        _faults.AddRange(_covered.Except(_read).Select(trigger => $"Nobody can point at {MenuVisit.PathOf(trigger.Object)}."));
        Assert.True(_faults.Count == 0, string.Join('\n', _faults));
    }

    static bool HasTag(TooltipController trigger) =>
        trigger.Panel != null && trigger.Object.GetAll<TooltipContent>() is [.., var content] && content.IsValid();

    static string? FaultOf(TooltipController trigger, bool[] letters)
    {
        var panel = trigger.Panel!;
        if (!panel.Object.Active || panel.Object.Get<TooltipContentHandler>()!.ShownBy != trigger) return "does not come";
        var (tag, own) = (panel.Pixels, trigger.Object.Get<Box>()!.Pixels);
        if (tag.X + Edge < own.Right && own.X + Edge < tag.Right && tag.Y + Edge < own.Top && own.Y + Edge < tag.Top)
            return "lies over its own thing";
        return Covers(tag, letters) ? "lies over a text" : null;
    }

    static bool Covers(Rect tag, bool[] letters)
    {
        for (int y = (int)tag.Y + Edge; y < tag.Top - Edge; y++)
            for (int x = (int)tag.X + Edge; x < tag.Right - Edge; x++)
                if (letters[(Screen.Height - 1 - y) * Screen.Width + x]) return true;
        return false;
    }

    /// <summary>The pixels that change when all texts are taken away, row by row from the top: those of texts that can be read.</summary>
    bool[] Letters()
    {
        var with = tour.Look(game);
        var labels = Find.All<Label>().ConvertAll(label => (Label: label, label.Alpha));
        labels.ForEach(one => one.Label.Alpha = 0);
        var without = tour.Look(game, again: true);
        labels.ForEach(one => one.Label.Alpha = one.Alpha);
        return [.. with.Pixels.Zip(without.Pixels, (one, other) => Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) > 60)];
    }

    /// <summary>Where the pointer reaches it, as near to its middle as may be.</summary>
    static Vector2? PointOn(TooltipController trigger)
    {
        const int Steps = 10;
        var box = trigger.Object.Get<Box>();
        if (box == null) return null;
        var pixels = box.Pixels;
        var points =
            from x in Enumerable.Range(1, Steps - 1)
            from y in Enumerable.Range(1, Steps - 1)
            let point = new Vector2(pixels.X + pixels.Width * x / Steps, pixels.Y + pixels.Height * y / Steps)
            orderby Vector2.DistanceSquared(point, pixels.Center)
            where point.X > 0 && point.Y > 0 && point.X < Screen.Width && point.Y < Screen.Height
            where Murrel.Events.HitAll(point) is [var top, ..] && top.Object.GetAbove<TooltipController>() == trigger
            select (Vector2?)point;
        return points.FirstOrDefault();
    }

    void Pass(float seconds)
    {
        for (int tick = 0; tick < MathF.Round(seconds * 10); tick++) game.Tick(0.1);
    }
}
