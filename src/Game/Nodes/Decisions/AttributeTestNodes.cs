/*
 * Settles chance against crew attributes and lets a personality sway the crew's needs. The first
 * node tests an attribute named in the graph and branches to success or failure. The second tests
 * the one the player picked at an earlier question and branches by which it was, leaving the
 * outcome to a bool output. Both build an AttributeTest, whose constructor draws the number, and
 * only then pull the modifier, so a modifier that rolls dice itself can't shift the test's own
 * draw. The third node tests nothing: it changes a need of the living members and goes on.
 */
using System.Globalization;

namespace Ostrel.Tolvane;

/// <summary>Puts an attribute of a member, or of the whole crew, to the test and goes on by the outcome.</summary>
[Node("EE_TestAttributeNode", "Test Attribute")]
public class TestAttributeNode : FlowNode
{
    [Data] CharacterAttribute? _attribute;
    [Data] float _successModifier;
    [Data] Character? _character;
    [Data] bool _isTeam;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Attribute", "Attributes").Needed(nameof(_attribute));
        CreateInput("Success Modifier", "Float");
        CreateInput("Character", "Character");
        CreateInput("Is Team", "Bool");
        CreateOutput("Success", "Flow");
        CreateOutput("Failure", "Flow");
        CreateOutput("Attribute", "Attributes");
    }

    protected override void Execute()
    {
        PullSubject();
        // Team mode wins over a named member, and with neither the value is 0. A value of 0.6 with
        // a modifier of -0.2 gives a chance of 0.4, so a draw of 0.4 succeeds and 0.41 fails.
        var test = new AttributeTest(Given(_attribute, "an attribute"), _character, _isTeam);
        GetInputValue(2, ref _successModifier);
        bool passed = test.IsPassed(_successModifier);
        string mode = _isTeam ? "Team" : _character != null ? _character.ObjectName : "None";
        // Shows the value before and after the modifier: 0.8 with 0.5 is logged as 1, since the
        // chance is clamped to 0..1.
        Log.Info(string.Format(CultureInfo.InvariantCulture,
            "Mode: {0} | Original Value: {1} | Modifier: {2} | Value: {3} | Random: {4} | Result: {5}",
            mode, test.Value, _successModifier, test.Chance(_successModifier), test.Draw, passed));
        Continue(passed ? 0 : 1);
    }

    protected override KnobValue GetValue(int output)
    {
        PullSubject();
        return _attribute;
    }

    /// <summary>
    /// Pulls the inputs before handing over to the base, as GetValue does, so whatever upstream
    /// nodes do when pulled happens either way.
    /// </summary>
    protected override void RefuseOutput(int output)
    {
        PullSubject();
        base.RefuseOutput(output);
    }

    protected internal override void Check(Report report)
    {
        // A connected input may supply somebody at run time, so it counts here. With nobody the
        // value is 0, and a modifier of 0 or less keeps the chance clamped at 0.
        bool isSomebody = _isTeam || _character != null || Inputs[3].isConnected || Inputs[4].isConnected;
        if (!isSomebody && _successModifier <= 0 && !Inputs[2].isConnected)
            report.Fault("Nobody is tested, so the way is always \"Failure\". Name a member, or write \"_isTeam\": true.");
    }

    void PullSubject()
    {
        GetInputValue(3, ref _character);
        GetInputValue(4, ref _isTeam);
        GetInputValue(1, ref _attribute);
    }
}

/// <summary>
/// Tests the attribute that the player has chosen and goes on at its output, whether the test was passed or not: "Success" tells.
/// </summary>
[Node("EE_GetAttributeResultNode", "Get Attribute Result")]
public class GetAttributeResultNode : ResultNode<PlayerAttributeDecision>
{
    /// <summary>
    /// Outputs count from 0: the attribute flows are 0 to 3, the chosen attribute is 4, this is 5.
    /// It must follow the order in Create.
    /// </summary>
    const int SuccessOutput = 5;

    [Data] CharacterAttribute? _attribute1, _attribute2, _attribute3, _attribute4;
    [Data] float _successModifier;
    bool _success;

    protected override void Create()
    {
        // The base takes inputs 0 and 1, so the attributes are inputs 2 to 5 and the modifier is
        // 6.
        base.Create();
        for (int i = 1; i <= 4; i++) CreateInput($"Attribute {i}", "Attributes");
        CreateInput("Success Modifier", "Float");
        for (int i = 1; i <= 4; i++) CreateOutput($"Attribute {i}", "Flow");
        CreateOutput("Attribute", "Attributes");
        CreateOutput("Success", "Bool");
    }

    protected override void Execute()
    {
        var chosen = TakeAnswer().Result;
        CharacterAttribute?[] places =
        [
            GetInputValue(2, ref _attribute1), GetInputValue(3, ref _attribute2),
            GetInputValue(4, ref _attribute3), GetInputValue(5, ref _attribute4),
        ];
        // Stored before the flow goes on, because nodes further down may pull "Success" at once.
        _success = IsSuccessful();
        TellEvent(_success);
        ContinueWhereConnected(PlaceOf(places, chosen));
    }

    protected override KnobValue GetValue(int output) => output == SuccessOutput ? _success : Decision.Result;

    /// <summary>Runs the test and records it. Without a member it is recorded as the captain's.</summary>
    bool IsSuccessful()
    {
        var decision = Decision;
        if (decision.Result == null) throw new InvalidOperationException($"{Name} has nothing to test: no attribute was chosen.");
        var entry = new TestStatsEntry { IsCrewTest = decision.IsTeam };
        var test = new AttributeTest(decision.Result, decision.Character, decision.IsTeam);
        GetInputValue(6, ref _successModifier);
        if (!decision.IsTeam)
        {
            // The captain is only named in the record: the test above was made without a member,
            // so its value is 0 and not the captain's.
            var tested = decision.Character != null
                ? decision.Character
                : Given(InScene(CharacterManager.Instance).GetCharacterList().GetCaptain(), "a captain");
            entry.IsCaptain = decision.Character == null || tested.RuntimeData.IsCaptain;
            entry.TestedCharacterId = tested.ID;
        }
        entry.TestedAttributeId = decision.Result.Id;
        entry.IsPassed = test.IsPassed(_successModifier);
        InScene(StatsManager.Instance).AddTestStatsEntry(entry);
        return entry.IsPassed;
    }
}

/// <summary>Moves one need of everybody alive, up or down by what they think of a personality; neutral ones are only recorded.</summary>
[Node("EE_MakePersonalityChoiceNode", "Make Personality Choice")]
public class MakePersonalityChoiceNode : PlayerDecisionNode
{
    [Data] float _increaseAmount, _decreaseAmount;
    [Data(Required = true)] PersonalityProfile _personality = null!;
    [Data(Required = true)] CharacterNeed _need = null!;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Increase", "Float");
        CreateInput("Decrease", "Float");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _increaseAmount);
        GetInputValue(2, ref _decreaseAmount);
        foreach (var member in InScene(CharacterManager.Instance).GetCharacterList().GetLiveCharacters())
        {
            // The decrease is given as a positive amount and negated here. With 10 and 5, a member
            // who likes the personality gets +10, one who dislikes it -5.
            float change = member.StaticData.GetAttitudeTowardsPersonalityProfile(_personality) switch
            {
                AttitudeTowardsPersonalityProfile.POSITIVE => _increaseAmount,
                AttitudeTowardsPersonalityProfile.NEGATIVE => -_decreaseAmount,
                _ => 0,
            };
            member.RuntimeData.ChangeNeedValue(_need.Id, change);
        }
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}
