namespace Ostrel.MurrelKovrel;

/// <summary>Crosses out the portrait of a member who is not available.</summary>
public sealed class CharacterScratchController : Component
{
    [Data] SceneObject _scratch;
    [Data] Image _icon;

    public void SetScratch(bool available)
    {
        _scratch.Active = !available;
        _icon.Color = Color.White;
    }
}
