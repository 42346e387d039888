using MurrelKovrel.Tests.Menus;

namespace MurrelKovrel.Window.Tests;

/// <summary>
/// Points at everything on a screen that has a tag. Each must say something, without lying over its own thing or over a text that could
/// be read before. Whatever nobody can point at is remembered until another screen shows it.
/// </summary>
sealed class TagRound(Tour tour, TestGame game)
{
    /// <summary>Pixels by which the smooth edge of a letter or of a label may lie outside.</summary>
    const int Edge = 2;

    readonly HashSet<TooltipController> _hidden = [], _read = [];
    readonly List<string> _faults = [];

    public void Go(string name, SceneObject place)
    {
        game.Hands.MoveTo(new Vector2(2, 2));
        Pass(0.5f);
        var letters = Letters();
        var strip = new Strip();
        int read = 0;
        foreach (var trigger in place.GetAllBelow<TooltipController>())
        {
            if (!HasTag(trigger)) continue;
            if (PointAt(trigger) is not { } point)
            {
                _hidden.Add(trigger);
                continue;
            }
            game.Hands.MoveTo(point);
            Pass(0.8f);
            _read.Add(trigger);
            read++;
            strip.Add(tour.Look(game, again: true));
            string thing = $"{name}: {MenuVisit.PathOf(trigger.Object)}";
            if (!trigger.Panel!.Object.Active || trigger.Panel.Object.Get<TooltipContentHandler>()!.ShownBy != trigger)
            {
                _faults.Add($"{thing} says nothing.");
                continue;
            }
            var (tag, own) = (trigger.Panel.Pixels, trigger.Object.Get<Box>()!.Pixels);
            if (Meet(tag, own)) _faults.Add($"{thing}: the tag covers its own thing. {tag} {own}");
            int covered = CountIn(letters, tag);
            if (covered > 0) _faults.Add($"{thing}: the tag covers {covered} pixels of text. {tag}");
        }
        if (read > 0) Tour.Keep(strip.Picture(4), name);
        else _faults.Add($"{name}: there is nothing to point at.");
    }

    public void End()
    {
        _hidden.ExceptWith(_read);
        foreach (var one in _hidden) _faults.Add($"Nobody can point at {MenuVisit.PathOf(one.Object)}.");
        Assert.True(_faults.Count == 0, string.Join('\n', _faults));
    }

    static bool HasTag(TooltipController trigger) =>
        trigger.Panel != null && trigger.Object.GetAll<TooltipContent>() is [.., var content] && content.IsValid();

    /// <summary>Which pixels belong to a text that can be read: those that change when all texts are taken away.</summary>
    bool[] Letters()
    {
        var with = tour.Look(game);
        var labels = Find.All<Label>().ConvertAll(label => (Label: label, label.Alpha));
        labels.ForEach(one => one.Label.Alpha = 0);
        var without = tour.Look(game, again: true);
        labels.ForEach(one => one.Label.Alpha = one.Alpha);
        return [.. with.Pixels.Zip(without.Pixels, (one, other) => Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) > 60)];
    }

    static int CountIn(bool[] letters, Rect tag)
    {
        int count = 0;
        for (int y = (int)tag.Y + Edge; y < tag.Top - Edge; y++)
            for (int x = (int)tag.X + Edge; x < tag.Right - Edge; x++)
                if (letters[(Screen.Height - 1 - y) * Screen.Width + x]) count++;
        return count;
    }

    static bool Meet(Rect one, Rect other) =>
        one.X + Edge < other.Right && other.X + Edge < one.Right && one.Y + Edge < other.Top && other.Y + Edge < one.Top;

    /// <summary>The place nearest to its middle at which the pointer reaches it.</summary>
    static Vector2? PointAt(TooltipController trigger)
    {
        const int Steps = 9;
        var box = trigger.Object.Get<Box>();
        if (box == null) return null;
        var pixels = box.Pixels;
        var places =
            from x in Enumerable.Range(1, Steps)
            from y in Enumerable.Range(1, Steps)
            let place = new Vector2(pixels.X + pixels.Width * x / (Steps + 1), pixels.Y + pixels.Height * y / (Steps + 1))
            orderby Vector2.DistanceSquared(place, pixels.Center)
            where place.X > 0 && place.Y > 0 && place.X < Screen.Width && place.Y < Screen.Height
            where Murrel.Events.HitAll(place) is [var top, ..] && top.Object.GetAbove<TooltipController>() == trigger
            select (Vector2?)place;
        return places.FirstOrDefault();
    }

    void Pass(float seconds)
    {
        for (int tick = 0; tick < MathF.Round(seconds * 10); tick++) game.Tick(0.1);
    }
}
