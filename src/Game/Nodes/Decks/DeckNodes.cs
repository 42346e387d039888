using System.Globalization;

namespace Ostrel.Tolvane;

/// <summary>Switches a deck on or off and goes on.</summary>
public abstract class SwitchDeckNode(bool on) : FunctionNode
{
    [Data] Deck? _deck;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Deck", "Deck").Needed(nameof(_deck));
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        Given(GetInputValue(1, ref _deck), "a deck").SetActive(on);
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

/// <summary>Lets a deck take part in the draw.</summary>
[Node("EE_ActivateDeckNode", "Activate Deck")]
public class ActivateDeckNode() : SwitchDeckNode(true);

/// <summary>Takes a deck out of the draw.</summary>
[Node("EE_DeactivateDeckNode", "Deactivate Deck")]
public class DeactivateDeckNode() : SwitchDeckNode(false);

/// <summary>Whether a deck takes part in the draw.</summary>
[Node("EE_IsDeckActiveNode", "Is Deck Active")]
public class IsDeckActiveNode : FunctionNode
{
    [Data] Deck? _deck;

    protected override void Create()
    {
        CreateInput("Deck", "Deck").Needed(nameof(_deck));
        CreateOutput("Is Active", "Bool");
    }

    protected override KnobValue GetValue(int output) => Given(GetInputValue(0, ref _deck), "a deck").IsActive;
}

/// <summary>Draws an event from a deck without scheduling or removing it. A deck that was not active is left deactivated.</summary>
[Node("EE_GetRandomEventFromDeckNode", "Get Random Event From Deck Node")]
public class GetRandomEventFromDeckNode : FunctionNode
{
    public const string NO_DECK_ERROR_MESSAGE = "Input Deck is null or not connected in {0}";
    public const string NO_EVENTS_ERROR_MESSAGE = "Deck does not have any available events in {0}";

    [Data] Deck? _deck;

    protected override void Create()
    {
        CreateInput("Deck", "Deck").Needed(nameof(_deck));
        CreateOutput("Event", "TolvaneEvent");
    }

    protected override KnobValue GetValue(int output)
    {
        var deck = GetInputValue(0, ref _deck);
        if (deck == null) throw Fault(NO_DECK_ERROR_MESSAGE);
        bool wasActive = deck.IsActive;
        if (!wasActive) deck.SetActive(true);
        var drawn = deck.GetRandomEvent();
        if (!wasActive) deck.SetActive(false);
        return drawn != null ? drawn : throw Fault(NO_EVENTS_ERROR_MESSAGE);
    }

    InvalidOperationException Fault(string message) => new(string.Format(CultureInfo.InvariantCulture, message, GetID()));
}
