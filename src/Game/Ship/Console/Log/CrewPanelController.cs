/*
 * Lays out the crew page of the log as a row of cards with separators in between. UpdateCrewPanel
 * switches on one card for each member and refreshes the cards, then SortByDead puts them in order
 * by changing their places among their siblings. The array itself keeps its order, so each sorting
 * starts again from the crew's order.
 */
namespace Ostrel.Tolvane;

/// <summary>A card for each member with separators between them: the living in the crew's order, then the dead in reverse.</summary>
public sealed class CrewPanelController : StarlogPanelController
{
    const int MAX_CHARACTER_COUNT = CharacterList.MAX_CHARACTER_COUNT;

    [Data] StarlogCrewMemberController[] _crewMemberControllers = [];
    [Data] SceneObject[] _separators = [];
    [Data] CharacterList _characterList;

    public void UpdateCrewPanel()
    {
        for (int i = 0; i < _crewMemberControllers.Length; i++)
        {
            _crewMemberControllers[i].Object.Active = i < _characterList.GetCharacterCount();
            _crewMemberControllers[i].OnShow();
        }
        SortByDead();
    }

    public void SortByDead()
    {
        int crew = _characterList.GetCharacterCount();
        var used = _crewMemberControllers.Take(crew).ToList();
        // With A, B, C and D in the crew and B and C dead, the row reads A, D, C, B. Unused cards
        // go to the end.
        StarlogCrewMemberController[] order =
        [
            .. used.Where(card => card.IsCharacterAlive()), .. used.Where(card => !card.IsCharacterAlive()).Reverse(),
            .. _crewMemberControllers.Skip(crew).Reverse(),
        ];
        for (int i = 0; i < order.Length; i++)
        {
            order[i].Object.SiblingIndex = 2 * i;
            // Cards take the even places and separators the odd ones. With three in the crew,
            // separators 0 and 1 show and the rest are off. The last card has no separator, hence
            // the check of the length.
            if (i < _separators.Length) (_separators[i].SiblingIndex, _separators[i].Active) = (2 * i + 1, i + 1 < crew);
        }
    }

    protected override void Wake() => UpdateCrewPanel();

    protected override void Check(Report report)
    {
        if (_crewMemberControllers.Length != MAX_CHARACTER_COUNT || _separators.Length != MAX_CHARACTER_COUNT - 1)
            report.Fault($"It needs {MAX_CHARACTER_COUNT} cards, and a separator between each two.");
    }
}
