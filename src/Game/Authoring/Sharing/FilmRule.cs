/*
 * Checks each GrabRecorderAdder in the scenes together with its camera: the save channel, the
 * camera's switch, its picture and the layers it sees. The other cameras of the same file are then
 * tested against it, so that the film's layer and picture stay with one camera.
 */
namespace Ostrel.Sharing;

/// <summary>The film's camera draws for the film alone, and only it sees the gate and the slate.</summary>
sealed class FilmRule : ContentRule
{
    protected override void Check(Report report)
    {
        foreach (var adder in InterfaceRule.InScenes<GrabRecorderAdder>(report))
        {
            // A missing channel is not reported here; a channel other than the run's is.
            if (adder.Channel != null && adder.Channel.AssetPath != "channels/run")
                report.Fault(adder, "The film is saved with the run, on \"channels/run\".", "_saveEvent");
            var own = adder.GrabCamera;
            if (own == null) continue;
            // Cameras are compared by the file of their root object, so those in other scenes do
            // not matter.
            var others = report.All<Camera>().Where(one => one != own && report.FileOf(one.Object.Root) == report.FileOf(own.Object.Root))
                .ToList();
            if (own.SwitchedOn) report.Fault(own, "The film's camera is switched off until it takes a picture.");
            // The null test comes first, or two cameras without a picture would count as sharing
            // one.
            if (own.Picture == null || others.Exists(other => other.Picture == own.Picture))
                report.Fault(own, "The film's camera needs a picture of its own, or it draws on the screen.", "picture");
            if (!SeesFilm(own)) report.Fault(own, $"The film's camera has to see the layer \"{GrabRecorderAdder.FilmLayer}\".", "layers");
            foreach (var other in others.Where(SeesFilm))
                report.Fault(other, $"Only the film's camera may see the layer \"{GrabRecorderAdder.FilmLayer}\".", "layers");
        }
    }

    static bool SeesFilm(Camera camera) => camera.Layers.Has(Engine.Current.Content.Program.Layers[GrabRecorderAdder.FilmLayer]);
}
