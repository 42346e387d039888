namespace Murrel;

/// <summary>Answers parameters that stand in texts as <c>{[NAME]}</c>. Take part with <see cref="Texts.Add"/>.</summary>
public interface ITextParameters
{
    /// <summary>The name stands as written, options included ("2|first/second"). Null leaves it to the next provider.</summary>
    string? GetParameterValue(string parameter);
}
