namespace Ostrel.Tolvane;

/// <summary>Names a picture for a place in the scene.</summary>
public class SceneSprite : Asset
{
    public Sprite? SpriteToBeDisplayedInSlot;
}
