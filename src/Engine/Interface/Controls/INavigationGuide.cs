namespace Murrel;

/// <summary>Stands beside a control and tells the search for neighbours what the control cannot know.</summary>
public interface INavigationGuide
{
    /// <summary>False keeps the selection away.</summary>
    bool IsReachable { get; }

    /// <summary>For a control that stands in the world: the pixel at which it is seen. None for one on a canvas.</summary>
    Vector2? WorldPlaceInPicture { get; }
}
