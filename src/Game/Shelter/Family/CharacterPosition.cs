namespace Ostrel.Tolvane;

/// <summary>Where the body of one member lies in a slot.</summary>
public class CharacterPosition
{
    [Data] Character? _character;
    [Data] Vector3 _position;

    public Character? Character => _character;
    public Vector3 Position => _position;
}
