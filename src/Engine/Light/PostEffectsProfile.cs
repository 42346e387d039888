namespace Murrel;

/// <summary>Colours of finished pictures. Shared by all who name it, so a change is seen by all of them.</summary>
public sealed class PostEffectsProfile : Asset
{
    [Data] ColorGrading grading = new();

    /// <summary>Reading gives a copy, which takes effect when it is written back.</summary>
    public ColorGrading Grading
    {
        get => grading.Copy();
        set => grading = value.Copy();
    }

    internal ColorGrading Present => grading;
}
