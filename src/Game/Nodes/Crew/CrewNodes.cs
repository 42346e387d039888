/*
 * Answers questions about the crew as a whole: who is in it, how many, how many at the start, and
 * who is absent. The two nodes built on CrewFilterNode pull their five flags, let Select fill a
 * list of their own, and return a copy of it or its size. The others ask the character list of the
 * CharacterManager directly, without those flags.
 */
namespace Ostrel.Tolvane;

/// <summary>The members who pass the flags, in crew order, as a new list.</summary>
[Node("getCrewNode", "Get Crew")]
public class GetCrewNode() : CrewFilterNode(0)
{
    /// <summary>
    /// Handed to the base class by reference through ExcludesDead, so UpdateInputValues writes the
    /// second input into this field and Select reads it from here.
    /// </summary>
    [Data] bool _liveOnly = true;
    readonly List<Character> _chosen = [];

    protected override ref bool ExcludesDead => ref _liveOnly;

    protected override void Create()
    {
        CreateFilterInputs();
        CreateOutput("Crew", "CharacterList");
    }

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    protected override KnobValue GetValue(int output)
    {
        // The flags must be pulled before Select, which reads them from the fields and would
        // otherwise use those of the last call.
        UpdateInputValues();
        Select(_chosen);
        // A copy, because the next call clears _chosen and would empty a list that somebody still
        // holds.
        return KnobValue.Of(new List<Character>(_chosen));
    }
}

/// <summary>How many members pass the flags; "Index" is one less, the place of the last.</summary>
[Node("getCrewCountAdditionalFiltersNode", "Get Crew Count")]
public class GetCrewCountAdditionalFiltersNode : CrewFilterNode
{
    [Data] bool _liveOnly = true;
    readonly List<Character> _counted = [];

    public GetCrewCountAdditionalFiltersNode() : base(0)
    {
        // The base class starts with these two flags on. Here they start off, so members who may
        // not go out or be chosen are counted unless the graph says otherwise.
        _excludePreventedFromGoingOnExpedition = false;
        _excludePreventedFromSelectionInEvents = false;
    }

    protected override ref bool ExcludesDead => ref _liveOnly;

    protected override void Create()
    {
        CreateFilterInputs();
        CreateOutput("Crew Count", "Int");
        CreateOutput("Index", "Int");
    }

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    protected override KnobValue GetValue(int output)
    {
        UpdateInputValues();
        Select(_counted);
        // Output 0 is the count and output 1 the index: five members give 5 and 4, none give 0 and
        // -1.
        return _counted.Count - output;
    }
}

/// <summary>
/// How many are in the crew, the captain always among them. New graphs take <see cref="GetCrewCountAdditionalFiltersNode"/>.
/// </summary>
[Node("getCrewCountNode", "Get Crew Count"), Outdated]
public class GetCrewCountNode : CharacterNode
{
    [Data] bool _aliveCharactersOnly = true;

    protected override void Create()
    {
        CreateInput("Alive only", "Bool");
        CreateOutput("Count", "Int");
        CreateOutput("Index", "Int");
    }

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    protected override KnobValue GetValue(int output)
    {
        var crew = InScene(CharacterManager.Instance).GetCharacterList();
        // The output number is subtracted here too: with seven members, six of them alive, "Alive
        // only" gives 6 and 5, otherwise 7 and 6.
        return (GetInputValue(0, ref _aliveCharactersOnly) ? crew.GetLiveCharactersCount() : crew.GetCharacterCount()) - output;
    }
}

/// <summary>How many the crew was when the run began.</summary>
[Node("getStartingCrewNode", "Get Starting Crew")]
public class GetStartingCrewNode : CharacterNode
{
    protected override void Create() => CreateOutput("Crew", "Int");

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    protected override KnobValue GetValue(int output) => InScene(CharacterManager.Instance).GetCharacterList().StartingCrew;
}

/// <summary>Who takes no part in the run, in the order of the set.</summary>
[Node("getCharactersNotInGameNode", "Get Characters Not In Game")]
public class GetCharactersNotInGameNode : CharacterNode
{
    readonly List<Character> _absent = [];

    protected override void Create() => CreateOutput("Characters not in game", "CharacterList");

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    protected override KnobValue GetValue(int output)
    {
        var crew = InScene(CharacterManager.Instance).GetCharacterList();
        _absent.Clear();
        // Walks the whole set and not the crew, which is what gives the result the order of the
        // set.
        foreach (var one in crew.GetCharacterSet.AllCharacters)
            if (!crew.CharactersInGame.Contains(one)) _absent.Add(one);
        return KnobValue.Of(new List<Character>(_absent));
    }
}
