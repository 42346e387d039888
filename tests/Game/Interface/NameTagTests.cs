/*
 * Checks where the tags of people and things appear, in a boat scene and in a shelter scene. For
 * each person, the test points at them by pointer or by control, takes the pixel rectangle of the
 * tag and compares it with the rectangles of the people drawn on the screen. Those come from Seen,
 * which projects their sprites through the main camera, so both sides are in picture pixels.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Rooms;
using MurrelKovrel.Tests.Ship;

namespace MurrelKovrel.Tests.Interface;

/// <summary>Where a family sits close together, each tag belongs to the one who is pointed at.</summary>
public class NameTagTests
{
    /// <param name="thing">Its tag hangs beside it, whoever sits there.</param>
    /// <param name="statuses">With them a tag is so large that it may cover bodies, but no face.</param>
    [Theory]
    [InlineData("Screen", true, false)]
    [InlineData("Screen", true, true)]
    [InlineData("Screen", true, false, "thirsty", "hungry")]
    [InlineData("Table", false, false)]
    [InlineData("Table", false, true)]
    [InlineData("Table", false, false, "thirsty", "hungry")]
    public void What_is_said_of_one_hangs_on_nobody_else(string thing, bool aboard, bool byKeys, params string[] statuses)
    {
        // Only one of the two scenes is opened. The other variable stays null, which a using
        // declaration accepts.
        using var boat = aboard ? Lifeboat.New() : null;
        using var run = aboard ? null : SurvivalRun.New();
        var game = aboard ? boat!.Game : run!.Game;
        if (aboard) boat!.ReadLog();
        else if (byKeys) run!.Book.Open();
        if (byKeys) HandCursor.Present!.EnterGamepadMode();
        game.Tap(Key.Backspace);
        game.Run(0.5f);

        var people = Find.All<CharacterSlot>();
        Assert.Equal(4, people.Count);
        if (statuses.Length > 0) people.ForEach(one => Room.Make(one.GetCharacter()!.Guid, statuses));
        foreach (var one in people)
        {
            var tag = TagOf(one.Object);
            // With statuses, the others count only by their faces, but the person pointed at still
            // counts with the whole body.
            Assert.DoesNotContain(people, other => tag.Overlaps(Seen(other, onlyFace: statuses.Length > 0 && other != one)));
            Assert.True(tag.X >= 0 && tag.Y >= 0 && tag.Right <= Screen.Width && tag.Top <= Screen.Height);
        }
        // The thing's own tag, by contrast, has to reach over at least one person.
        Assert.Contains(people, one => TagOf(Find.Named(thing)!).Overlaps(Seen(one, onlyFace: false)));

        Rect TagOf(SceneObject pointedAt)
        {
            if (byKeys) pointedAt.Child("Spot")!.Get<Control>()!.Select();
            else game.Hands.MoveTo(Room.PointAt(pointedAt));
            game.Run(0.8f);
            var trigger = pointedAt.Get<TooltipController>()!;
            Assert.True(trigger.Panel!.Object.Active && trigger.Panel.Object.Get<TooltipContentHandler>()!.ShownBy == trigger);
            return trigger.Panel.Pixels;
        }
    }

    static Rect Seen(CharacterSlot person, bool onlyFace)
    {
        Vector2[] corners = [.. person.Object.GetAllBelow<SpriteRenderer>().Where(one => one.SwitchedOn && one.Sprite != null)
            .SelectMany(one => (Vector3[])[one.Bounds.Min, one.Bounds.Max]).Select(corner => Camera.Main!.ToPicture(corner).AsVector2())];
        var (min, max) = (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
        // Y grows upwards, so the face is the top 40 percent: a body from 100 to 300 gives a face
        // from 220 to 300.
        return Rect.Between(onlyFace ? min with { Y = float.Lerp(max.Y, min.Y, 0.4f) } : min, max);
    }
}
