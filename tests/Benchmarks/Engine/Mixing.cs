/*
 * Times how long 64 looping voices take for ten seconds of game and returns the best of five
 * rounds as a share of those seconds. The limit of 0.05 thus allows half a second.
 */
using System.Diagnostics;

namespace MurrelKovrel.Benchmarks;

sealed class Mixing() : Figure("mixing 64 voices with pitch, pan and two levels of buses, to the length of the sound", 0.05)
{
    const int Voices = 64, Seconds = 10;

    public override double Measure()
    {
        using var game = TestGame.Open(files: [("sounds/figure.json", """
            { "event:/Figure": { "bus": "bus:/Master/SFX", "loop": true, "volume": 0.1, "play": [
              { "length": 2, "chorus": 0.5, "layers": [{ "source": "saw", "pitch": [[0, 200], [1, 300], [2, 200]] }] } ] } }
            """)]);
        Sound.Bus("bus:/Master").Volume = 0.8f;
        Sound.Bus("bus:/Master/SFX").Volume = 0.9f;
        var heard = game.Listen();
        // Pitches run from 0.7 to 1.33 and pans from -1 to just under 1, so no two voices are
        // alike and none can stand in for another.
        for (int i = 0; i < Voices; i++) Sound.Play("event:/Figure", pitch: 0.7f + i * 0.01f, pan: i / 32f - 1);
        double best = double.MaxValue;
        for (int round = 0; round < 5; round++)
        {
            heard.Forget();
            long begin = Stopwatch.GetTimestamp();
            game.Run(Seconds);
            best = Math.Min(best, Stopwatch.GetElapsedTime(begin).TotalSeconds);
        }
        return best / Seconds;
    }
}
