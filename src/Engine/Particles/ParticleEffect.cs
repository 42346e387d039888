namespace Murrel;

/// <summary>What becomes of an effect's object when the last particle on and below it has gone.</summary>
public enum ParticleEnd { Stays, SwitchesOff, IsDestroyed }

/// <summary>
/// Smoke, dust, sparks: many small sprites that are let go, drift and fade, on the game clock. They always face the camera. Lengths are
/// world units; pairs are the least and the most.
/// </summary>
public sealed class ParticleEffect : Renderer, IShowsSprites
{
    static readonly Material Plain = new("sprite") { ObjectName = "sprite" };

    static readonly List<ParticleEffect> All = [], Over = [];

    [Data] Sprite? sprite;

    /// <summary>Let go each second while it plays, and at once when it begins.</summary>
    [Data] float rate = 10;
    [Data] int burst;

    /// <summary>Seconds for which it lets go; then it ends or begins anew.</summary>
    [Data] float duration = 1;
    [Data] bool loop = true;

    /// <summary>Plays whenever it is activated.</summary>
    [Data] bool playsAtOnce = true;

    [Data] ParticleEnd end;

    [Data] Vector2 life = new(1, 1), speed = new(1, 1), size = new(0.2f, 0.2f), spin;

    /// <summary>Half of the box in which they begin.</summary>
    [Data] Vector3 area;

    /// <summary>Degrees by which their way may differ from the object's up.</summary>
    [Data] float spread = 20;

    /// <summary>Added to their way each second.</summary>
    [Data] Vector3 pull;

    /// <summary>Share of their way that they lose each second.</summary>
    [Data] float drag;

    [Data] Color color = Color.White;

    /// <summary>Factors for size and alpha over a particle's life, from 0 to 1.</summary>
    [Data] Curve? growth, alpha;

    /// <summary>They move with the object instead of staying behind.</summary>
    [Data] bool attached;

    [Data] string layer = "";
    [Data] int order;
    [Data] int seed = 1;

    readonly List<Particle> _particles = [];
    Random _chance = new(1);
    float _time, _due;
    bool _hasPlayed;
    int _layerNumber = -1;

    struct Particle
    {
        public Vector3 Place, Way;
        public float Age, Life, Size, Turn, Spin;
    }

    /// <summary>Colour of those that are let go from now on and of all that are there.</summary>
    public Color Color
    {
        get => color;
        set => color = value;
    }

    /// <summary>Lets particles go.</summary>
    public bool IsPlaying { get; private set; }

    public int Count => _particles.Count;

    public IEnumerable<Sprite?> ShownSprites => [sprite];

    public override Bounds Bounds
    {
        get
        {
            var box = Bounds.None;
            foreach (var p in _particles)
            {
                var place = attached ? Object.ToWorld(p.Place) : p.Place;
                box = box.With(new Bounds(place - new Vector3(p.Size), place + new Vector3(p.Size)));
            }
            return box;
        }
    }

    internal override (int Layer, int Order) Sorting =>
        (_layerNumber >= 0 ? _layerNumber : _layerNumber = SortingLayers.NumberOf(layer, this), order);

    private protected override Material DefaultMaterial => Plain;

    /// <summary>Begins to let go, from the start when it had ended. With the effects on the objects below.</summary>
    public void Play() => Play(true);

    public void Play(bool children)
    {
        foreach (var effect in Meant(children))
        {
            if (effect.IsPlaying) continue;
            effect.IsPlaying = effect._hasPlayed = true;
            effect.Begin();
        }
    }

    /// <summary>Lets nothing more go. What is there lives on.</summary>
    public void Stop() => Stop(true);

    public void Stop(bool children)
    {
        foreach (var effect in Meant(children)) effect.IsPlaying = false;
    }

    /// <summary>Removes what is there.</summary>
    public void Clear() => Clear(true);

    public void Clear(bool children)
    {
        foreach (var effect in Meant(children)) effect._particles.Clear();
    }

    /// <summary>Whether anything is there or still to come.</summary>
    public bool IsAlive(bool children = true) => Meant(children).Any(e => e.IsPlaying || e._particles.Count > 0);

    /// <summary>Back to the first moment; whether it plays stays as it is.</summary>
    public void Rewind()
    {
        _particles.Clear();
        Begin();
    }

    bool IsOver => end != ParticleEnd.Stays && _hasPlayed && !IsPlaying && _particles.Count == 0 && !IsAlive();

    IEnumerable<ParticleEffect> Meant(bool children) =>
        children ? Object.GetAllBelow<ParticleEffect>(inactive: true).Prepend(this).Distinct() : [this];

