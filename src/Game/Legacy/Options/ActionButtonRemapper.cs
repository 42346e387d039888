using Ostrel.Legacy;

namespace Ostrel.Tolvane.Menu;

/// <summary>Lists a row for each direction of each action of walking that a player may give another key.</summary>
[Dormant]
public sealed class ActionButtonRemapper : Component
{
    const int WalkingActions = 1;

    [Data] AssignableButtonTemplate buttonTemplate;
    [Data] PoolButtonPanel poolButtonPanel;

    readonly List<AssignableButtonTemplate> _rows = [];

    static IEnumerable<ControllerMap> Maps => Input.Player(0).Maps.Where(map => map.Category == OlderInput.Category.movement);

    /// <summary>The keyboard's, of the layout that is on.</summary>
    static ControllerMap? EnabledMap => Maps.LastOrDefault(map => map.On && map.Controller.Kind == ControllerKind.Keyboard);

    protected override void Start()
    {
        if (!Input.Ready) return;
        foreach (var map in Maps) Log.Info($"Movement map {map.Id}", this);
        foreach (var action in Input.Vocabulary.Actions.Where(one => one.Category == WalkingActions && one.UserAssignable))
            foreach (var pole in action.IsAxis ? [Pole.Positive, Pole.Negative] : (Pole[])[Pole.Positive])
            {
                _rows.Add(Copy(buttonTemplate, Object));
                _rows[^1].Init(action, EnabledMap, pole, poolButtonPanel);
            }
    }

    /// <summary>The layout may have been changed since the rows were made.</summary>
    protected override void Enable() => _rows.ForEach(row => row.UseMap(EnabledMap));
}
