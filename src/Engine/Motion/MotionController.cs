namespace Murrel;

/// <summary>
/// States with clips, the parameters that lead from one to the next, and the layers in which they run side by side. Written in
/// <c>content/motion</c>; an <see cref="Animator"/> runs it on an object.
/// </summary>
public sealed class MotionController : EngineObject
{
    internal readonly Dictionary<ParameterId, MotionParameter> Parameters = [];
    internal readonly List<MotionLayer> Layers = [];
    internal readonly Dictionary<string, MotionClip> Clips = [];

    internal MotionController(string name) => ObjectName = name;

    public bool HasParameter(string name) => Parameters.ContainsKey(name);

    public bool HasState(string name) => Layers.Exists(l => l.Find(name) is not null);

    /// <summary>Whether the first layer gets from one state to the other by itself, as clips end and with no parameter set.</summary>
    public bool Leads(string from, string to)
    {
        var passed = new HashSet<MotionState>();
        var state = Layers[0].Find(from);
        while (state is not null && state.Name != to && passed.Add(state)) state = state.Transitions.Find(t => t.Conditions.Count == 0)?.To;
        return state?.Name == to;
    }

    /// <summary>Whether setting that parameter takes the first layer out of every state, but for states that nothing leaves.</summary>
    public bool AlwaysAnswers(string parameter)
    {
        ParameterId id = parameter;
        bool Answers(MotionTransition way) => !way.AtEnd && way.Conditions is [var only] && only.Parameter == id && only.Holds(1);
        var layer = Layers[0];
        return layer.FromAny.Exists(Answers)
            || layer.States.TrueForAll(state => state.Transitions.Count == 0 || state.Transitions.Exists(Answers));
    }

    /// <summary>Whether the clip of some state calls that operation.</summary>
    public bool Calls(string operation) => Layers.Exists(l => l.States.Exists(s => s.Clip != null && s.Clip.Calls(operation)));
}

internal enum MotionParameterKind
{
    Bool,
    Int,
    Float,
    Trigger,
}

internal readonly record struct MotionParameter(MotionParameterKind Kind, float Default);

/// <summary>States of which one is on at a time. The first is the entry.</summary>
internal sealed class MotionLayer
{
    public readonly List<MotionState> States = [];

    /// <summary>Those from any state.</summary>
    public readonly List<MotionTransition> FromAny = [];

    public MotionState? Find(string name) => States.Find(s => s.Name == name);
}

/// <summary>Plays one clip or none, at a speed of its own that a parameter may change.</summary>
internal sealed class MotionState(string name)
{
    public readonly List<MotionTransition> Transitions = [];
    public readonly List<StateHook> Hooks = [];
    public MotionClip? Clip;
    public float Speed = 1;
    public ParameterId? SpeedBy;

    public string Name => name;
}

/// <summary>The way to another state: open when all conditions hold, and if so marked only when the clip has ended.</summary>
internal sealed class MotionTransition(MotionState to)
{
    public readonly List<MotionCondition> Conditions = [];
    public bool AtEnd;

    /// <summary>Seconds in which one state goes over into the other.</summary>
    public float Blend;

    public MotionState To => to;
}
