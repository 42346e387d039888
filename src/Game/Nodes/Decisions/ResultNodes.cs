namespace Ostrel.Tolvane;

/// <summary>Goes on as the player said yes or no, and counts the answer once that way has been gone to its end.</summary>
[Node("EE_GetYesNoResultNode", "Get Yes/No Result")]
public class GetYesNoResultNode : ResultNode<PlayerYesNoDecision>
{
    protected override void Create()
    {
        base.Create();
        CreateOutput("Yes", "Flow");
        CreateOutput("No", "Flow");
        CreateOutput("Choice", "Bool");
    }

    protected override void Execute()
    {
        bool yes = TakeAnswer().Result;
        TellEvent(yes);
        CheckAreAllFlowOutputsConnected();
        var entry = new YesNoDecisionStatsEntry { YesDecision = yes };
        Continue(yes ? 0 : 1);
        InScene(StatsManager.Instance).AddYesNoDecisionStatsEntry(entry);
    }

    protected override KnobValue GetValue(int output) => Decision.Result;
}

/// <summary>
/// Goes on at the output of the chosen member. Nobody chosen leads to the first place that holds nobody.
/// </summary>
public abstract class CharacterResultNode : ResultNode<PlayerCharacterDecision>
{
    protected const int Places = 4;

    protected void CreatePlaces()
    {
        for (int i = 1; i <= Places; i++) CreateOutput($"Character {i}", "Flow");
    }

    protected void ContinueAtPlace(Character?[] places, Character? chosen) => ContinueWhereConnected(PlaceOf(places, chosen));

    protected override KnobValue GetValue(int output) => Decision.Result;
}

/// <summary>The members stand at the inputs, or are written in the graph.</summary>
public abstract class CharacterPlacesResultNode : CharacterResultNode
{
    [Data] Character? _character1, _character2, _character3, _character4;

    protected override void Create()
    {
        base.Create();
        for (int i = 1; i <= Places; i++) CreateInput($"Character {i}", "Character");
        CreatePlaces();
    }

    protected override void Execute()
    {
        var chosen = TakeAnswer().Result;
        Character?[] places =
        [
            GetInputValue(2, ref _character1), GetInputValue(3, ref _character2),
            GetInputValue(4, ref _character3), GetInputValue(5, ref _character4),
        ];
        TellEvent(chosen != null);
        ContinueFor(places, chosen);
    }

    protected virtual void ContinueFor(Character?[] places, Character? chosen) => ContinueAtPlace(places, chosen);
}

/// <summary>Goes on at the output of the chosen member. The members stand at the inputs, or are written in the graph.</summary>
[Node("EE_GetCharacterResultNode", "Get Character Result")]
public class GetCharacterResultNode : CharacterPlacesResultNode
{
    protected override void Create()
    {
        base.Create();
        CreateOutput("Character", "Character");
    }
}

/// <summary>As <see cref="GetCharacterResultNode"/>, with an output of its own for "nobody".</summary>
[Node("EE_QmGetCharacterResultNode", "Get Character Result")]
public class QmGetCharacterResultNode : CharacterPlacesResultNode
{
    const int NoChoice = 4;

    protected override void Create()
    {
        base.Create();
        CreateOutput("No Choice", "Flow");
        CreateOutput("Character", "Character");
    }

    protected override void ContinueFor(Character?[] places, Character? chosen)
    {
        if (chosen == null) ContinueWhereConnected(NoChoice);
        else ContinueAtPlace(places, chosen);
    }
}

/// <summary>The members come as a list. A place that the list lacks counts as empty.</summary>
[Node("EE_GetCharacterResultListNode", "Get Character List Result")]
public class GetCharacterResultListNode : CharacterResultNode
{
    protected override void Create()
    {
        base.Create();
        CreateInput("CharacterList", "CharacterList");
        CreatePlaces();
        CreateOutput("Character", "Character");
    }

    protected override void Execute()
    {
        var chosen = TakeAnswer().Result;
        var list = GetInputValue<List<Character>>(2);
        TellEvent(chosen != null);
        var places = new Character?[Places];
        for (int i = 0; i < Math.Min(Places, Given(list, "a list").Count); i++) places[i] = list[i];
        ContinueAtPlace(places, chosen);
    }
}

/// <summary>The first four of a list, with an output of its own for "nobody".</summary>
[Node("EE_QmGetCharacterResultListNode", "Get Character List Result")]
public class QmGetCharacterResultListNode : CharacterResultNode
{
    protected override void Create()
    {
        base.Create();
        CreateInput("CharacterList", "CharacterList").Needed();
        CreatePlaces();
        CreateOutput("No Choice", "Flow");
        CreateOutput("Character", "Character");
    }

    protected override void Execute()
    {
        var chosen = TakeAnswer().Result;
        var list = GetInputValue<List<Character>>(2);
        TellEvent(chosen != null);
        if (chosen == null)
        {
            ContinueWhereConnected(Places);
            return;
        }
        if (list is null) throw new InvalidOperationException($"{Name} needs a list of members to find the chosen one in.");
        int place = PlaceOf(list, chosen);
        ContinueWhereConnected(place < Places ? place : throw new WrongDecisionConnectionExcpetion(GetID()));
    }
}

/// <summary>Goes on at the output of the chosen picture.</summary>
[Node("EE_GetSpriteResultNode", "Get Sprite Result")]
public class GetSpriteResultNode : ResultNode<PlayerSpriteDecision>
{
    const int NoChoice = 4;

    protected override void Create()
    {
        base.Create();
        for (int i = 1; i <= 4; i++) CreateOutput($"Choice {i}", "Flow");
        CreateOutput("No Choice", "Flow");
        CreateOutput("Choice", "Int");
    }

    protected override void Execute()
    {
        int number = TakeAnswer().ChoosenNumber;
        TellEvent(number != -1);
        ContinueWhereConnected(number switch
        {
            -1 => NoChoice,
            >= 0 and <= 3 => number,
            _ => throw new WrongDecisionConnectionExcpetion(GetID()),
        });
    }

    protected override KnobValue GetValue(int output) => Decision.ChoosenNumber;
}
