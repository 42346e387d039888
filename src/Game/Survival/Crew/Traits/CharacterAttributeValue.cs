namespace Ostrel.Tolvane;

/// <summary>How good one member is at something, from 0 to 1. Authored values never change, only their copies do.</summary>
public class CharacterAttributeValue
{
    [Data] bool _isMutable;
    [Data] CharacterAttribute _attribute;
    [Data] float _value = 0.5f;

    public CharacterAttribute Attribute => _attribute;

    public float Value
    {
        get => _value;
        set
        {
            if (!_isMutable)
                throw new FieldAccessException("Attempting to change the value in CharacterAttributeValue instance marked as immutable");
            _value = Math.Max(Math.Min(value, 1), 0);
        }
    }

    public CharacterAttributeValue GetMutableCopy() => new() { _isMutable = true, _attribute = _attribute, _value = _value };
}
