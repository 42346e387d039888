namespace Murrel.Tests;

/// <summary>Something to be moved: clips write its values and call it.</summary>
public sealed class Panel : Component
{
    public float Alpha { get; set; } = 1;
    public Color Color { get; set; } = Color.White;
    public int steps;
    public List<string> Heard { get; } = [];

    /// <summary>Runs in its Frame, once.</summary>
    public Action? InFrame { get; set; }

    public void Opened() => Heard.Add("opened");
    public void Say(string word) => Heard.Add(word);
    public void SwitchOff() => Object.Active = false;

    protected internal override void Frame()
    {
        var act = InFrame;
        InFrame = null;
        act?.Invoke();
    }
}

/// <summary>Plays a state whenever it is enabled.</summary>
public sealed class Eager : Component
{
    [Data] string _state = "";

    protected internal override void Enable() => Object.Get<Animator>()!.Play(_state);
}

public sealed class Greeting : StateHook
{
    protected internal override void Entered(Animator animator) => animator.Object.Get<Panel>()!.Heard.Add("entered");
}
