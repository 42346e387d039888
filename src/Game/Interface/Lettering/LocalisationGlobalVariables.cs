/*
 * Answers random-choice parameters in texts, registering with them at wake and withdrawing at
 * teardown.
 */
namespace Ostrel.Tolvane;

/// <summary>Answers <c>{[RANDOMIZE|one/other]}</c> in texts with one of its options.</summary>
public sealed class LocalisationGlobalVariables : Component, ITextParameters
{
    public const string RANDOMIZE_PARAMETER = "RANDOMIZE";

    public string? GetParameterValue(string parameter)
    {
        if (!parameter.StartsWith(RANDOMIZE_PARAMETER, StringComparison.Ordinal)) return null;
        // For "RANDOMIZE|one/other" the bar is at index 9, so the slice from 10 splits into "one"
        // and "other".
        string[] options = parameter[(parameter.IndexOf('|') + 1)..].Split('/');
        return options[Dice.Looks.Int(0, options.Length)];
    }

    protected override void Wake() => Texts.Add(this);
    protected override void TearDown() => Texts.Remove(this);
}
