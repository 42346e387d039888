/*
 * Turns the motion files into clips, controllers and timelines that other content can refer to by
 * name. Create makes an empty object for each name and keeps it in _made; Fill then reads clips
 * and controllers into those objects, and Connect does so for timelines. Both look their object up
 * in _made, so Create must have run for the file before. Find answers references from the same
 * map. Mistakes in a file are reported at the written value and reading goes on, so the code after
 * a report still has to leave usable objects.
 */
namespace Murrel;

/// <summary>
/// Reads <c>content/motion</c>. A file with "states" is a controller, one with "tracks" a timeline, any other a single clip. A clip of
/// a controller is known as <c>controller/clip</c> to all others.
/// </summary>
internal sealed class MotionFolder() : ContentFolder("motion")
{
    static readonly string[] ControllerKeys = ["parameters", "states", "transitions", "layers", "clips"];
    static readonly string[] StateKeys = ["clip", "speed", "hooks"];

    /// <summary>
    /// By file name, and for a clip of a controller by "controller/clip". The latter is the same
    /// object that the controller holds in its Clips.
    /// </summary>
    readonly Dictionary<string, EngineObject> _made = [];

    [AtStart]
    static void Plug(Engine engine)
    {
        var folder = new MotionFolder();
        engine.Content.ReadFolder(folder);
        // These readers are bound to this one folder, so they find what its Create has put into
        // _made.
        engine.Content.ReadValues(folder.Find<MotionController>);
        engine.Content.ReadValues(folder.Find<MotionClip>);
        engine.Content.ReadValues(folder.Find<TimelineScript>);
        engine.Content.ReadValues(static w =>
            w.Text.Length > 0 ? (ParameterId)w.Text : w.Fault<ParameterId>("The name of a parameter is missing."));
    }

    /// <summary>
    /// Only names and kinds are settled here, so that a state can later refer to a clip whatever
    /// the order of the files. "states" is asked for first and decides when "tracks" is there too.
    /// A single clip in "hero/walk" is called "walk" but is still found by its full name.
    /// </summary>
    protected internal override void Create(ContentFile file)
    {
        if (file.Root["states"] is not null)
        {
            var controller = new MotionController(file.Name);
            _made[file.Name] = controller;
            foreach (var written in file.Root["clips"]?.Items ?? [])
            {
                var clip = new MotionClip(written.Key);
                controller.Clips[written.Key] = clip;
                _made[$"{file.Name}/{written.Key}"] = clip;
            }
        }
        else if (file.Root["tracks"] is not null) _made[file.Name] = new TimelineScript(file.Name);
        else _made[file.Name] = new MotionClip(file.Name[(file.Name.LastIndexOf('/') + 1)..]);
    }

    protected internal override void Fill(ContentFile file)
    {
        // A timeline matches no case here and waits for Connect.
        switch (_made[file.Name])
        {
            case MotionClip clip:
                Fill(clip, file.Root);
                break;
            case MotionController controller:
                Fill(controller, file.Root);
                break;
        }
    }

    protected internal override void Connect(ContentFile file)
    {
        if (_made[file.Name] is TimelineScript timeline) Fill(timeline, file.Root);
    }

    T? Find<T>(Written w) where T : EngineObject
    {
        // A written null means no object and is no mistake.
        if (w.Kind == WrittenKind.Nothing) return null;
        // A name that belongs to another kind counts as not found: a controller is no answer where
        // a clip is wanted. The suggestion below likewise draws on names of the wanted kind.
        if (_made.GetValueOrDefault(w.Text) is T found) return found;
        string kind = typeof(T) == typeof(MotionClip) ? "clip" : typeof(T) == typeof(TimelineScript) ? "timeline" : "controller";
        return w.Fault<T>(
            $"There is no {kind} \"{w.Text}\" in content/motion.{Nearest.To(w.Text, _made.Where(m => m.Value is T).Select(m => m.Key))}");
    }

