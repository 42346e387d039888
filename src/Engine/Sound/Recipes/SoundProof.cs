namespace Murrel;

/// <summary>Tells how sounds come out: as files, to be judged by ear and eye, or as faults that no ear would forgive.</summary>
public static class SoundProof
{
    /// <summary>What an event may reach at most: -3 dB.</summary>
    const float Loudest = 0.708f;

    /// <summary>
    /// Writes each recipe of an event or clip as a WAV file and as a picture of level and spectrum. The content has been read. Gives the
    /// names of the files; none for an unknown path.
    /// </summary>
    public static IReadOnlyList<string> Write(string path, string folder)
    {
        var written = new List<string>();
        var clips = Find(path);
        string name = path.Replace("event:/", "", StringComparison.Ordinal).Replace('/', '-');
        for (int i = 0; i < clips.Length; i++)
        {
            clips[i].Render();
            string file = Path.Combine(folder, clips.Length == 1 ? name : $"{name}-{i + 1}");
            File.WriteAllBytes(file + ".wav", WaveFile.Of(clips[i].Samples!));
            File.WriteAllBytes(file + ".png", SoundPicture.Of(clips[i].Samples!));
            written.AddRange([file + ".wav", file + ".png"]);
        }
        return written;
    }

    /// <summary>
    /// Makes every sound of the content that has been read, and says in a sentence what is wrong with each that is not sound.
    /// </summary>
    public static IReadOnlyList<string> Faults()
    {
        var clips = from bank in SoundBoard.Current.Banks.Values
                    from one in bank.Clips.Select(clip => (clip, volume: 0f))
                        .Concat(bank.Events.SelectMany(e => e.Clips, (e, clip) => (clip, e.volume)))
                    select (one.clip, one.volume, name: $"content/sounds/{bank.Name}.json: {one.clip.ObjectName}");
        return
        [
            .. clips.AsParallel().AsOrdered().SelectMany(c =>
            {
                c.clip.Render();
                return FaultsOf(c.clip.Samples!, c.clip.Loop, c.volume).Select(fault => $"{c.name} {fault}");
            })
        ];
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

    static SoundClip[] Find(string path)
    {
        foreach (var bank in SoundBoard.Current.Banks.Values)
        {
            if (bank.Events.Find(e => e.Path == path) is { } sound) return sound.Clips;
            var clip = bank.Clips.Find(c => $"{bank.Name}/{c.ObjectName}" == path);
            if (clip != null) return [clip];
        }
        return [];
    }
}
