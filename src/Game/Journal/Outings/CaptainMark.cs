namespace Ostrel.MurrelKovrel;

/// <summary>Shows its mark when the member is the captain, who is settled before anything else in the scene starts.</summary>
public sealed class CaptainMark : Component
{
    [Data] Character _character;
    [Data] SceneObject _mark;

    protected override void Start() => _mark.Active = _character.RuntimeData.IsCaptain;
}