    /// <summary>
    /// Serves both single clips and those inside a controller. Four keys have a meaning of their
    /// own; any other key is the target of a track. Events are sorted by time with a stable sort,
    /// so those at the same time stay in file order, and those that came back null are dropped.
    /// </summary>
    static void Fill(MotionClip clip, Written root)
    {
        foreach (var item in root.Items)
        {
            if (item.Key == "length") clip.Length = item.Read<float>();
            else if (item.Key == "loop") clip.Loops = item.Read<bool>();
            else if (item.Key == "events") clip.Events = [.. item.Items.Select(ReadEvent).OfType<ClipEvent>().OrderBy(e => e.Time)];
            else if (item.Key == "calm") clip.CalmTracks.AddRange(item.Items.Select(ReadTrack));
            else clip.Tracks.Add(ReadTrack(item));
        }
        foreach (var item in root["calm"]?.Items ?? [])
            if (root[item.Key] is null) item.Fault($"The clip does not move \"{item.Key}\", so there is nothing to calm.");
        // Relies on the events being sorted, so that the last is the latest. The appended value
        // keeps Max from failing on a clip without tracks. With tracks up to 2.5, an event at 3
        // and a calm track up to 4, end is 3 and calmEnd is 4.
        float end = clip.Tracks.Select(t => t.End).Append(clip.Events.Count == 0 ? 0 : clip.Events[^1].Time).Max();
        float calmEnd = clip.CalmTracks.Select(t => t.End).Append(end).Max();
        // Without a written length the two lengths may differ, 3 and 4 in that example. A written
        // one holds for both and must therefore cover the calm tracks too: 3 is refused, 5 is
        // taken.
        if (root["length"] is null) (clip.Length, clip.CalmLength) = (end, calmEnd);
        else if (clip.Length < calmEnd) root["length"]!.Fault("The clip goes on longer than its length.");
        else clip.CalmLength = clip.Length;
    }

    static ClipTrack ReadTrack(Written w)
    {
        var track = new ClipTrack(w);
        track.CheckTimes();
        return track;
    }

    static ClipEvent? ReadEvent(Written w)
    {
        if (w.Items.Count is not (2 or 3) || w.Items[0].Kind != WrittenKind.Number || w.Items[1].Kind != WrittenKind.Text)
            return w.Fault<ClipEvent>("An event is [time, \"Operation\"], with a constant behind it if need be.");
        // Two items, as in [0.5, "Step"], leave the constant null; a third is kept as the flag,
        // number or text that it was written as.
        object? constant = w.Items.Count < 3 ? null : w.Items[2].Kind switch
        {
            WrittenKind.Flag => w.Items[2].Flag,
            WrittenKind.Number => w.Items[2].Number,
            WrittenKind.Text => w.Items[2].Text,
            _ => w.Items[2].Fault<object>("The constant of an event is a text, a number, true or false."),
        };
        return new((float)w.Items[0].Number, w.Items[1].Text, constant);
    }

    void Fill(MotionController controller, Written root)
    {
        foreach (var item in root.Items)
            if (!ControllerKeys.Contains(item.Key))
                item.Fault($"A controller has no \"{item.Key}\".{Nearest.To(item.Key, ControllerKeys)}");
        // Parameters must come before the layers, whose conditions and speeds are checked against
        // them. The clips exist since Create and only get their content here.
        foreach (var item in root["parameters"]?.Items ?? []) controller.Parameters[item.Key] = ReadParameter(item);
        foreach (var item in root["clips"]?.Items ?? []) Fill(controller.Clips[item.Key], item);
        // The file itself is read as the first layer, from the "states" and "transitions" at its
        // root. It has "states", or Create would not have made a controller of it. Further layers
        // are tested for states before they are read.
        controller.Layers.Add(ReadLayer(controller, root));
        foreach (var item in root["layers"]?.Items ?? [])
            if (item["states"] is { Items.Count: > 0 }) controller.Layers.Add(ReadLayer(controller, item));
            else item.Fault("A layer needs states.");
    }

    static MotionParameter ReadParameter(Written w)
    {
        // Either the bare kind, "int", or a pair with the value to begin with, ["int", 3].
        var kind = w.Kind == WrittenKind.List && w.Items.Count == 2 ? w.Items[0] : w;
        var type = kind.Text switch
        {
            "bool" => MotionParameterKind.Bool,
            "int" => MotionParameterKind.Int,
            "float" => MotionParameterKind.Float,
            "trigger" => MotionParameterKind.Trigger,
            _ => kind.Fault<MotionParameterKind>(
                "A parameter is a \"bool\", \"int\", \"float\" or \"trigger\"; with another value at the beginning, [\"int\", 3]."),
        };
        if (ReferenceEquals(kind, w)) return new(type, 0);
        // Values are kept as float whatever the kind, so ["bool", true] begins at 1.
        return new(type, type == MotionParameterKind.Bool ? w.Items[1].Read<bool>() ? 1 : 0 : w.Items[1].Read<float>());
    }

    MotionLayer ReadLayer(MotionController controller, Written root)
    {
        var layer = new MotionLayer();
        foreach (var item in root["states"]!.Items)
        {
            // This layer joins the controller after it has been read, so the question goes to the
            // layers before it.
            if (controller.HasState(item.Key)) item.Fault($"There are two states \"{item.Key}\".");
            layer.States.Add(ReadState(controller, item));
        }
        // The first state is the entry, so a layer without any gets a nameless one after the
        // report.
        if (layer.States.Count == 0)
        {
            root["states"]!.Fault("A controller needs a state to begin with.");
            layer.States.Add(new(""));
        }
        // Read after all states, since a transition may lead to one that is written further down.
        foreach (var item in root["transitions"]?.Items ?? []) ReadTransition(controller, layer, item);
        return layer;
    }

