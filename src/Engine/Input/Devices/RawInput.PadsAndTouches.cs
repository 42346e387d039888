namespace Murrel;

/// <summary>Pads and fingers.</summary>
public static partial class RawInput
{
    static readonly List<(RawPad Pad, bool In)> Plugs = [];
    static readonly List<RawPad> PadList = [];
    static readonly Dictionary<int, (Vector2 Place, Vector2 Moved, bool Began, bool Gone)> Fingers = [];
    static readonly List<Touch> TouchList = [];
    static readonly List<int> Landed = [];

    /// <summary>Those plugged in when the frame began, in order of plugging in.</summary>
    public static IReadOnlyList<RawPad> Pads => PadList;

    /// <summary>In order of landing.</summary>
    public static IReadOnlyList<Touch> Touches => TouchList;

    public static void PlugIn(RawPad pad) => Plugs.Add((pad, true));

    public static void PullOut(RawPad pad) => Plugs.Add((pad, false));

    /// <summary>Puts a finger down, or moves it.</summary>
    public static void SetTouch(int id, Vector2 place)
    {
        bool known = Fingers.TryGetValue(id, out var finger) && !finger.Gone;
        Fingers[id] = known ? finger with { Place = place, Moved = finger.Moved + place - finger.Place } : (place, default, true, false);
        if (!known)
        {
            Landed.Remove(id);
            Landed.Add(id);
        }
    }

    public static void LiftTouch(int id)
    {
        if (Fingers.TryGetValue(id, out var finger)) Fingers[id] = finger with { Gone = true };
    }

    static void NextPads()
    {
        foreach (var (pad, plugged) in Plugs)
        {
            if (!plugged) PadList.Remove(pad);
            else if (!PadList.Contains(pad)) PadList.Add(pad);
        }
        Plugs.Clear();
        foreach (var pad in PadList) pad.NextFrame();
    }

    /// <summary>In a development build Alt and a drag put down two mirrored fingers, to try what needs a pinch.</summary>
    static void Pinch()
    {
        const int one = -1, other = -2;
        if (App.DevelopmentBuild && Held(Key.LeftAlt) && Held(MouseButton.Left))
        {
            SetTouch(one, Mouse);
            SetTouch(other, Screen.Size - Mouse);
        }
        else if (Fingers.ContainsKey(one))
        {
            LiftTouch(one);
            LiftTouch(other);
        }
    }

    static void NextTouches()
    {
        Pinch();
        TouchList.Clear();
        foreach (int id in Landed.ToArray())
        {
            var finger = Fingers[id];
            // A short tap is there for one frame.
            if (!finger.Gone || finger.Began) TouchList.Add(new(id, finger.Place, finger.Moved, finger.Began));
            if (finger.Gone)
            {
                Fingers.Remove(id);
                Landed.Remove(id);
            }
            else Fingers[id] = finger with { Moved = default, Began = false };
        }
    }

    static void Forget()
    {
        Plugs.Clear();
        PadList.Clear();
        Fingers.Clear();
        Landed.Clear();
        TouchList.Clear();
    }
}
