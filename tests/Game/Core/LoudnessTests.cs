/*
 * Measures the game's sounds through SoundProof and holds them to limits in decibels and LUFS. The
 * lists at the top sort events by their role, and each test turns what breaks its limit into a
 * line of text, so that an empty result passes and a failure names the sound and its level. The
 * game has to stay open while measuring, since the events come from it. Much of the measuring runs
 * in parallel, so the order of the lines in a failure says nothing.
 */
namespace MurrelKovrel.Tests;

public sealed class LoudnessTests
{
    /// <summary>Tune, bass, chords and drums of each piece; empty where it has none.</summary>
    static readonly (string Piece, string Tune, string Bass, string Chords, string Drums)[] Music =
    [
        ("event:/Music/Opening", "whistle", "tuba", "organ", "brush"),
        ("event:/Music/Menu", "vibraphone", "bass", "chords", "brush"),
        ("event:/Music/MenuAfter", "whistler", "bass", "guitar", ""),
        ("event:/House/Polka", "clarinet", "bass", "accordion", "brushes"),
        ("event:/Shelter/Music", "reed", "bass", "guitar", "brushes"),
        ("event:/Ending/Music", "reed", "bass", "guitar", "brushes"),
        ("event:/Scavenge/SFX/ScavengeTheme", "theremin", "tuba", "horns", "snare"),
        ("event:/Console/Music", "flute", "bass", "chords", ""),
    ];

    /// <summary>What tells something, besides all calls in the house and all that is heard in the evening.</summary>
    static readonly string[] Telling =
    [
        "event:/House/Step", "event:/House/Grab", "event:/House/Siren", "event:/House/Afternoon", "event:/House/China", "event:/House/Bump",
        "event:/Scavenge/SFX/Action/Running", "event:/Scavenge/SFX/Action/PickUp", "event:/Scavenge/SFX/Action/Refuse",
        "event:/Shelter/Thud", "event:/Shelter/Air", "event:/Console/Air", .. Buttons,
    ];

    /// <summary>What drowns everything for a moment, and what breaks somewhere in the house and has to be heard from afar.</summary>
    static readonly string[] Drowning =
    [
        "event:/House/Blast", "event:/House/Drop", "event:/House/HatchShut", "event:/House/China", "event:/House/Wood",
        "event:/Scavenge/SFX/Rooms/Meteor", "event:/Scavenge/SFX/Action/DropToShuttle", "event:/Console/Landing",
    ];

    /// <summary>
    /// A property and not a field, because Telling above already uses it while the static fields
    /// are being set, in the order they are written. A field down here would still be null then.
    /// </summary>
    static string[] Buttons =>
    [
        "event:/Interface/Click", "event:/Interface/Tick", "event:/Interface/Untick", "event:/Interface/Stamp",
        "event:/Sharing/Cord", "event:/Sharing/Lid", "event:/Sharing/Returned",
    ];

    [Fact]
    public void Bass_chords_and_drums_are_heard_beside_the_tune()
    {
        using var game = TestGame.Open();
        Assert.Empty(Music.AsParallel().SelectMany(piece =>
        {
            var balance = SoundProof.Balance(piece.Piece, piece.Tune);
            // Each part has a lowest and a highest level against the tune: a bass at -2 dB is too
            // loud, one at -8 too soft. A piece's empty part is dropped before its level is looked
            // up.
            return new[] { (piece.Bass, -7, -3), (piece.Chords, -10, -5), (piece.Drums, -16, -10) }
                .Where(part => part.Item1.Length > 0 && !(balance[part.Item1] >= part.Item2 && balance[part.Item1] <= part.Item3))
                .Select(part => $"{piece.Piece}: {part.Item1} {balance[part.Item1]:0.0} dB against the {piece.Tune}");
        }));
    }

    [Fact]
    public void What_tells_something_is_heard_on_a_laptop()
    {
        using var game = TestGame.Open();
        // Calls and evening sounds are found by their path, so a new one is measured without being
        // added to the list.
        var paths = Telling.Concat(Sound.Events.Where(e => e.Contains("/House/Call/") || e.Contains("/Evening/")));
        Assert.Empty(paths.AsParallel().SelectMany(path => SoundProof.Loudnesses(path)
            .Where(take => take.OnSmallSpeaker < -28)
            .Select(take => $"{path} {take.OnSmallSpeaker:0.0} LUFS")));
    }

    [Fact]
    public void Nothing_is_too_loud_and_what_is_heavy_on_good_speakers_is_noticed_on_a_laptop()
    {
        using var game = TestGame.Open();
        // The scavenge sounds come with a bank that has to be loaded before Sound.Events names
        // them.
        Sound.LoadBank("SFX_Scavenge");
        game.Tick();
        // This entry is the shuttle's drop from the scavenge part. Without the check, missing
        // events would simply go unmeasured and the test would pass.
        Assert.Contains(Drowning[^2], Sound.Events);
        // The limits are -8 and -12 LUFS as printed, with 0.05 for rounding. Apart from them, a
        // take louder than -18 must reach -23 on a small speaker: -15 with -25 is reported, -20
        // with -25 is not.
        Assert.Empty(Sound.Events.AsParallel().SelectMany(path => SoundProof.Loudnesses(path)
            .Where(take => take.Loudness > (Drowning.Contains(path) ? -7.95f : -11.95f) || take.Loudness > -18 && take.OnSmallSpeaker < -23)
            .Select(take => $"{path} {take.Loudness:0.0} LUFS, on a laptop {take.OnSmallSpeaker:0.0}")));
    }

    [Fact]
    public void A_note_of_a_tune_is_over_before_the_next_one()
    {
        using var game = TestGame.Open();
        // Both conditions must hold: a note down by 10 dB after 0.1 seconds but only 15 after 0.2
        // is reported. Written as a negation, this also reports a value that is not a number.
        Assert.Empty(Music.SelectMany(piece => SoundProof.Halls(piece.Piece).Where(hall => !(hall.Tenth >= 9 && hall.Fifth >= 18))
            .Select(hall => $"{piece.Piece}: down by {hall.Tenth:0.0} dB after 0.1 s and by {hall.Fifth:0.0} after 0.2")));
    }

    [Fact]
    public void The_siren_is_heard_over_the_polka_that_begins_with_it()
    {
        using var game = TestGame.Open();
        // Only the first take of each is compared.
        float siren = SoundProof.Loudnesses("event:/House/Siren")[0].Loudness, polka = SoundProof.Loudnesses("event:/House/Polka")[0].Loudness;
        // The difference has to be positive: with the polka at -20 LUFS, the siren must lie
        // between -17 and -14.
        Assert.InRange(siren - polka, 3, 6);
    }

    [Fact]
    public void Buttons_are_alike_in_loudness()
    {
        using var game = TestGame.Open();
        // Takes of all buttons go into one list, so variants of the same button must also lie
        // within 3 dB of each other.
        var levels = Buttons.SelectMany(SoundProof.Loudnesses).Select(take => take.Loudness).ToArray();
        Assert.InRange(levels.Max() - levels.Min(), 0, 3);
    }
}
