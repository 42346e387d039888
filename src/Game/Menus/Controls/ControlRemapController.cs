/*
 * Replaces the key behind one direction of an action. ReAssignButton looks up the present binding
 * and opens a listener for each allowed kind of controller that has a fitting map; these report
 * back through Answer, Mapped and EndListening. _assigningInputs stays true from the press until
 * the guard time has run out, and an empty _mappers in that span means that the listening is over.
 * Frame watches for a way out and at last calls ReAllowAssignment, which frees the panel.
 */
using static Ostrel.MurrelKovrel.InputMapConsts.Action;

namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// One row of the controls panel: shows the key of an action and, when pressed, takes the next key in its place. Cancel, pause, a
/// click and closing the panel end the listening without a change.
/// </summary>
[Order(OnCancelPress.ListeningOrder)]
public sealed class ControlRemapController : Component
{
    /// <summary>Real seconds after the listening in which the row and the panel ignore presses.</summary>
    const float Guard = 0.1f;

    [Data] Label _valueText;
    [Data] int _actionId;
    [Data] EMapCategory _mapCategory;
    [Data] Pole _axisContribution;
    [Data] ControllerKind[] _allowedControllerTypes = [ControllerKind.Keyboard];
    [Data] LocalizedText _waitingForButtonPressTerm;
    [Data] OnCancelPress? _controlsPanel;

    /// <summary>Is made unusable when there is nothing to replace.</summary>
    [Data] Control? _button;
    [Data] SceneObject? _whileListening;
    [Data] Calls _onMapped = new();
    [Data, SoundEvent] string _refusedSound = "event:/Interface/Refuse";

    /// <summary>Says for a while why a key has been refused: what it does already.</summary>
    [Data] SceneObject _refusal;
    [Data] Label _refusalText;
    [Data] LocalizedText _taken, _reserved;

    /// <summary>How long it says that a key is taken, in seconds.</summary>
    [Data] float _refusalSeconds = 4;

    readonly List<InputListener> _mappers = [];
    (Binding Binding, ControllerMap Map)? _currentElementMap;
    bool _assigningInputs, _clearingMappers;
    double _guardEnds, _refusalEnds;

    public void ReAssignButton()
    {
        // A press during the listening or the guard time is dropped, and so is one on a row
        // without a binding, as Mapped needs an old one to remove.
        if (_assigningInputs || FindBinding() is not { } current) return;
        _currentElementMap = current;
        foreach (var kind in _allowedControllerTypes) Listen(kind, current.Binding);
        // Without a map for an allowed kind nothing listens, so the row leaves its text and the
        // panel as they are.
        if (_mappers.Count == 0) return;
        _assigningInputs = true;
        if (_controlsPanel != null) _controlsPanel.SetCloseActionBlocked(true);
        if (_whileListening != null) _whileListening.Active = true;
        _refusal.Active = false;
        _valueText.Text = _waitingForButtonPressTerm.Text;
        if (HandCursor.IsPlainGamepad) GamepadPointerInputModule.Settle();
    }

    public void ReAllowAssignment()
    {
        _assigningInputs = false;
        if (_controlsPanel != null) _controlsPanel.SetCloseActionBlocked(false);
    }

    protected override void Enable() => ShowBinding();

    protected override void Frame()
    {
        // Stands before the check of _assigningInputs, since a refusal outlasts the listening: 4
        // seconds by default against a guard of 0.1.
        if (_refusal.Active && Clock.RealTime >= _refusalEnds) _refusal.Active = false;
        if (!_assigningInputs) return;
        bool wayOut = ControlModes.Player.Down(CANCEL) || ControlModes.Player.Down(PAUSEMENU);
        // Used up in the guard time too, so that the press does not also act on the panel.
        if (wayOut) OnCancelPress.UseUpPress();
        if (_mappers.Count == 0)
        {
            if (Clock.RealTime >= _guardEnds) ReAllowAssignment();
        }
        else if (wayOut || RawInput.Down(MouseButton.Left)) EndListening();
    }

    protected override void Disable()
    {
        _refusal.Active = false;
        // With the row disabled Frame can't wait for the guard time to end, and the panel would
        // stay blocked, so it is freed here at once.
        if (!_assigningInputs) return;
        EndListening();
        ReAllowAssignment();
    }

    protected override void Check(Report report)
    {
        if (!Input.Vocabulary.DefaultBindings((int)_mapCategory)
            .Any(binding => binding.Action == _actionId && ControlModes.Serves(binding, _axisContribution)))
            report.Fault($"input.json binds nothing to action {_actionId} in the category {_mapCategory}.", nameof(_actionId));
    }

    (Binding Binding, ControllerMap Map)? FindBinding() => ControlModes.BindingOf(_actionId, _axisContribution, _mapCategory);

