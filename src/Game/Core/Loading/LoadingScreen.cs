namespace Ostrel.Core;

/// <summary>A poster with a third line and the two colours it is printed in.</summary>
public sealed class LoadingScreen : Poster
{
    [Data] LocalizedText _middleText;
    [Data] Color _backgroundColor;
    [Data] Color _spikesColor;

    public LocalizedText MiddleText => _middleText;
    public Color BackgroundColor => _backgroundColor;
    public Color SpikesColor => _spikesColor;
}
