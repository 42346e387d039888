namespace Ostrel.Legacy;

/// <summary>A plain button for each mission of a list. Those of locked missions cannot be used.</summary>
[Dormant]
public sealed class TemporaryMisionList : Component
{
    [Data] MissionList _missionList;
    [Data] LoadMission _buttonTemplate;
    [Data] SceneObject _container;
    [Data] SaveEvent _gameData;
    [Data] CharacterList _characterList;
    [Data] GlobalBoolVariable _onlySurvival;

    protected override void Wake()
    {
        foreach (var mission in _missionList.Missions)
        {
            var start = Copy(_buttonTemplate, _container);
            start.Object.Get<Button>()!.Interactable = MissionSlotController.IsUnlocked(mission);
            (start.Mission, start._gameData, start._characterList, start._onlySurvival) = (mission, _gameData, _characterList,
                _onlySurvival);
        }
    }
}
