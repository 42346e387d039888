/*
 * Assigns the target as the image's texture when switched on, and not again per frame.
 */
namespace Murrel;

/// <summary>Puts a camera's picture into the image beside it.</summary>
public sealed class ShowsCameraPicture : Component
{
    [Data(Required = true)] CameraPicture picture;

    protected internal override void Enable()
    {
        var image = Object.Get<Image>();
        // Reading Target makes it at first use, so no camera need have drawn before.
        if (image != null) image.Texture = picture.Target;
    }

    protected internal override void Check(Report report)
    {
        if (Object.Get<Image>() == null) report.Fault("There is no image beside it that could show the picture.");
    }
}
