namespace Murrel;

/// <summary>
/// Makes what has been started before it was made, and long pieces passage by passage while they play. With a sound device that happens on
/// a thread beside the game.
/// </summary>
internal sealed class Supply
{
    readonly List<Voice> _voices = [];

    /// <summary>Game's thread.</summary>
    public void Add(Voice voice)
    {
        if (voice.HasAll) return;
        lock (_voices)
        {
            _voices.RemoveAll(static v => v.Ended);
            _voices.Add(voice);
        }
    }

    /// <summary>Any thread but the mixer's, one at a time.</summary>
    public void Run()
    {
        for (int i = 0; Next(i) is { } voice; i++) voice.Supply();
    }

    Voice? Next(int number)
    {
        lock (_voices)
        {
            if (number == 0) _voices.RemoveAll(static v => v.Ended || v.HasAll);
            return number < _voices.Count ? _voices[number] : null;
        }
    }
}
