/*
 * Sessions nest: the game session holds the current play session in its data, and a play session
 * holds its current scene session the same way. A play session must be spawned before it can be
 * started or ended; otherwise those calls log an error and return false. Ending runs downwards,
 * from the game to the play session and from there to the scene session. The game and play
 * sessions both set Persist and, if there is a time manager when they start, add a timer to it.
 */
using GameSessionData = Ostrel.Core.Data.Specialisations.GameSessionData;
using Ostrel.Core.Data.Specialisations;

namespace Ostrel.Core.Flow.Specialisations;

/// <summary>From the start of the program to its end.</summary>
public sealed class GameSession : OstrelComponentSingleton<GameSession>
{
    public GameSessionData Data;

    /// <summary>
    /// CustomTearDown takes the handler off again. Without that the event would hold on to this
    /// object and still call it after its teardown.
    /// </summary>
    protected override void CustomAwake()
    {
        Persist = true;
        App.Quitting += EndSession;
    }

    protected override void CustomStart()
    {
        var time = TimeManager.TheInstance;
        if (time != null) time.AddTimer("GameTimer");
        StartSession();
    }

    protected override void CustomTearDown()
    {
        App.Quitting -= EndSession;
        base.CustomTearDown();
    }

    public void StartSession() { }
    public void EndSession() { }

    public void EndGame()
    {
        // Quitting a game with no play session is ordinary, so it is checked here; EndPlaySession
        // would log an error for it.
        if (Data.CurrentPlaySession != null) EndPlaySession();
        EndSession();
    }

    /// <summary>Copies a template below this object.</summary>
    public bool SpawnPlaySession(SceneObject template)
    {
        // A null template, or one whose copy has no PlaySession, gives false and leaves the
        // current play session as it was. Success only records the copy; StartPlaySession has to
        // be called separately.
        var session = template == null ? null : Copy(template, Object).Get<PlaySession>();
        if (session == null) return false;
        Data.CurrentPlaySession = session;
        return true;
    }

    public bool StartPlaySession()
    {
        if (Data.CurrentPlaySession == null) return Missing("start");
        Data.CurrentPlaySession.StartSession();
        return true;
    }

    public bool EndPlaySession()
    {
        if (Data.CurrentPlaySession == null) return Missing("end");
        Data.CurrentPlaySession.EndSession();
        return true;
    }

    public void ResetData() => Data.ResetData();

    /// <summary>
    /// Returns false so that callers can log and leave in one statement.
    /// </summary>
    bool Missing(string purpose)
    {
        DebugManager.LogError($"Play session to {purpose} not found.", this);
        return false;
    }
}

/// <summary>One game.</summary>
public abstract class PlaySession : OstrelComponent
{
    public PlaySessionData Data;

    protected override void CustomAwake() => Persist = true;

    protected override void CustomStart()
    {
        var time = TimeManager.TheInstance;
        if (time != null) time.AddTimer("PlayTimer");
    }

    public abstract void StartSession();

    /// <summary>
    /// An override that does not call this base method leaves the current scene session running.
    /// </summary>
    public virtual void EndSession()
    {
        if (Data.CurrentSceneSession != null) Data.CurrentSceneSession.EndSession();
    }
}

/// <summary>One scene of a game.</summary>
public abstract class SceneSession : OstrelComponent
{
    public SceneSessionData Data;

    public abstract void StartSession();
    public abstract void EndSession();
}
