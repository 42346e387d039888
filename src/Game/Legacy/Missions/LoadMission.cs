using Ostrel.Tolvane.Menu;

namespace Ostrel.Legacy;

/// <summary>Makes the button beside it start a mission, as a game of survival only.</summary>
[Dormant]
public sealed class LoadMission : Component
{
    public Mission? Mission;
    public SaveEvent? _gameData;
    public CharacterList? _characterList;
    public GlobalBoolVariable? _onlySurvival;

    public void LoadGameMission()
    {
        if (MenuManager.MayStart) Launch(Mission!, _gameData!, _characterList!, _onlySurvival!, null);
    }

    internal static void Launch(Mission mission, SaveEvent run, CharacterList crew, GlobalBoolVariable onlySurvival,
        GlobalIntVariable? previousCaptain)
    {
        run.ResetGame();
        // The mission of a challenge needs that challenge for its prize and for a continued game.
        Assets.All<CurrentChallengeData>()[0].RuntimeData.Challenge =
            Assets.All<Challenge>().FirstOrDefault(one => one.ChallengeType == Challenge.EChallengeType.SURVIVAL && one.Mission == mission);
        MissionManager.Instance!.SetActualMission(mission);
        if (!mission.SetCaptainExternal && mission.Captain != null)
        {
            crew.AddCharToList(mission.Captain);
            if (previousCaptain != null) previousCaptain.Value = crew.GetCharacterSet.GetCharacterId(mission.Captain);
        }
        onlySurvival.Value = true;
        GameManager.Instance!.StartSurvival();
    }

    protected override void Start()
    {
        Object.Get<Button>()!.Clicked.Add(LoadGameMission);
        Object.GetBelow<Label>()!.Text = Mission!.Name.Text;
    }
}