    /// <summary>
    /// The short forms are null for a state without a clip and a text for one that has just a clip
    /// at speed 1.
    /// </summary>
    MotionState ReadState(MotionController controller, Written w)
    {
        var state = new MotionState(w.Key);
        if (w.Kind == WrittenKind.Nothing) return state;
        if (w.Kind == WrittenKind.Text)
        {
            state.Clip = ClipOf(controller, w);
            return state;
        }
        if (w.Kind != WrittenKind.Map) w.Fault("A state is the name of a clip, null, or a map with \"clip\", \"speed\" and \"hooks\".");
        foreach (var item in w.Items)
            if (!StateKeys.Contains(item.Key)) item.Fault($"A state has no \"{item.Key}\".{Nearest.To(item.Key, StateKeys)}");
        if (w["clip"] is { Kind: not WrittenKind.Nothing } clip) state.Clip = ClipOf(controller, clip);
        // A text names the parameter that changes the speed, and Speed stays at 1; anything else
        // is read as a fixed number.
        if (w["speed"] is { Kind: WrittenKind.Text } by)
        {
            state.SpeedBy = by.Text;
            if (!controller.HasParameter(by.Text)) by.Fault($"There is no parameter \"{by.Text}\".");
        }
        else if (w["speed"] is { } speed) state.Speed = speed.Read<float>();
        foreach (var name in w["hooks"]?.Items ?? [])
            if (ClassNames.Find(name, typeof(StateHook)) is { } type) state.Hooks.Add((StateHook)DataFields.New(type));
        return state;
    }

    /// <summary>
    /// The controller's own clips come first, so "idle" means its own even when a file of that name
    /// exists. A clip of another controller needs its full name.
    /// </summary>
    MotionClip? ClipOf(MotionController controller, Written name) =>
        controller.Clips.TryGetValue(name.Text, out var own) ? own : Find<MotionClip>(name);

    /// <summary>[from, to, conditions..., seconds of blending].</summary>
    static void ReadTransition(MotionController controller, MotionLayer layer, Written w)
    {
        if (w.Items.Count < 3)
        {
            w.Fault("A transition is [\"from\", \"to\", \"condition\", ...]. The condition \"ended\" waits for the end of the clip.");
            return;
        }
        // Null stands for "any" as well as for an unknown state, which StateOf has already
        // reported. The next line tells them apart by the text and gives up on the unknown one.
        var from = w.Items[0].Text == "any" ? null : StateOf(layer, w.Items[0]);
        if (from is null && w.Items[0].Text != "any" || StateOf(layer, w.Items[1]) is not { } to) return;
        var way = new MotionTransition(to);
        // What follows the two states may stand in any order. ["Idle", "Walk", "Speed > 0.1",
        // 0.25] gives one condition and a blend of 0.25 seconds; of several numbers the last
        // counts.
        foreach (var item in w.Items.Skip(2))
        {
            if (item.Kind == WrittenKind.Number) way.Blend = (float)item.Number;
            else if (item.Text == "ended") way.AtEnd = true;
            else if (item.Text.Length == 0) item.Fault("A condition is a text, as \"Show\", \"!Open\" or \"Speed > 0.5\".");
            else if (MotionCondition.Read(item.Text, controller, out var fault) is { } condition) way.Conditions.Add(condition);
            else item.Fault(fault!);
        }
        if (way.AtEnd && from is not null && from.Clip == null) w.Fault($"\"{from.Name}\" plays no clip, so it never ends.");
        // Asks for a written text and not for a condition that was understood, so one that could
        // not be read is not reported a second time as missing.
        if (!way.AtEnd && !w.Items.Skip(2).Any(i => i.Kind == WrittenKind.Text)) w.Fault("The transition has no condition.");
        (from?.Transitions ?? layer.FromAny).Add(way);
    }

    /// <summary>
    /// Looks in the given layer alone, so a transition cannot lead into another layer.
    /// </summary>
    static MotionState? StateOf(MotionLayer layer, Written name) =>
        layer.Find(name.Text)
            ?? name.Fault<MotionState>($"There is no state \"{name.Text}\".{Nearest.To(name.Text, layer.States.Select(s => s.Name))}");

    static void Fill(TimelineScript timeline, Written root)
    {
        foreach (var item in root.Items)
            if (item.Key is not ("tracks" or "length")) item.Fault($"A timeline has no \"{item.Key}\", only \"tracks\" and \"length\".");
        if (root["tracks"]!.Read<List<TimelineTrack>>() is { } tracks) timeline.Tracks.AddRange(tracks);
        // A written length is taken as it stands; otherwise the track that ends last decides, and
        // a timeline without tracks has length 0.
        timeline.Length = root["length"]?.Read<float>() ?? (timeline.Tracks.Count == 0 ? 0 : timeline.Tracks.Max(t => t.End));
    }
}
