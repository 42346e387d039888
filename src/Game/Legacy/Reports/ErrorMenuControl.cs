namespace Ostrel.Legacy;

/// <summary>The form that mails a complaint. When that fails, it stays open with its contents and says why.</summary>
[Dormant]
public sealed class ErrorMenuControl : Component
{
    [Data] Label _outcome;
    [Data] LocalizedText _noOffice, _noAnswer, _notSafe, _refused;

    public bool BugIssues { get; set; }
    public bool VisualIssues { get; set; }
    public bool TechIssues { get; set; }
    public bool OtherIssues { get; set; }
    public string Body { get; set; } = "";

    /// <summary>The game stands until the server has answered, for ten seconds at most.</summary>
    public void SendMessage()
    {
        string subject = "Murrel! Report " + (BugIssues ? "[BUG]" : "") + (VisualIssues ? "[VISUALS]" : "") + (TechIssues ? "[TECH]" : "")
            + (OtherIssues ? "[OTHER]" : "");
        var result = ReportMail.Send(subject, Body);
        _outcome.Text = result switch
        {
            MailResult.NoOffice => _noOffice.Text,
            MailResult.NoAnswer => _noAnswer.Text,
            MailResult.NotSafe => _notSafe.Text,
            MailResult.Refused => _refused.Text,
            _ => "",
        };
        if (result == MailResult.Sent) Exit();
    }

    /// <summary>Switches off the object that the form stands on.</summary>
    public void Exit() => Object.Parent!.Active = false;

    protected override void Start()
    {
        var control = Object.Get<OldControl>()!;
        control.BringToFront();
        control.Focus();
    }
}
