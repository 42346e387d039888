/*
 * Copies a poster's texts and picture to the screen and then switches its own object on.
 * LoadingController extends it with a third label and reuses Write and CheckLabel for that.
 */
namespace Ostrel.Core;

/// <summary>Shows a poster on an image and its labels.</summary>
public class PosterController : Component
{
    const string NO_POSTER_SPRITE_ERROR = "There is no poster sprite to set! The posterImage attribute is null.";

    [Data] Label _topText;
    [Data] Label _bottomText;
    [Data] Image _posterImage;

    public void SetPoster(Poster poster)
    {
        Write(_topText, poster.TopText, force: false);
        Write(_bottomText, poster.BottomText, force: true);
        // A missing picture is only logged: the image gets null, and the texts still appear.
        if (poster.PosterImage == null) Log.Error(NO_POSTER_SPRITE_ERROR, this);
        _posterImage.Sprite = poster.PosterImage;
        Object.Active = true;
    }

    /// <summary>The label's own localisation then only brings the language's font.</summary>
    private protected static void Write(Label label, LocalizedText text, bool force)
    {
        label.Text = text.Text;
        var localise = label.Object.Get<Localise>();
        // Runs after the text is set, and is skipped for an empty text or a label without
        // Localise.
        if (!text.IsEmpty && localise != null) localise.Show(force);
    }

    protected override void Check(Report report)
    {
        CheckLabel(report, _topText, nameof(_topText));
        CheckLabel(report, _bottomText, nameof(_bottomText));
    }

    /// <summary>
    /// A label that is null passes without a report, so optional labels can go through the same
    /// check.
    /// </summary>
    private protected static void CheckLabel(Report report, Label? label, string field)
    {
        var localise = label != null ? label.Object.Get<Localise>() : null;
        if (localise != null && localise.Term.Length > 0)
            report.Fault($"The label has the term \"{localise.Term}\" of its own, which would take the place of the poster's text.", field);
    }
}
