namespace Ostrel.Tolvane;

/// <summary>
/// Gives a member a remedy as a ration of this evening, as the player does on the page of rations. A remedy that is worn out, away or
/// already given to somebody does nothing.
/// </summary>
[Node("EE_RationRemedyNode", "Ration Remedy")]
public class RationRemedyNode : ChangeMemberNode
{
    [Data(Required = true)] Remedium _remedy = null!;

    protected override void Create()
    {
        base.Create();
        Inputs[1].Needed(nameof(_character));
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        var rationing = InScene(RationingManager.Instance);
        int place = InScene(CharacterManager.Instance).GetCharacterList().CharactersInGame.IndexOf(
            Given(GetInputValue(1, ref _character), "a member"));
        if (place >= 0 && rationing.CanItemBeRationedToCharacter(_remedy, place) && rationing.IsItemAvailableForRationing(_remedy))
            rationing.CharacterRationed(place, _remedy);
        Continue(0);
    }
}
