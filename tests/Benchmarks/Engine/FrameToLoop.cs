namespace MurrelKovrel.Benchmarks;

/// <summary>What a frame costs beside the callbacks that it is there for.</summary>
sealed class FrameToLoop() : Figure("frame with 10,000 callbacks, to a bare loop over the same calls", 3)
{
    class Busy : Component
    {
        protected int Count;

        protected override void Frame() => Count++;

        public static void CallAll(Busy[] all)
        {
            foreach (var busy in all) busy.Frame();
        }
    }

    // Several classes, as in a game: with a single one the compiler foresees the calls and leaves them out.
    sealed class Busier : Busy
    {
        protected override void Frame() => Count += 2;
    }

    sealed class Busiest : Busy
    {
        protected override void Frame() => Count += 3;
    }

    readonly Busy[] _all = new Busy[10_000];
    TestGame _game = null!;

    protected override void Prepare()
    {
        Opened = _game = TestGame.Open();
        for (int i = 0; i < _all.Length; i++)
        {
            var o = new SceneObject("busy");
            _all[i] = (i % 3) switch { 0 => o.Add<Busy>(), 1 => o.Add<Busier>(), _ => o.Add<Busiest>() };
        }
        _game.Tick();
    }

    protected override void Measured() => _game.Tick();

    protected override void Baseline() => Busy.CallAll(_all);
}
