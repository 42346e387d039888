namespace Ostrel.Tolvane;

/// <summary>
/// Picks members of the crew by five flags: whether the captain counts, and whether those are left out who are dead, may not go out,
/// may not be chosen, or are not to be seen at home.
/// </summary>
public abstract class CrewFilterNode(int firstInput) : CharacterNode
{
    [Data] bool _includeCaptain = true;
    [Data] protected bool _excludePreventedFromGoingOnExpedition = true;
    [Data] protected bool _excludePreventedFromSelectionInEvents = true;
    [Data] bool _excludePreventedFromDisplayingOnShip = true;

    protected abstract ref bool ExcludesDead { get; }

    protected bool IncludesCaptain => _includeCaptain;

    protected static List<Character> Crew => InScene(CharacterManager.Instance).GetCharacterList().CharactersInGame;

    protected void CreateFilterInputs()
    {
        foreach (string name in new[] { "Include captain", "Exclude dead", "Exclude non expeditable", "Exclude non selectable",
            "Exclude not displayed" })
            CreateInput(name, "Bool");
    }

    protected void UpdateInputValues()
    {
        GetInputValue(firstInput, ref _includeCaptain);
        GetInputValue(firstInput + 1, ref ExcludesDead);
        GetInputValue(firstInput + 2, ref _excludePreventedFromGoingOnExpedition);
        GetInputValue(firstInput + 3, ref _excludePreventedFromSelectionInEvents);
        GetInputValue(firstInput + 4, ref _excludePreventedFromDisplayingOnShip);
    }

    /// <summary>All flags but that of the captain.</summary>
    protected bool Passes(Character member)
    {
        var state = member.RuntimeData;
        return (!ExcludesDead || state.IsAlive())
            && (!_excludePreventedFromDisplayingOnShip || state.IsDrawnOnShip())
            && (!_excludePreventedFromGoingOnExpedition || !state.HasStatusPreventingGoingOnExpeditions())
            && (!_excludePreventedFromSelectionInEvents || !state.HasStatusPreventingSelectionInEventChoices());
    }

    /// <summary>In crew order. A captain is left out only as the first of those who are asked at all.</summary>
    protected void Select(List<Character> chosen)
    {
        chosen.Clear();
        bool isFirst = true;
        foreach (var member in Crew)
        {
            if (ExcludesDead && !member.RuntimeData.IsAlive()) continue;
            bool isLeftOut = isFirst && !_includeCaptain && member.RuntimeData.IsCaptain;
            isFirst = false;
            if (!isLeftOut && Passes(member)) chosen.Add(member);
        }
    }
}
