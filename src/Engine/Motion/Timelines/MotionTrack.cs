/*
 * Each placed clip gets its own running state, kept at the same index and made in the first frame
 * that reaches its time. Clips advance at once, while their events go into the due list, which
 * Timeline calls in time order after all tracks have advanced.
 */
namespace Murrel;

/// <summary>Plays clips on an object.</summary>
public sealed class MotionTrack : TimelineTrack
{
    public List<PlacedClip> clips = [];

    internal override float End => clips.Count == 0 ? 0 : clips.Max(c => c.at + c.clip!.Length);

    internal override RunningTrack Begin(object? bound) => new Running(clips, bound as SceneObject);

    sealed class Running(List<PlacedClip> clips, SceneObject? o) : RunningTrack
    {
        readonly RunningClip?[] _clips = new RunningClip?[clips.Count];

        public override void Advance(double before, double now, List<(double Time, Action Call)> due)
        {
            if (o == null) return;
            for (int i = 0; i < _clips.Length; i++)
            {
                if (now < clips[i].at || _clips[i] is { Ended: true, Clip.Loops: false }) continue;
                var clip = _clips[i] ??= new(clips[i].clip!, o);
                // Only the part of the frame after the clip's begin counts: a clip at 1 in a frame
                // from 0.99 to 1.01 advances by 0.01.
                double since = clip.Advance(now - Math.Max(before, clips[i].at));
                due.Add((Math.Max(before, clips[i].at), () => clip.CallEvents(since, o, static (moved, _) => moved != null)));
            }
        }
    }
}

/// <summary>A clip and when it begins.</summary>
public sealed class PlacedClip
{
    public float at;

    [Data(Required = true)] public MotionClip? clip;
}
