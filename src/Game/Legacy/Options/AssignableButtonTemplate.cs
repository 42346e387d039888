/*
 * Ties one direction of one action to its binding in a keyboard map. Click opens the shared panel,
 * which hands the pressed key to Set; that replaces the binding, saves it and refreshes the
 * labels.
 */
using Ostrel.Legacy;

namespace Ostrel.Tolvane.Menu;

/// <summary>One row of the older list of keys. Without a binding its key is empty and cannot be set.</summary>
[Dormant]
public sealed class AssignableButtonTemplate : Component
{
    [Data] Label actionName, actionButton;

    InputAction? action;
    ControllerMap? map;
    Pole pole;
    Binding? aem;
    PoolButtonPanel? poolButtonPanel;

    public void Init(InputAction action, ControllerMap? map, Pole pole, PoolButtonPanel panel)
    {
        (this.action, this.pole, poolButtonPanel) = (action, pole, panel);
        UseMap(map);
    }

    public void UseMap(ControllerMap? other)
    {
        map = other;
        RefreshDesc();
    }

    public void RefreshDesc()
    {
        // Enable can come before Init, when there is no action to describe yet.
        if (action is null) return;
        var bindings = map?.Of(action.Number) ?? [];
        // An axis has bindings for both directions, so the row takes the last one with its own
        // pole. A plain action takes its first binding.
        aem = action.IsAxis ? bindings.LastOrDefault(binding => binding.Contribution == pole) : bindings.FirstOrDefault();
        actionName.Text = Texts.Get(!action.IsAxis ? action.DescriptiveName : pole == Pole.Negative ? action.NegativeName
            : action.PositiveName);
        actionButton.Text = aem?.Key.ToString() ?? "";
    }

    public void Click()
    {
        if (action is null) return;
        Log.Info("Working on " + action.Name, this);
        poolButtonPanel!.Show(this);
    }

    public void Set(Key keyCode)
    {
        if (aem is null) return;
        // A binding can only have come from the map, so the map is not null here.
        map!.Replace(aem.Id, new() { Action = aem.Action, Contribution = pole, Key = keyCode });
        if (Alive(Input.Store)) Input.Store.SaveAll();
        RefreshDesc();
    }

    protected override void Enable() => RefreshDesc();
}
