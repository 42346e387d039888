namespace Ostrel.MurrelKovrel.Menu;

/// <summary>A thing of the room that answers the pointer, unless the interface lies between them.</summary>
public sealed class MenuObjectUILinkedAnimationController : Component, IMouseEnter, IMouseExit, IMouseClick
{
    [Data] string SHOULDBEACTIVE_PARAMETER_NAME = "ShouldBeActive";
    [Data] Calls _onSelect = new(), _onDeselect = new(), _onClick = new();

    /// <summary>One of these flags is set in place of the usual one.</summary>
    [Data] bool _usesRandomizedAnimations;
    [Data] List<string> _parameterNames = [];

    Animator? _animator;

    public void SetShouldBeActive(bool value)
    {
        if (_animator == null) return;
        if (!_usesRandomizedAnimations) _animator.Set(SHOULDBEACTIVE_PARAMETER_NAME, value);
        else if (!value) _parameterNames.ForEach(name => _animator.Set(name, false));
        else if (_parameterNames.Count > 0) _animator.Set(_parameterNames[Dice.Looks.Int(0, _parameterNames.Count)], true);
    }

    public void MouseEnter()
    {
        if (!HandCursor.IsOverInterface) _onSelect.Raise();
    }

    /// <summary>Also when the pointer has jumped onto the interface: the thing would never come to rest.</summary>
    public void MouseExit() => _onDeselect.Raise();

    public void MouseClick()
    {
        if (!HandCursor.IsOverInterface) _onClick.Raise();
    }

    protected override void Wake() => _animator = Object.Get<Animator>();
}
