namespace Murrel;

/// <summary>
/// Moves its object and what is below it by a controller from <c>content/motion</c>: states with clips, and parameters that lead
/// from one to the next. Everything asked for here takes effect in the Motion phase; names of states and clips answer for the
/// last one, while a parameter reads back at once.
/// </summary>
public sealed class Animator : Component
{
    readonly Dictionary<ParameterId, float> _values = [];

    public void Set(ParameterId parameter, bool value) => _values[parameter] = value ? 1 : 0;

    public void Set(ParameterId parameter, int value) => _values[parameter] = value;

    public void Set(ParameterId parameter, float value) => _values[parameter] = value;

    /// <summary>Sets a trigger. It stays set until a transition uses it or <see cref="Reset"/> takes it back.</summary>
    public void Trigger(string trigger) => _values[trigger] = 1;

    public void Trigger(ParameterId trigger) => _values[trigger] = 1;

    /// <summary>Takes back a trigger that no transition has used.</summary>
    public void Reset(ParameterId trigger) => _values[trigger] = 0;

    public bool Bool(ParameterId parameter) => Float(parameter) != 0;

    public int Int(ParameterId parameter) => (int)Float(parameter);

    public float Float(ParameterId parameter) => _values.GetValueOrDefault(parameter);

    /// <summary>Goes to a state in the next Motion phase, from its beginning.</summary>
    public void Play(string state) => Fade(state, 0);

    /// <summary>The same, blending from the present state for some seconds.</summary>
    public void Fade(string state, float seconds) => (StateName, Blending) = (state, seconds < 0);

    /// <summary>Name of the current state; during a blend still the old one. Empty before the first Motion phase.</summary>
    public string StateName { get; private set; } = "";

    /// <summary>Name of the clip that the current state plays; empty when it plays none.</summary>
    public string ClipName { get; private set; } = "";

    /// <summary>One state is going over into another.</summary>
    public bool Blending { get; private set; }
}
