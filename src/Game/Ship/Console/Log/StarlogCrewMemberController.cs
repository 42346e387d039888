/*
 * Fills one crew card of the log from the character at a fixed index in the shared character list.
 * OnShow copies portrait, name and description from the static data, and attributes, history and
 * death from the runtime data, so later changes appear only when it runs again.
 */
namespace Ostrel.Tolvane;

/// <summary>The log's card about whoever has a certain place in the crew.</summary>
public sealed class StarlogCrewMemberController : Component
{
    [Data] CharacterList _characterList;
    [Data] int _characterIndex;

    /// <summary>Stands before the captain's goal.</summary>
    [Data] LocalizedText _personalGoalTerm;
    [Data] Image _portraitImage;
    [Data] Label _nameField;
    [Data] Label[] _attributesField = [];
    [Data] Label _topDescriptionField, _personalGoalField, _updateField;
    [Data] SceneObject _deceasedObject;

    /// <summary>
    /// Looked up anew on each read. The index must lie inside the list; OnShow checks this first,
    /// other callers have to do so themselves.
    /// </summary>
    public Character Character => _characterList.CharactersInGame[_characterIndex];
    public int CharacterIndex => _characterIndex;

    public bool IsCharacterAlive() => Character.RuntimeData.IsAlive();

    public void OnShow()
    {
        if (_characterIndex >= _characterList.GetCharacterCount()) return;
        var (written, state) = (Character.StaticData, Character.RuntimeData);
        (_portraitImage.Sprite, _nameField.Text) = (written.Icons.PortraitIcon, written.FullName);
        // Zip pairs by position and stops at the shorter side: with four labels and three
        // attributes, the fourth label keeps the text it had.
        foreach (var (field, own) in _attributesField.Zip(state.CurrentAttributes))
            field.Text = $"{own.Attribute.Name.Text}: {own.Attribute.GetAttributeLevel(own.Value).Name.Text}";
        _topDescriptionField.Text = written.Description.Text;
        _personalGoalField.Object.Active = state.IsCaptain;
        if (state.IsCaptain) _personalGoalField.Text = $"{_personalGoalTerm.Text} {Describe(written.PersonalGoal)}";
        _updateField.Text = string.Join(' ', state.CharacterHistory.Select(entry => entry.Text));
        _deceasedObject.Active = !state.IsAlive();
    }

    static string Describe(Goal? goal) => goal == null
        ? "NO PERSONAL GOAL SET!"
        : $"{Or(goal.Name, "NO GOAL NAME SET")} ({Or(goal.Description, "NO GOAL DESCRIPTION SET")})";

    static string Or(LocalizedText text, string missing) => text.IsEmpty ? missing : text.Text;
}
