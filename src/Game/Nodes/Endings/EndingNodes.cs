namespace Ostrel.Tolvane;

/// <summary>Ends the run with this day, won or lost. The graph goes on.</summary>
[Node("EE_EndGameNode", "End Game")]
public class EndGameNode : EventNode
{
    [Data] bool _result;

    internal bool IsWon => _result;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Is success", "Bool");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        InScene(EndGameManager.Instance).EndGame(GetInputValue(1, ref _result));
        Continue(0);
    }
}

/// <summary>
/// Chooses the graph that tells a part of the ending. The latest choice counts, and only when the run ends with this day.
/// </summary>
public abstract class ChooseEndingNode : EventNode
{
    [Data(Required = true)] EndGameCanvas _endGameCanvas = null!;

    internal EndGameCanvas Canvas => _endGameCanvas;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        var ending = InScene(EndGameManager.Instance).GetEndGameData();
        if (ending != null) Choose(ending.RuntimeData, _endGameCanvas);
        Continue(0);
    }

    protected abstract void Choose(EndGameRuntimeData ending, EndGameCanvas canvas);
}

/// <summary>Chooses the graph that tells what became of the captain.</summary>
[Node("EE_setCaptainsFateNode", "Set captains fate")]
public class SetCaptainsFateNode : ChooseEndingNode
{
    protected override void Choose(EndGameRuntimeData ending, EndGameCanvas canvas) => ending.CaptainsFate = canvas;
}

/// <summary>Chooses the graph that tells how it ended, which comes first.</summary>
[Node("EE_setQuestSummaryNode", "Set quest summary")]
public class SetQuestSummaryNode : ChooseEndingNode
{
    protected override void Choose(EndGameRuntimeData ending, EndGameCanvas canvas) => ending.MainQuestSummary = canvas;
}

/// <summary>Chooses the graph that closes the ending.</summary>
[Node("EE_setSessionSummaryNode", "Set session summary")]
public class SetSessionSummaryNode : ChooseEndingNode
{
    protected override void Choose(EndGameRuntimeData ending, EndGameCanvas canvas)
    {
        Log.Info("Setting session summary", ParentCanvas);
        ending.SessionSummary = canvas;
    }
}

/// <summary>Sets a text of the ending that is saved with the run, so it can be chosen on any day.</summary>
[Node("EGC_SetEndGameText", "Set dynamic end game text")]
public class SetEndGameTextNode : TolvaneNode
{
    [Data] LocalizedText _text;
    [Data(Required = true)] DynamicEndGameText _endgameText = null!;

    internal LocalizedText Text => _text;
    internal DynamicEndGameText Target => _endgameText;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Term", "LocalizedString");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        _endgameText.RuntimeData.RuntimeValue = GetInputValue(1, ref _text);
        Continue(0);
    }
}

/// <summary>Gives a member a slide of its own in the ending, or takes it; on request everybody.</summary>
[Node("setDisplaysSlideInEndingNode", "Set Displays Slide")]
public class SetDisplaysSlideInEndingNode : CharacterNode
{
    [Data] Character? _character;
    [Data] bool _valueToSet;
    [Data] bool _setForAll;

    /// <summary>It takes everybody's slide.</summary>
    internal bool ClosesTheAlbum => _setForAll && !_valueToSet;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Character", "Character");
        CreateInput("Value to set", "Bool");
        CreateInput("Set for all characters", "Bool");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _character);
        GetInputValue(2, ref _valueToSet);
        if (GetInputValue(3, ref _setForAll))
            foreach (var member in InScene(CharacterManager.Instance).GetCharacterList().CharactersInGame)
                member.RuntimeData.ShowsEndOfGameSlide = _valueToSet;
        else Given(_character, "a member").RuntimeData.ShowsEndOfGameSlide = _valueToSet;
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }

    protected internal override void Check(Report report)
    {
        if (_character == null && !_setForAll && !Inputs[1].isConnected && !Inputs[3].isConnected)
            report.Fault("Write a \"_character\", or \"_setForAll\": true for the whole crew.");
    }
}

/// <summary>Lets the ship land on the planet at the coming end of day, or counts it as landed.</summary>
[Node("Zv_SetPlanetLandingAnimationNode", "Set Planet Landing Animation")]
public class SetPlanetLandingAnimationNode : TolvaneNode
{
    [Data] bool _showAnimation = true;

    protected override void Create()
    {
        CreateInput("In", "Flow");
        CreateInput("Show Animation", "Bool");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        InScene(EndOfDayManager.Instance).Data.LandedOnPlanet = !GetInputValue(1, ref _showAnimation);
        Continue(0);
    }
}