    void ShowBinding()
    {
        var found = FindBinding();
        _valueText.Text = found?.Binding.ElementName ?? "";
        if (_button != null) _button.Interactable = found is not null;
    }

    void Listen(ControllerKind kind, Binding current)
    {
        var map = ControlModes.Player.Maps
            .LastOrDefault(one => one.Category == (int)_mapCategory && one.Controller.Kind == kind && ControlModes.IsOfLanguage(one));
        if (map is null) return;
        // The new element is of the same sort as the old: an axis gives way to an axis of the same
        // range, a key to a key for the same direction. One with Contribution Negative listens
        // with AxisRange.Negative, so its successor still steers that way.
        bool isAxis = current.Element == ElementKind.Axis;
        var listener = new InputListener(map, current.Action)
        {
            Buttons = !isAxis,
            Axes = isAxis,
            Range = isAxis ? current.Range : current.Contribution == Pole.Negative ? AxisRange.Negative : AxisRange.Positive,
            Conflict = taken => Answer(map, current, taken),
        };
        listener.Mapped += _ => Mapped(map);
        listener.Cancelled += EndListening;
        _mappers.Add(listener);
        listener.Start();
    }

    /// <summary>
    /// Decides about a pressed key that has a use already. Cancel, pause and the row's own key end
    /// the listening silently; the developer menu's key, or one used in the same category and
    /// layout, is refused with a message; a use in another category alone does not stand in the
    /// way.
    /// </summary>
    ConflictAnswer Answer(ControllerMap target, Binding current, IReadOnlyList<(Binding Binding, ControllerMap Map)> taken)
    {
        if (taken.Any(one => one.Binding.Action == OlderInput.Action.UISubmit) && GamepadPointerInputModule.TakesAsTooMany())
        {
            // Here a key has to be decided on, so nobody gets on by pressing the same one again and again.
            GamepadPointerInputModule.Settle();
            return ConflictAnswer.Ignore;
        }
        if (taken.Any(one => one.Binding.Action is CANCEL or PAUSEMENU || one.Binding.Id == current.Id)) return ConflictAnswer.Cancel;
        // With no match FirstOrDefault gives an empty tuple, whose Binding is null: the key may be
        // added.
        var (other, _) = taken.FirstOrDefault(one => one.Binding.Action == OlderInput.Action.DeveloperMenu
            || one.Map.Category == target.Category && one.Map.Layout == target.Layout);
        if (other is null) return ConflictAnswer.Add;
        Refuse(other);
        return ConflictAnswer.Cancel;
    }

    void Refuse(Binding other)
    {
        Sound.Play(_refusedSound);
        string use = Input.Vocabulary.Action(other.Action)!.NameOf(other.Contribution);
        _refusalText.Text = Texts.Has(use) ? Texts.Format(_taken.Term, Texts.Get(use)) : _reserved.Text;
        _refusal.Active = true;
        _refusalEnds = Clock.RealTime + _refusalSeconds;
    }

    void Mapped(ControllerMap target)
    {
        // Read before EndListening, which sets the field to null. The old binding is removed
        // before the layouts are copied, or the copies would keep the old key.
        var (old, oldMap) = _currentElementMap!.Value;
        oldMap.Remove(old.Id);
        CopyToOtherLayouts(target);
        if (oldMap != target) CopyToOtherLayouts(oldMap);
        EndListening();
        Texts.Refresh();
        _onMapped.Raise();
    }

    /// <summary>Both layouts are on in the house, where a key that only one of them has lost would go on working.</summary>
    static void CopyToOtherLayouts(ControllerMap changed)
    {
        foreach (var other in ControlModes.Player.Maps)
        {
            // The same controller and category in another map means another layout. Its bindings
            // are replaced whole, so afterwards both hold the same keys.
            if (other == changed || other.Controller != changed.Controller || other.Category != changed.Category) continue;
            foreach (var binding in other.Bindings.ToArray()) other.Remove(binding.Id);
            foreach (var binding in changed.Bindings) other.Add(binding);
        }
    }

    void EndListening()
    {
        // Cancelled leads back here, so without this flag a Stop that raises it would change
        // _mappers in the middle of the loop.
        if (_clearingMappers) return;
        _clearingMappers = true;
        foreach (var mapper in _mappers) mapper.Stop();
        _mappers.Clear();
        _clearingMappers = false;
        _currentElementMap = null;
        // Listening that ends at 12.0 holds presses off until 12.1, when Frame calls
        // ReAllowAssignment.
        _guardEnds = Clock.RealTime + Guard;
        if (_whileListening != null) _whileListening.Active = false;
        ShowBinding();
    }
}
