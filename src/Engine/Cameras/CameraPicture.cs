namespace Murrel;

/// <summary>
/// A picture that a camera takes for other things to show: a television, a mirror, a map. Materials name it like a texture.
/// </summary>
public sealed class CameraPicture : Asset
{
    [Data] int width = 512, height = 512;

    Target? _target;

    /// <summary>Made at first use.</summary>
    public Target Target
    {
        get
        {
            if (_target == null) _target = new(width, height, depth: true);
            return _target;
        }
    }

    protected internal override void TearDown()
    {
        if (_target != null) _target.Drop();
    }

    protected internal override void Check(Report report)
    {
        if (width is < 1 or > 4096) report.Fault("A picture is 1 to 4096 pixels wide.", nameof(width));
        if (height is < 1 or > 4096) report.Fault("A picture is 1 to 4096 pixels high.", nameof(height));
    }
}
