namespace Ostrel.MurrelKovrel;

/// <summary>
/// The mark over the portrait of whoever a page cannot offer: a red cross for the dead and the lost, a calm stroke for all others. The page
/// decides who has one.
/// </summary>
public sealed class AbsenceMark : Component
{
    [Data] Image _image;
    [Data] Sprite _lost, _absent;

    public void Tell(Character member) => _image.Sprite = IsLost(member) ? _lost : _absent;

    /// <summary>Also whoever has never come down.</summary>
    static bool IsLost(Character member) =>
        !CharacterManager.Instance!.GetCharacterList().CharactersInGame.Contains(member) || !member.RuntimeData.IsAlive();
}
