namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// The room between the camera of the jump and whoever jumps, with all that he may have had in his hands. What reaches into it is not
/// drawn, whatever it is and whoever put it there.
/// </summary>
/// <param name="hatch">Its +z is the camera's side.</param>
/// <param name="eye">The farthest place of the camera, as the hatch sees it.</param>
sealed class LeapView(SceneObject hatch, Vector3 eye)
{
    /// <summary>Metres round the camera, and to each side of the shaft.</summary>
    const float AtEye = 0.5f, AtShaft = 1.2f;

    /// <summary>Above the shaft, in metres: over what lies on the lawn, and over the head of the highest who hangs there.</summary>
    const float Lawn = 0.05f, Highest = 3.4f;

    /// <summary>Metres behind the middle of the shaft, where he takes off.</summary>
    const float TakeOff = 1.3f;

    /// <summary>Metres from the hatch. What is further away can't reach in, not even washing in the storm.</summary>
    const float Near = 7;

    readonly Plane[] _sides =
    [
        Side(Vector3.UnitX, AtEye, AtShaft, eye.Z), Side(-Vector3.UnitX, AtEye, AtShaft, eye.Z),
        Side(Vector3.UnitY, eye.Y + AtEye, Highest, eye.Z), Side(-Vector3.UnitY, AtEye - eye.Y, -Lawn, eye.Z),
        new(Vector3.UnitY, -Lawn), new(Vector3.UnitZ, TakeOff), new(-Vector3.UnitZ, eye.Z + AtEye),
    ];

    readonly List<Vector3> _corners = [];
    List<Vector3> _inside = [], _cut = [];

    /// <summary>A piece goes as a whole: no trunk stays without its crown.</summary>
    /// <param name="seen">Whoever jumps; the hatch itself stays, too.</param>
    public void Clear(SceneObject seen)
    {
        foreach (var shape in Find.All<MeshRenderer>())
        {
            if (!shape.SwitchedOn || !IsNear(shape.Bounds)) continue;
            var piece = PieceOf(shape.Object);
            if (piece == seen || piece == hatch || !Reaches(shape)) continue;
            foreach (var part in piece.GetAllBelow<Renderer>()) part.SwitchedOn = false;
        }
    }

    /// <summary>Where the room ends on that side: so far from the middle beside the eye, and so far beside the shaft.</summary>
    static Plane Side(Vector3 way, float atEye, float atShaft, float length) => new(Vector3.UnitZ * ((atEye - atShaft) / length) - way, atShaft);

    bool IsNear(Bounds box) => Vector3.Distance(hatch.Position, Vector3.Clamp(hatch.Position, box.Min, box.Max)) < Near;

    SceneObject PieceOf(SceneObject part)
    {
        var piece = part;
        for (var above = part; above != null; above = above.Parent)
            if (above == hatch || above.Get<Renderer>() != null || above.Get<Collider>() != null) piece = above;
        return piece;
    }

    bool Reaches(MeshRenderer shape)
    {
        _corners.Clear();
        shape.AddTriangles(_corners);
        for (int i = 0; i < _corners.Count; i += 3)
        {
            _inside.Clear();
            for (int corner = i; corner < i + 3; corner++) _inside.Add(hatch.ToLocal(_corners[corner]));
            foreach (var side in _sides) CutOff(side);
            if (_inside.Count > 0) return true;
        }
        return false;
    }

    /// <summary>Leaves what lies on the inner side.</summary>
    void CutOff(Plane side)
    {
        _cut.Clear();
        for (int i = 0; i < _inside.Count; i++)
        {
            Vector3 one = _inside[i], next = _inside[(i + 1) % _inside.Count];
            float here = Plane.DotCoordinate(side, one), there = Plane.DotCoordinate(side, next);
            if (here >= 0) _cut.Add(one);
            if (here >= 0 != there >= 0) _cut.Add(Vector3.Lerp(one, next, here / (here - there)));
        }
        (_inside, _cut) = (_cut, _inside);
    }
}
