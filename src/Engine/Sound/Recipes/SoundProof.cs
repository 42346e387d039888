namespace Murrel;

/// <summary>
/// Tells how sounds come out: as files, to be judged by ear and eye, as loudness, or as faults that no ear would forgive. The content has
/// been read.
/// </summary>
public static class SoundProof
{
    /// <summary>What an event may reach at most: -3 dB.</summary>
    const float Loudest = 0.708f;

    /// <summary>Bytes that a sound may take as long as the program runs: about 20 seconds.</summary>
    const int MostMemory = 4_000_000;

    /// <summary>
    /// Writes each recipe of an event or clip as a WAV file and as a picture of level and spectrum. Gives the names of the files; none for
    /// an unknown path.
    /// </summary>
    public static IReadOnlyList<string> Write(string path, string folder)
    {
        var written = new List<string>();
        var (clips, _) = Find(path);
        string name = path.Replace("event:/", "", StringComparison.Ordinal).Replace('/', '-');
        for (int i = 0; i < clips.Length; i++)
        {
            var sound = clips[i].Whole();
            string file = Path.Combine(folder, clips.Length == 1 ? name : $"{name}-{i + 1}");
            File.WriteAllBytes(file + ".wav", WaveFile.Of(sound));
            File.WriteAllBytes(file + ".png", SoundPicture.Of(sound));
            written.AddRange([file + ".wav", file + ".png"]);
        }
        return written;
    }

    /// <summary>
    /// How loud each recipe of an event or clip is in its loudest 50 ms, at the event's volume: K-weighted, in LUFS, from good speakers and
    /// from one as small as a laptop's.
    /// </summary>
    public static IReadOnlyList<(float Loudness, float OnSmallSpeaker)> Loudnesses(string path)
    {
        var (clips, volume) = Find(path);
        return
        [
            .. clips.Select(clip =>
            {
                using var sound = clip.Whole().ToTrack();
                return (new Loudness(sound, volume).Loudest, new Loudness(sound, volume, smallSpeaker: true).Loudest);
            })
        ];
    }

    /// <summary>
    /// How much louder each instrument of a piece is than the one with the tune, in dB: K-weighted, each alone, over the bars in which the
    /// tune plays. Nothing for what is no music.
    /// </summary>
    /// <param name="tune">The first instrument unless given.</param>
    public static IReadOnlyDictionary<string, float> Balance(string path, string? tune = null)
    {
        var (clips, _) = Find(path);
        if (clips.Length == 0 || !clips[0].Recipe.IsMusic) return new Dictionary<string, float>();
        var recipe = clips[0].Recipe;
        tune ??= recipe.instruments.Keys.First();
        var strokes = recipe.instruments[tune].Strokes(recipe);
        float bar = recipe.BarSeconds, edge = 0.01f * bar;
        var bars = Enumerable.Range(0, recipe.bars)
            .Where(b => strokes.Exists(s => s.Time < (b + 1) * bar - edge && s.Time + s.Room > b * bar + edge))
            .Select(b => ((int)(b * bar * Mixer.Rate), (int)((b + 1) * bar * Mixer.Rate))).ToArray();
        var levels = recipe.instruments.ToDictionary(i => i.Key, i =>
        {
            using var alone = Rendering.Mix(recipe, clips[0].Loop, i.Value);
            return new Loudness(alone).Over(bars);
        });
        return levels.ToDictionary(l => l.Key, l => l.Value - levels[tune]);
    }

    /// <summary>
    /// By how many dB a note has died away 0.1 and 0.2 s after its end, in the hall of each recipe of a piece. Where it is little, each
    /// note sounds into the next one.
    /// </summary>
    public static IReadOnlyList<(float Tenth, float Fifth)> Halls(string path)
    {
        var (clips, _) = Find(path);
        return [.. clips.Select(c => HallOf(c.Recipe))];
    }

