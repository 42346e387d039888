/*
 * Turns sound files into banks on the SoundBoard and reports what is written wrongly as faults
 * where it stands. At start the buses are added, then the folder, the readers for courses and
 * clips and the check of event paths are handed to the content. Create builds a bank from one file
 * through ReadEvent and ReadRecipe, and fills the clips that FindClip looks up. No samples are
 * made here, and an event can be played only once the board has opened its bank.
 */
namespace Murrel;

/// <summary>
/// Reads <c>content/sounds</c>. Each file is a bank: keys that begin with "event:/" are events, "onRequest" says that it is loaded only
/// by name, and all others are clips for speakers, known as <c>bank/clip</c>.
/// </summary>
internal sealed class SoundFolder(SoundBoard board) : ContentFolder("sounds")
{
    /// <summary>
    /// Holds clips whether or not their bank is on request, so FindClip can hand one out before
    /// that bank is opened.
    /// </summary>
    readonly Dictionary<string, SoundClip> _clips = [];

    [AtStart(1)]
    static void Plug(Engine engine)
    {
        // SoundBoard.Plug must have run before this, as it replaces Current, and banks added to
        // the earlier board would be lost. The buses come before the folder because ReadEvent
        // looks them up.
        var board = SoundBoard.Current;
        var folder = new SoundFolder(board);
        board.AddBus("bus:/");
        foreach (var bus in engine.Content.Program["buses"]?.Items ?? [])
        {
            if (bus.Text.StartsWith("bus:/", StringComparison.Ordinal)) board.AddBus(bus.Text);
            else bus.Fault("A bus is written as \"bus:/Master/Music\".");
        }
        engine.Content.ReadFolder(folder);
        engine.Content.ReadValues(ReadCourse);
        engine.Content.ReadValues(folder.FindClip);
        engine.Content.CheckTexts<SoundEventAttribute>(board.WhyNoEvent);
    }

    protected internal override void Create(ContentFile file)
    {
        var bank = new SoundBank(file.Name) { OnRequest = file.Root["onRequest"]?.Read<bool>() ?? false };
        board.Banks[file.Name] = bank;
        foreach (var item in file.Root.Items)
        {
            if (item.Key == "onRequest") continue;
            if (item.Key.StartsWith("event:/", StringComparison.Ordinal)) bank.Events.Add(ReadEvent(item));
            else if (ReadRecipe(item) is { } recipe) bank.Clips.Add(_clips[$"{file.Name}/{item.Key}"] = new(item.Key, recipe, loop: false));
        }
        foreach (var sound in bank.Events)
        {
            // Compared by name, so a path left by an earlier reading of the same file is no clash.
            // After a fault the later bank still takes the path.
            if (board.Paths.TryGetValue(sound.Path, out var other) && other.Name != bank.Name)
                file.Root[sound.Path]!.Fault($"There is already an event \"{sound.Path}\" in the bank \"{other.Name}\".");
            board.Paths[sound.Path] = bank;
        }
    }

    SoundEvent ReadEvent(Written w)
    {
        var sound = new SoundEvent { Path = w.Key };
        w.Fill(sound, "play");
        // The event is kept despite the fault, and SoundBoard.Create then puts it on "bus:/".
        if (board.FindBus(sound.bus) is null) (w["bus"] ?? w).Fault($"There is no bus \"{sound.bus}\" in program.json.");
        var recipes = w["play"]?.Items ?? [];
        if (recipes.Count == 0) w.Fault("An event needs something to play.");
        foreach (var item in recipes)
            if (ReadRecipe(item) is { } recipe) sound.play.Add(recipe);
        sound.Clips = [.. sound.play.Select(r => new SoundClip(sound.Path, r, sound.loop))];
        return sound;
    }

    static Recipe? ReadRecipe(Written w)
    {
        // The count is for the whole file, so only its growth matters: with 2 faults from earlier
        // items, a third one rejects this recipe.
        int before = w.File.Faults;
        var recipe = new Recipe();
        if (w.Kind != WrittenKind.Map) return w.Fault<Recipe>("A recipe is a map with \"layers\" or \"instruments\".");
        w.Fill(recipe, "instruments", "fades");
        foreach (var item in w["instruments"]?.Items ?? [])
            if (item.Read<Instrument>() is { } instrument) recipe.instruments[item.Key] = instrument;
        foreach (var item in w["fades"]?.Items ?? [])
            if (item.Read<Curve>() is { } curve) recipe.fades[item.Key] = curve;
        if (w.File.Faults > before) return null;

        if (recipe.Fault() is { } fault) return w.Fault<Recipe>(fault);
        // Pairs by order, so Parts must give the layers first, then the instruments, as written;
        // otherwise a fault lands on the wrong item.
        var parts = (w["layers"]?.Items ?? []).Concat(w["instruments"]?.Items ?? []);
        foreach (var (part, written) in recipe.Parts.Zip(parts))
            if (part.Fault(recipe) is { } wrong) written.Fault(wrong);
        return w.File.Faults > before ? null : recipe;
    }

    SoundClip? FindClip(Written w)
    {
        if (w.Kind == WrittenKind.Nothing) return null;
        return _clips.GetValueOrDefault(w.Text) is var clip && clip != null
            ? clip
            : w.Fault<SoundClip>($"There is no sound clip \"{w.Text}\".{Nearest.To(w.Text, _clips.Keys)}");
    }

    /// <summary>A number, a note, or a list of keys.</summary>
    static Course? ReadCourse(Written w)
    {
        if (w.Kind == WrittenKind.Nothing) return null;
        var course = new Course();
        if (w.Kind != WrittenKind.List) course.Add(0, Value(w));
        foreach (var key in w.Items)
        {
            // A faulty key is left out and reading goes on. Equal times pass: after a key at 0.5
            // another at 0.5 is taken, one at 0.4 is not.
            if (key.Items.Count is not (2 or 3) || key.Items[0].Kind != WrittenKind.Number)
                key.Fault("A key is [time, value], or [time, value, ease].");
            else if (key.Items[0].Number < course.EndTime) key.Fault("The keys stand in the order of their times, from 0 on.");
            else if (key.Items.Count == 3 && Ease.Find(key.Items[2].Text) is null) key.Items[2].Fault(Ease.FaultOf(key.Items[2].Text));
            else course.Add((float)key.Items[0].Number, Value(key.Items[1]), key.Items.Count == 3 ? Ease.Find(key.Items[2].Text) : null);
        }
        return course;
    }

    /// <summary>
    /// Notes become hertz, so both kinds may be mixed in one course, as in [[0, 220], [1, "c4"]].
    /// </summary>
    static float Value(Written w)
    {
        if (w.Kind == WrittenKind.Number) return (float)w.Number;
        return Notes.TryRead(w.Text, out float hertz) ? hertz : w.Fault<float>("A number is wanted here, or a note such as \"c4\".");
    }
}
