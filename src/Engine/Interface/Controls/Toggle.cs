namespace Murrel;

/// <summary>Is on or off. In a group another one goes off when this goes on.</summary>
public class Toggle : Control, IPointerClick, ISubmit
{
    [Data] bool on;
    [Data] ToggleGroup? group;
    [Data] SceneObject? mark;
    [Data] Calls<bool> changed = new(), edited = new();

    /// <summary>Every real change, inside the call that causes it.</summary>
    public Calls<bool> Changed => changed;

    /// <summary>Only what the player does.</summary>
    public Calls<bool> Edited => edited;

    public bool On
    {
        get => on;
        set => Set(value);
    }

    public ToggleGroup? Group
    {
        get => group;
        set
        {
            if (group == value) return;
            if (group != null) group.Members.Remove(this);
            group = value;
            if (group != null && Object.Scene is not null) group.Members.Add(this);
        }
    }

    /// <summary>Changes the state without telling anybody, not even the group.</summary>
    public void SetSilently(bool value)
    {
        on = value;
        ShowMark();
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (e.Button == MouseButton.Left) Edit();
    }

    public virtual void OnSubmit(InterfaceEvent e) => Edit();

    protected internal override void Filled()
    {
        base.Filled();
        if (group != null && !group.Members.Contains(this)) group.Members.Add(this);
        ShowMark();
    }

    protected internal override void TearDown()
    {
        if (group != null) group.Members.Remove(this);
    }

    void Edit()
    {
        if (!IsInteractable || !IsEnabled) return;
        if (on && group != null && !group.MayBeOff) return;
        bool wanted = !on;
        Set(wanted);
        if (on == wanted) edited.Raise(wanted);
    }

    void Set(bool value)
    {
        if (on == value) return;
        on = value;
        ShowMark();
        // The others go off first, and their listeners already see this one on.
        if (on && group != null) group.LeaveOnly(this);
        if (on == value) changed.Raise(value);
    }

    void ShowMark()
    {
        if (mark != null) mark.Active = on;
    }
}
