namespace Ostrel.Tolvane;

/// <summary>The gauge of one need on a menu card. It is away for a member without that need.</summary>
public sealed class NeedController : Component
{
    [Data] CharacterNeed _characterNeed;
    [Data] RationingView _rationingView;
    [Data] ValueIconController _valueIconController;

    public void OnShow()
    {
        Object.Active = _rationingView.Character.RuntimeData.GetNeedById(_characterNeed.Id) is not null;
        if (Object.Active) _valueIconController.SetValue(_rationingView.GetNeedValueForCharacter(_characterNeed));
    }
}
