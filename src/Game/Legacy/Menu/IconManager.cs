/*
 * Turns selection and clicks on a menu icon into calls that are set up in the data. Select and
 * Deselect share SetSelected, which raises only on a change, while Click raises each time.
 * SetNotInteractable closes all three paths, and the subclass changes only which calls a click
 * raises.
 */
using Ostrel.Legacy;

namespace Ostrel.Tolvane.Menu;

/// <summary>An icon of the older menu. Once it has been made unusable, it stays so and raises nothing.</summary>
[Dormant]
public class IconManager : Component
{
    public bool isInteractable = true;
    public Label? TextLabel;
    public Color NotInteractableTextColor;
    public SceneObject[] OptionalGOToDisable = [];
    public Control[] Selectables = [];
    public Calls OnSelect = new(), OnDeselect = new(), OnClick = new();

    bool _isSelected;

    /// <summary>
    /// Setting the field alone would stop the calls but leave the label, the optional parts and the
    /// controls looking usable.
    /// </summary>
    public void SetNotInteractable()
    {
        isInteractable = false;
        if (TextLabel != null) TextLabel.Color = NotInteractableTextColor;
        foreach (var part in OptionalGOToDisable) part.Active = false;
        foreach (var control in Selectables) control.Interactable = false;
    }

    public void Select() => SetSelected(true);

    public void Deselect() => SetSelected(false);

    public virtual void Click()
    {
        if (isInteractable) OnClick.Raise();
    }

    protected override void Start()
    {
        // An icon can be marked unusable in its data; this gives it the matching look.
        if (!isInteractable) SetNotInteractable();
    }

    void SetSelected(bool selected)
    {
        // Selecting a selected icon raises nothing, and an unusable icon keeps its last selection
        // state.
        if (!isInteractable || selected == _isSelected) return;
        _isSelected = selected;
        (selected ? OnSelect : OnDeselect).Raise();
    }
}

/// <summary>Leads to the tutorial until that has been completed.</summary>
public sealed class IconManagerNewGameClick : IconManager
{
    [Data] GlobalBoolVariable tutorialCompleted;
    public Calls OnClickTutorial = new();

    public override void Click()
    {
        if (isInteractable) (tutorialCompleted.Value ? OnClick : OnClickTutorial).Raise();
    }
}
