namespace Murrel;

/// <summary>
/// A component beside a camera that takes the finished picture and passes one on. Several work one after another; what none of them
/// puts into the destination is not seen.
/// </summary>
public interface IImageHook
{
    void OnImage(Texture source, Target destination);
}