    static (float, float) HallOf(Recipe recipe)
    {
        const int end = Mixer.Rate, moment = Mixer.Rate / 20;
        float[] scale = [262, 294, 330, 349, 392, 440, 494, 523];
        double sounding = 0, tenth = 0, fifth = 0;
        foreach (float hertz in scale)
        {
            using var note = new Track(2 * Mixer.Rate, loop: false);
            for (int i = 0; i < end; i++) note.Left[i] = note.Right[i] = MathF.Sin(i * hertz * MathF.Tau / Mixer.Rate);
            recipe.Treat(note);
            double Power(int from)
            {
                double power = 1e-9;
                foreach (float x in note.Left.Slice(from, moment)) power += x * x;
                return power;
            }
            sounding += Power(end - moment);
            tenth += Power(end + Mixer.Rate / 10);
            fifth += Power(end + Mixer.Rate / 5);
        }
        return ((float)(10 * Math.Log10(sounding / tenth)), (float)(10 * Math.Log10(sounding / fifth)));
    }

    /// <summary>
    /// Makes every sound of the content, and says in a sentence what is wrong with each that is not sound.
    /// </summary>
    public static IReadOnlyList<string> Faults()
    {
        var clips = from bank in SoundBoard.Current.Banks.Values
                    from one in bank.Clips.Select(clip => (clip, volume: 0f))
                        .Concat(bank.Events.SelectMany(e => e.Clips, (e, clip) => (clip, e.volume)))
                    select (one.clip, one.volume, name: $"content/sounds/{bank.Name}.json: {one.clip.ObjectName}");
        return
        [
            .. clips.AsParallel().AsOrdered()
                .SelectMany(c => FaultsOf(c.clip.Whole(), c.clip.Loop, c.volume).Concat(MemoryFault(c.clip))
                    .Select(fault => $"{c.name} {fault}"))
        ];
    }

    static IEnumerable<string> MemoryFault(SoundClip clip)
    {
        clip.Render();
        int bytes = clip.Samples!.Data.Length * sizeof(short);
        if (bytes > MostMemory)
            yield return $"takes {bytes / 1_000_000} MB as long as the program runs. Music without drive and radio takes less.";
    }

    internal static IEnumerable<string> FaultsOf(Samples sound, bool loop, float volume)
    {
        var data = sound.Data;
        int sides = sound.Channels, last = data.Length - sides;
        double sum = 0;
        int peak = 0, squeezed = 0, steepest = 0;
        for (int i = 0; i < data.Length; i++)
        {
            int level = Math.Abs((int)data[i]);
            sum += data[i];
            peak = Math.Max(peak, level);
            if (level > 0.87f * short.MaxValue) squeezed++;
            if (i >= sides) steepest = Math.Max(steepest, Math.Abs(data[i] - data[i - sides]));
        }
        if (peak < 0.02f * short.MaxValue) yield return "cannot be heard.";
        if (peak * volume > Loudest * short.MaxValue) yield return "is louder than -3 dB. Give its event a smaller volume.";
        if (squeezed > data.Length * 0.005f) yield return "is squeezed at its loudest.";
        if (Math.Abs(sum / data.Length) > 0.005f * short.MaxValue) yield return "drifts away from zero.";
        for (int side = 0; side < sides; side++)
        {
            int first = data[side], end = data[last + side];
            if (loop && Math.Abs(first - end) > steepest) yield return "clicks when it goes round.";
            if (!loop && Math.Abs(first) > 0.01f * short.MaxValue) yield return "clicks at its start.";
            if (!loop && Math.Abs(end) > 0.01f * short.MaxValue) yield return "clicks at its end.";
        }
    }

    static (SoundClip[] Clips, float Volume) Find(string path)
    {
        foreach (var bank in SoundBoard.Current.Banks.Values)
        {
            if (bank.Events.Find(e => e.Path == path) is { } sound) return (sound.Clips, sound.volume);
            var clip = bank.Clips.Find(c => $"{bank.Name}/{c.ObjectName}" == path);
            if (clip != null) return ([clip], 1);
        }
        return ([], 0);
    }
}