    void Begin()
    {
        (_time, _due) = (0, 0);
        // Its own source: the game's dice must fall the same with and without smoke.
        _chance = new(seed);
        if (IsPlaying)
            for (int i = 0; i < burst; i++) LetGo();
    }

    protected internal override void Enable()
    {
        base.Enable();
        All.Add(this);
        if (playsAtOnce && !IsPlaying) Play(false);
    }

    protected internal override void Disable()
    {
        base.Disable();
        All.Remove(this);
        IsPlaying = _hasPlayed = false;
        _particles.Clear();
    }

    void Advance(float seconds)
    {
        for (int i = _particles.Count - 1; i >= 0; i--)
        {
            var p = _particles[i];
            p.Age += seconds;
            if (p.Age >= p.Life)
            {
                _particles.RemoveAt(i);
                continue;
            }
            p.Way += pull * seconds;
            p.Way *= MathF.Max(0, 1 - drag * seconds);
            p.Place += p.Way * seconds;
            p.Turn += p.Spin * seconds;
            _particles[i] = p;
        }
        if (!IsPlaying) return;
        _time += seconds;
        for (_due += rate * seconds; _due >= 1; _due--) LetGo();
        if (_time < duration) return;
        _time -= duration;
        if (!loop) IsPlaying = false;
        else
            for (int i = 0; i < burst; i++) LetGo();
    }

    void LetGo()
    {
        var place = area * new Vector3(Within(-1, 1), Within(-1, 1), Within(-1, 1));
        float lean = Within(0, spread) * MathF.PI / 180, about = Within(0, MathF.Tau);
        var way = new Vector3(MathF.Sin(lean) * MathF.Cos(about), MathF.Cos(lean), MathF.Sin(lean) * MathF.Sin(about)) * Within(speed);
        _particles.Add(new()
        {
            Place = attached ? place : Object.ToWorld(place),
            Way = attached ? way : Object.DirectionToWorld(way),
            Life = MathF.Max(0.01f, Within(life)),
            Size = Within(size),
            Turn = Within(0, MathF.Tau),
            Spin = Within(spin) * MathF.PI / 180,
        });
    }

    float Within(Vector2 range) => Within(range.X, range.Y);

    float Within(float least, float most) => least + (most - least) * _chance.NextSingle();

    internal override void AddQuads(QuadList quads, Camera camera)
    {
        if (sprite == null || _particles.Count == 0) return;
        var texture = sprite.Texture;
        if (texture == null)
        {
            sprite.Atlas.Request();
            return;
        }
        Vector3 right = camera.Object.Right, up = camera.Object.Up;
        var part = sprite.Part;
        float wide = sprite.Size.X / MathF.Max(sprite.Size.X, sprite.Size.Y),
            high = sprite.Size.Y / MathF.Max(sprite.Size.X, sprite.Size.Y);
        var corners = quads.Add(_particles.Count, texture.Surface, UsedMaterial(0));
        for (int i = 0; i < _particles.Count; i++)
        {
            var p = _particles[i];
            float age = p.Age / p.Life, half = p.Size / 2 * (growth?.At(age) ?? 1);
            var tint = DrawnCorner.Pack(color.WithAlpha(color.A * (alpha?.At(age) ?? 1 - age)));
            var place = attached ? Object.ToWorld(p.Place) : p.Place;
            var (sin, cos) = MathF.SinCos(p.Turn);
            Vector3 x = (right * cos + up * sin) * half * wide, y = (up * cos - right * sin) * half * high;
            corners[i * 4] = new(place - x - y, new(part.X, part.Y), tint);
            corners[i * 4 + 1] = new(place - x + y, new(part.X, part.Top), tint);
            corners[i * 4 + 2] = new(place + x + y, new(part.Right, part.Top), tint);
            corners[i * 4 + 3] = new(place + x - y, new(part.Right, part.Y), tint);
        }
    }

    protected internal override void Check(Report report)
    {
        SortingLayers.Check(layer, report);
        if (duration <= 0) report.Fault("An effect lasts longer than 0 seconds.", nameof(duration));
    }

    /// <summary>After everything else that moves.</summary>
    [AtStart(100)]
    static void Begin(Engine engine)
    {
        All.Clear();
        engine.At(Phase.Motion, AdvanceAll);
    }

    static void AdvanceAll()
    {
        foreach (var effect in All) effect.Advance(Clock.Step);
        foreach (var effect in All)
            if (effect.IsOver) Over.Add(effect);
        foreach (var effect in Over)
            if (effect.end == ParticleEnd.SwitchesOff) effect.Object.Active = false;
            else Objects.Destroy(effect.Object);
        Over.Clear();
    }
}
