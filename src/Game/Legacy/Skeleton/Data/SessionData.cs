/*
 * Gives each kind of session an asset with its own named values, and lets the game and play kinds
 * also point to the sessions now running.
 */
using Ostrel.Core.Data.Abstractions;
using Ostrel.Core.Data.DataTypes;
using Ostrel.Core.Flow.Specialisations;

namespace Ostrel.Core.Data.Specialisations;

/// <summary>Values of something that lasts for a while.</summary>
public class SessionData : DataObject
{
    [Data] DualDictionary _values = new();

    public DualDictionary Values => _values;

    /// <summary>
    /// Clears the values alone; the sessions that subclasses refer to stay as they are.
    /// </summary>
    public override void ResetData() => _values.Reset();
}

public sealed class GameSessionData : SessionData
{
    public PlaySession? CurrentPlaySession { get; set; }
}

public sealed class PlaySessionData : SessionData
{
    public List<SceneSession> SceneSessions { get; } = [];
    public SceneSession? CurrentSceneSession { get; set; }
}

public sealed class SceneSessionData : SessionData;

public sealed class OnlineSessionData : SessionData;
