namespace Ostrel.Legacy;

/// <summary>Leads the click of the button beside it to an operation that is named while the game runs.</summary>
public sealed class OldBinding : Component
{
    Component? _target;
    string _member = "";

    public void Bind(Component target, string member) => (_target, _member) = (target, member);

    protected override void Wake() => Object.Get<Button>()!.Clicked.Add(Call);

    protected override void Check(Report report)
    {
        if (Object.Get<Button>() == null) report.Fault("There is no button whose click could be bound.");
    }

    void Call()
    {
        if (_target != null) _target.Object.Send(_member);
    }
}
