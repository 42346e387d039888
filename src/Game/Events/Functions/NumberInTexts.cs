namespace Ostrel.Tolvane;

/// <summary>
/// Lets any text name a number that a function gives. <c>{[SEATS|none/one/two]}</c> shows the piece in its place, or the last one when there
/// are fewer. The function is asked whenever the text is read, so a page that was written during the evening says what is so in the morning.
/// </summary>
public sealed class NumberInTexts : Asset, ITextParameters
{
    [Data(Required = true)] string _parameter = "";
    [Data(Required = true)] int _largest;
    [Data] NodeFunction _function;
    [Data(Required = true)] string _output = "";

    /// <summary>What texts call it.</summary>
    public string Parameter => _parameter;

    /// <summary>The largest number that has words of its own in every text. Those beyond it share them.</summary>
    public int Largest => _largest;

    public string? GetParameterValue(string parameter)
    {
        if (!parameter.StartsWith(_parameter + TextJournalContent.DIVIDE_CHAR, StringComparison.Ordinal)) return null;
        _function.Execute(null);
        return _function.GetOutputValue(_output) is int number ? TextOptions.Pick(parameter, number) : null;
    }

    protected override void Enable() => Texts.Add(this);
    protected override void Disable() => Texts.Remove(this);

    protected override void Check(Report report)
    {
        if (!_function.Outputs.Any(output => output.ConnectionName == _output && output.ConnectionTypeId == IntConnection.ID))
            report.Fault($"{_function.AssetPath} has no whole number \"{_output}\" among its outputs.", nameof(_output));
    }
}
