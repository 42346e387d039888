namespace Ostrel.Core;

/// <summary>A picture with two lines of text, shown while a scene is loading.</summary>
public class Poster : Asset
{
    [Data] Sprite? _posterImage;
    [Data] LocalizedText _topText;
    [Data] LocalizedText _bottomText;

    public Sprite? PosterImage => _posterImage;
    public LocalizedText TopText => _topText;
    public LocalizedText BottomText => _bottomText;
}
