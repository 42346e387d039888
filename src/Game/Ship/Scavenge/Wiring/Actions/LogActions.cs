namespace Ostrel.Tolvane.Scavenge;

public enum DebugMessageType { Log = 0, Warning = 1, Error = 2 }

/// <summary>Logs a message with the names of the actor and the object.</summary>
public sealed class DebugAction : EventAction
{
    public string Message = "";
    public DebugMessageType DebugMessageType;

    protected override void Act(EventActionArgs? args)
    {
        args ??= new();
        string text = $"{Message} : {(Alive(args.Actor) ? args.Actor.Name : "")} : {(args.Object != null ? args.Object.ObjectName : "")}";
        if (DebugMessageType == DebugMessageType.Error) Log.Error(text, this);
        else if (DebugMessageType == DebugMessageType.Warning) Log.Warning(text, this);
        else Log.Info(text, this);
    }
}

public sealed class LoggerTestAction : EventAction
{
    public string DebugTekst = "";

    protected override void Act(EventActionArgs? args) => Log.Info(DebugTekst, this);
}

/// <summary>Names a shake of the picture. The ship's camera does not shake.</summary>
public sealed class ScreenShakeAction : EventAction
{
    public string ShakePresetName = "";

    protected override void Act(EventActionArgs? args)
    {
        if (string.IsNullOrEmpty(ShakePresetName)) Log.Error($"ShakePresetName not set in: {Object.ObjectName}", this);
    }
}

/// <summary>Names what friends of the player see. No platform of ours shows it.</summary>
public sealed class SetRichPresenceAction : EventAction
{
    public string richPresenceId = "";

    protected override void Act(EventActionArgs? args) { }
}
