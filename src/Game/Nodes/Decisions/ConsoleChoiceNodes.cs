/*
 * Puts questions about resources and attributes on the ship's console and turns the picked card
 * into an answer. The inherited Execute pulls the options and marks the answer as chosen, then
 * Show hands them to the console. Later pulls of the result go through Read, which fills the
 * node's one shared answer, by card number for resources and by matching the attribute itself for
 * attributes. Without a console, Show settles the answer at once.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>Asks on the ship's console. Where there is none nothing is asked, and the answer is "no choice".</summary>
public abstract class ConsoleChoiceNode<TDecision> : DisplayChoiceNode<TDecision> where TDecision : PlayerDecision, new()
{
    protected sealed override void Show()
    {
        ShowOnConsole();
        if (TolvaneEventManager.IsInstalled) return;
        // Execute has just set this to true. Left so, a later pull would read the event manager's
        // current choice over the empty answer written below.
        Answer.WasChosen = false;
        Read(null);
    }

    protected abstract void ShowOnConsole();
}

/// <summary>
/// Asks for one of up to three amounts of resources. The answer counts them 3, 2, 1, and 0 is no choice. With "Use Resource" only what is
/// there can be picked, and it is spent.
/// </summary>
[Node("EE_DisplayChooseResourceNode ", "Display Choose Resource")]
public class DisplayChooseResourceNode : ConsoleChoiceNode<PlayerResourceDecision>
{
    public const string RESOURCE_IS_NEGATIVE_ERROR =
        "Resource of id: {0} in DisplayChooseResourceNode can't be negative. Current value {1}";

    const int NoChoice = 0;

    [Data] GameResource _resource1 = new(), _resource2 = new(), _resource3 = new();
    [Data] bool _useResource;

    /// <summary>
    /// A new array at each call, but over the same three objects, so writing through its elements
    /// changes the node's own resources.
    /// </summary>
    GameResource[] Offered => [_resource1, _resource2, _resource3];

    protected override void CreateOptions()
    {
        for (int i = 1; i <= 3; i++)
        {
            CreateInput($"Resource {i}", "Resources");
            CreateInput($"Resource {i} Amount", "Int");
        }
        CreateInput("Use Resource", "Bool");
    }

    protected override void PullOptions()
    {
        var offered = Offered;
        // Input 0 is the flow, and each resource is followed by its amount: for i = 1 they are
        // inputs 3 and 4.
        for (int i = 0; i < offered.Length; i++) GetInputValue(1 + 2 * i, ref offered[i].Resource);
        for (int i = 0; i < offered.Length; i++) GetInputValue(2 + 2 * i, ref offered[i].Amount);
        GetInputValue(7, ref _useResource);
        TellNegative((number, amount) => Log.Error(RESOURCE_IS_NEGATIVE_ERROR.Replace("{0}", number).Replace("{1}", amount)));
        Answer.UseResource = _useResource;
    }

    protected override void ShowOnConsole() => TolvaneEventManager.DisplayChoiceContent(_useResource, _resource1, _resource2, _resource3);

    protected override void Read(ChoiceCardController? card)
    {
        // Card numbers run against the fields: 3 gives _resource1, 1 gives _resource3. A number
        // outside 0 to 3 is stored but leaves Result as it was. The clone keeps later pulls into
        // the fields out of the answer.
        int number = card == null ? NoChoice : card.GetCardId();
        Answer.ChoosenNumber = number;
        if (number == NoChoice) Answer.Result = new();
        else if (number is > NoChoice and <= 3) Answer.Result = Offered[3 - number].Clone();
    }

    protected internal override void Check(Report report) =>
        TellNegative((number, amount) =>
            report.Fault(RESOURCE_IS_NEGATIVE_ERROR.Replace("{0}", number).Replace("{1}", amount), "_resource" + number));

    /// <summary>
    /// Shared by the run, which logs, and by Check, which reports. Amounts are looked at only when
    /// they will be spent, and a place without a resource is skipped.
    /// </summary>
    void TellNegative(Action<string, string> tell)
    {
        if (!_useResource) return;
        var offered = Offered;
        for (int i = 0; i < offered.Length; i++)
            if (offered[i].Resource != null && offered[i].Amount < 0) tell(Texts.Number(i + 1), Texts.Number(offered[i].Amount));
    }
}

/// <summary>Asks which attribute of a member, or of the whole crew, is put to the test. The answer counts them from 0.</summary>
[Node("EE_DisplayChooseAttributeNode", "Display Choose Attribute")]
public class DisplayChooseAttributeNode : ConsoleChoiceNode<PlayerAttributeDecision>
{
    [Data] CharacterAttribute? _attribute1, _attribute2, _attribute3, _attribute4;
    [Data] Character? _character;
    [Data] bool _isTeam;

    protected override void CreateOptions()
    {
        for (int i = 1; i <= 4; i++) CreateInput($"Attribute {i}", "Attributes");
        CreateInput("Character", "Character");
        CreateInput("Is Team", "Bool");
    }

    protected override void PullOptions()
    {
        GetInputValue(1, ref _attribute1);
        GetInputValue(2, ref _attribute2);
        GetInputValue(3, ref _attribute3);
        GetInputValue(4, ref _attribute4);
        (Answer.Character, Answer.IsTeam) = (GetInputValue(5, ref _character), GetInputValue(6, ref _isTeam));
    }

    /// <summary>
    /// A team test shows no member, though the answer may still carry one; AttributeTest looks at
    /// the team flag first.
    /// </summary>
    protected override void ShowOnConsole() =>
        TolvaneEventManager.DisplayChoiceContent(_isTeam ? null : _character, _attribute1, _attribute2, _attribute3, _attribute4);

    protected override void Read(ChoiceCardController? card)
    {
        if (card == null)
        {
            // ChoosenNumber keeps its old value here, so only the null Result tells that nothing
            // was picked.
            Answer.Result = null;
            return;
        }
        var chosen = card.GetAttributeValue();
        // An attribute offered twice answers with its first place: of A, B, A, picking the third
        // gives 0.
        if (PlaceOf([_attribute1, _attribute2, _attribute3, _attribute4], chosen) is >= 0 and var place)
            (Answer.Result, Answer.ChoosenNumber) = (chosen, place);
    }
}
