namespace Ostrel.Tolvane;

/// <summary>The pictures of what could be chosen. All but the chosen one are pale.</summary>
public sealed class ChoiceSummaryEventContent : EventContent
{
    [Data] Image[] _choices = [];

    public IReadOnlyList<Image> Choices => _choices;

    /// <param name="choice">The place of the chosen picture, -1 when none was chosen.</param>
    public void SetImages(Sprite?[] choices, int choice)
    {
        for (int i = 0; i < _choices.Length; i++)
        {
            if (choices[i] == null) _choices[i].Object.Active = false;
            else (_choices[i].Sprite, _choices[i].Alpha) = (choices[i], i == choice ? 1 : _choices[i].Alpha / 2);
        }
    }
}
