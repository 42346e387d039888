namespace Ostrel.MurrelKovrel;

/// <summary>
/// Switches objects off for good in the evening before the last day, and at once in a game that goes on with that day or has none in the
/// shelter.
/// </summary>
public class DisableObjectsOnEndOfGame : Component
{
    [Data] bool _disableObjectsOnEndgame;
    [Data] List<SceneObject> _objectsToDisableOnEndgameList = [];
    [Data] EndOfDayListenerList _eodListenerList;
    [Data] EndGameData? _endGameData;
    [Data] GlobalBoolVariable? _isAbsence, _isHatchVisible, _isScavengeOnly;

    protected override void Wake()
    {
        if (!_disableObjectsOnEndgame || _objectsToDisableOnEndgameList.Count == 0) return;
        if (Holds(_isScavengeOnly) || _endGameData != null && _endGameData.RuntimeData.ShouldEndGame) DisableObjects();
        else
            _eodListenerList.RegisterOnEndOfDay(OnEndOfDay, EndOfDayListenerList.PREPARE_SYSTEM_LAYER,
                EndOfDayOrders.PrepareSystem.DecorEnds, this, false);
    }

    protected override void TearDown() => _eodListenerList.UnregisterOnEndOfDay(OnEndOfDay, EndOfDayListenerList.PREPARE_SYSTEM_LAYER);

    void OnEndOfDay()
    {
        if (_endGameData != null && _endGameData.RuntimeData.ShouldEndGame || Holds(_isAbsence) || Holds(_isHatchVisible)) DisableObjects();
    }

    void DisableObjects() => _objectsToDisableOnEndgameList.ForEach(one => one.Active = false);

    static bool Holds(GlobalBoolVariable? flag) => flag != null && flag.Value;
}
