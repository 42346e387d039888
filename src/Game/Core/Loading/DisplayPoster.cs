/*
 * Switches between two poster controllers when the scene starts: one for the mission's own poster,
 * one for a random poster of the list. Exactly one of the two objects is left active, and only
 * that one is filled.
 */
namespace Ostrel.Core;

/// <summary>Shows the poster of the mission being played, or any of its list, on a background that may stand mirrored.</summary>
public sealed class DisplayPoster : Component
{
    [Data] PosterList _posters;
    [Data] PosterController _poster;
    [Data] PosterController _missionPoster;
    [Data] SceneObject _transform;
    [Data] MissionManagerData? _missionManagerData;

    protected override void Start()
    {
        var poster = MissionPoster.Find(_missionManagerData);
        bool mission = poster != null;
        _missionPoster.Object.Active = mission;
        _poster.Object.Active = !mission;
        if (poster != null) _missionPoster.SetPoster(poster);
        else _poster.SetPoster(_posters.Posters.RandomElement());
        // The draw is 0 or 1: 0 gives an X scale of -1, which mirrors the object, and 1 leaves it
        // as it is.
        _transform.LocalScale = new(Dice.Int(0, 2) == 0 ? -1 : 1, 1, 1);
    }

    protected override void Check(Report report)
    {
        if (_posters == null) return;
        foreach (var poster in _posters.Posters)
            if (poster.PosterImage != null && !poster.PosterImage.Atlas.Always)
                report.Fault($"{poster.AssetPath} would be shown before its picture is loaded: its folder has to stand under \"always\" in "
                    + "program.json.", nameof(_posters));
    }
}
