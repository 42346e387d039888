namespace MurrelKovrel.Benchmarks;

/// <summary>How much longer something takes among many objects than among few.</summary>
abstract class Crowd(string name, double atMost, int few, int many, int timesPerRound) : Figure(name, atMost)
{
    /// <summary>One of the objects in question.</summary>
    protected abstract void Make();

    // Only one engine lives at a time, so both crowds are made anew by turns.
    public override double Measure()
    {
        double among = double.MaxValue, amongFew = double.MaxValue;
        for (int i = 0; i < 5; i++)
        {
            amongFew = Math.Min(amongFew, Best(few));
            among = Math.Min(among, Best(many));
        }
        return among / amongFew;
    }

    double Best(int count)
    {
        using var game = TestGame.Open();
        for (int i = 0; i < count; i++) Make();
        Prepare();
        game.Tick();
        GC.Collect();
        double best = double.MaxValue;
        for (int i = 0; i < 20; i++) best = Math.Min(best, Time(Measured, timesPerRound));
        return best;
    }
}
