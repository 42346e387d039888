namespace Murrel;

/// <summary>
/// Brings the players' input to life. Until it starts nothing is mapped, so a scene enables it when the settings have been read. One is
/// at work for the whole run of the program.
/// </summary>
public class InputManager : Component
{
    /// <summary>A new pad goes to the first player.</summary>
    [Data] bool assignsPads = true;

    public bool AssignsPads { get => assignsPads; set => assignsPads = value; }

    protected internal override void Start() => Inputs.Current.Begin(this);

    protected internal override void TearDown() => Inputs.Current.End(this);
}
