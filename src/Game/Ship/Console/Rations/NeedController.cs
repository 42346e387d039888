namespace Ostrel.Tolvane;

/// <summary>The gauge of one need on a menu card.</summary>
public sealed class NeedController : Component
{
    [Data] CharacterNeed _characterNeed;
    [Data] RationingView _rationingView;
    [Data] ValueIconController _valueIconController;

    public void OnShow() => _valueIconController.SetValue(_rationingView.GetNeedValueForCharacter(_characterNeed));
}
