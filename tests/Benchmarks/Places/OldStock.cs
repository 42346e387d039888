/*
 * Measures what two older classes allocate, from the current thread's counter before and after
 * each call.
 */
using Ostrel.Legacy;

namespace MurrelKovrel.Benchmarks;

/// <summary>The wrapper keeps its tables.</summary>
sealed class WrappingAgain() : Figure("bytes for wrapping 400 pieces a second time, against the first", 0.1), ICounted
{
    public override double Measure()
    {
        var (wrapper, text) = (new WordWrapper(), string.Join(' ', Enumerable.Repeat("soup", 400)));
        double Bytes()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            wrapper.WrapText(text, 30, WordWrapper.EWrapAlgorithm.Dynamic);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // The first call must be finished and kept before the second, with the same wrapper and
        // text, for the ratio to show what was reused.
        double first = Bytes();
        return Bytes() / first;
    }
}

sealed class OlderAxes() : Figure("bytes allocated by the older input with a held key in 600 frames", 0), ICounted
{
    public override double Measure()
    {
        using var game = TestGame.Open("LegacyShelf");
        var input = InputHandler.Instance!;
        game.Hands.Hold(Key.W);
        game.Run(seconds: 1.5f);
        long bytes = 0;
        // The tick stands outside the two readings, so what the game itself allocates is left out.
        for (int i = 0; i < 600; i++, game.Tick())
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            input.UpdateAxis();
            // The held key must have brought the axes to exactly 1 in sum; otherwise input that
            // ignores the key could pass with 0 bytes.
            if (input.GetAxis("Vertical") + input.GetAxis("Rotate") != 1) return double.NaN;
            bytes += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        return bytes;
    }
}
