/*
 * Steers what things in the scene look like through VisualToDisplay in their runtime data, where
 * null stands for no look. The nodes that show or hide one thing write it, IsVisualShownNode reads
 * it, and HideAllVisualsNode leaves the work to VisualsManager. The last two nodes only supply a
 * VisualId for inputs of other nodes. Where a node has a flow input it is number 0 and the values
 * start at 1; otherwise they start at 0.
 */
namespace Ostrel.Tolvane;

/// <summary>Chooses the look of something in the scene; on request also what it says in its tooltip and plays when it is clicked.</summary>
[Node("EE_showVisualNode", "Show visual")]
public class ShowVisualNode : EventNode
{
    [Data] VisualsData? _visualsData;
    [Data] VisualId? _visualId;
    [Data, SoundEvent] string? _soundEvent;
    [Data] LocalizedText _term;

    internal VisualsData? VisualsData => _visualsData;
    internal VisualId? VisualId => _visualId;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Visual Data", "VisualsData").Needed(nameof(_visualsData));
        CreateInput("Visual Id to display", "VisualId");
        CreateInput("Sound event to play on click", "String");
        CreateInput("Term to display in tooltip", "LocalizedString");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _visualsData);
        GetInputValue(2, ref _visualId);
        GetInputValue(3, ref _soundEvent);
        GetInputValue(4, ref _term);
        // The id is optional: if none is written or pulled, this stores null, which is just what
        // HideVisualNode does.
        Given(_visualsData, "visuals").RuntimeData.VisualToDisplay = _visualId;
        var (sound, tooltip) = (_visualsData.StaticData.SoundSlot, _visualsData.StaticData.TooltipTerm);
        // An empty event keeps the click sound that is already set, and a thing without a sound
        // slot is passed over.
        if (sound != null && !string.IsNullOrEmpty(_soundEvent)) sound.SoundEventName = _soundEvent;
        // The same goes for the tooltip, so a graph can change the look alone.
        if (tooltip != null && !_term.IsEmpty) tooltip.Term = _term;
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

/// <summary>Who stands for which member, and how.</summary>
public class CharacterVisuals
{
    public Character Character;
    public VisualsData VisualsData;
    public VisualId VisualsId;
}

/// <summary>Shows whoever is still alive. Those who are not stay as they were.</summary>
[Node("EE_showAllLiveCharacterVisualsNode", "Show Live Characters Visuals Node")]
public class ShowAllLiveCharacterVisualsNode : EventNode
{
    [Data] List<CharacterVisuals> _characterVisuals = [];

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        // Members are matched by ID, and the search does not stop at the first hit, so one member
        // can have several entries and all of them are applied. An entry whose member is not in
        // the game matches nothing.
        foreach (var member in InScene(CharacterManager.Instance).GetCharacterList().CharactersInGame)
            foreach (var look in _characterVisuals)
                if (look.Character.ID == member.ID && member.RuntimeData.IsAlive())
                    look.VisualsData.RuntimeData.VisualToDisplay = look.VisualsId;
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

/// <summary>Something in the scene is no longer shown.</summary>
[Node("EE_hideVisualNode", "Hide visual")]
public class HideVisualNode : EventNode
{
    [Data] VisualsData? _visuals;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Visual", "VisualsData").Needed(nameof(_visuals));
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        // IsVisualShownNode takes this null as "not shown".
        Given(GetInputValue(1, ref _visuals), "visuals").RuntimeData.VisualToDisplay = null;
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

/// <summary>Hides everything at once, until the scene is shown anew.</summary>
[Node("EE_hideAllVisualsNode", "Hide all visuals")]
public class HideAllVisualsNode : EventNode
{
    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        InScene(VisualsManager.Instance).HideAllVisuals();
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

/// <summary>Whether something in the scene has a certain look; without "Visual Id" any.</summary>
[Node("EE_isVisualShownNode", "Is visual shown")]
public class IsVisualShownNode : EventNode
{
    [Data] VisualsData? _visualsData;
    [Data] VisualId? _visualId;

    protected override void Create()
    {
        CreateInput("Visual Data", "VisualsData").Needed(nameof(_visualsData));
        CreateInput("Visual Id", "VisualId");
        CreateOutput("Is Shown", "Bool");
    }

    protected override KnobValue GetValue(int output)
    {
        GetInputValue(0, ref _visualsData);
        GetInputValue(1, ref _visualId);
        var shown = Given(_visualsData, "visuals").RuntimeData.VisualToDisplay;
        // If look A is displayed, no id gives true, A gives true and B gives false. If nothing is
        // displayed, no id gives false.
        return _visualId == null ? shown != null : shown == _visualId;
    }
}

/// <summary>Names a look.</summary>
[Node("EE_GetVisualIdNode", "Get VisualId")]
public class GetVisualIdNode : MessageNode
{
    [Data] VisualId? _visualId;

    protected override void Create() => CreateOutput("Out", "VisualId");

    protected override KnobValue GetValue(int output) => _visualId;
}

/// <summary>One of any number of looks, drawn anew at every pull.</summary>
[Node("EE_GetRandomVisualIdNode", "Get Random VisualId")]
public class GetRandomVisualIdNode : MessageNode
{
    protected override void Create()
    {
        // Two inputs are the least that works: the last is never drawn, so at first only input 0
        // can be.
        Grow();
        Grow();
        CreateOutput("Result", "VisualId");
    }

    protected internal override bool Grow()
    {
        // Labels count from 1 but inputs from 0, so "VisualId 1" is input 0.
        CreateInput($"VisualId {Inputs.Count + 1}", "VisualId");
        return true;
    }

    /// <summary>The last input is never drawn, so it is kept free.</summary>
    protected internal override void Connected()
    {
        // Connecting an earlier input adds nothing. If the last of two is connected, a third
        // appears, and inputs 0 and 1 can then be drawn.
        if (Inputs[^1].isConnected) Grow();
    }

    /// <summary>
    /// Dice.Int leaves out its maximum: three inputs give Dice.Int(0, 2), so 0 or 1. Any input
    /// before the last can be drawn, connected or not.
    /// </summary>
    protected override KnobValue GetValue(int output) => GetInputValue<VisualId>(Dice.Int(0, Inputs.Count - 1));
}
