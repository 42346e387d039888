using System.Runtime.InteropServices;

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// What the player has to see: the runner, the hatch, and most of the picture. Tells whether a piece covers one of them, by what is drawn of
/// it and not by the box round it.
/// </summary>
sealed class CoveredView
{
    /// <summary>Metres from the runner's middle to his side, and to where he has to be free before a piece comes back.</summary>
    const float HalfWidth = 0.2f, FreeWidth = 0.45f;

    /// <summary>Of the hatch, in metres.</summary>
    const float Radius = 0.6f;

    /// <summary>Points of each that are looked at.</summary>
    const int OfHatch = 8, Columns = 12, Rows = 8;

    /// <summary>Metres from the camera beyond which nothing is large enough to cover a good part of the picture.</summary>
    const float Far = 8;

    /// <summary>
    /// How many points a piece has to cover to get out of the way, and to stay there. For the picture that is a fifth; of the runner, two points
    /// are half of his head.
    /// </summary>
    static readonly (int First, int Then) Runner = (2, 1), Hatch = (3, 1), Picture = (Columns * Rows / 5 + 1, Columns * Rows / 6);

    readonly List<Vector3> _runner = [], _freeRunner = [], _hatch = [], _picture = [], _corners = [];
    Predicate<Vector3> _isHidden = static _ => false;
    Vector3 _eye;

    /// <param name="camera">Where everything is seen from in this frame.</param>
    /// <param name="feet">The runner's.</param>
    /// <param name="isHidden">Whether a wall stands before a point of the hatch anyway.</param>
    public void Look(Camera camera, Vector3 feet, Predicate<Vector3> isHidden)
    {
        (_eye, _isHidden) = (camera.Position, isHidden);
        var side = camera.Object.Right;
        AddFigure(_runner, side * HalfWidth);
        AddFigure(_freeRunner, side * FreeWidth);

        var size = camera.PictureSize;
        _hatch.Clear();
        if (GlobalTools.GetShelter() is var hatch && hatch != null)
            for (int i = 0; i < OfHatch; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / OfHatch);
                var point = hatch.Position + new Vector3(sin, 0, cos) * Radius;
                var seen = camera.ToPicture(point);
                if (seen.Z > 0 && seen.X >= 0 && seen.X < size.X && seen.Y >= 0 && seen.Y < size.Y) _hatch.Add(point);
            }

        _picture.Clear();
        var corner = camera.ToWorld(default, Far);
        Vector3 right = camera.ToWorld(size with { Y = 0 }, Far) - corner, up = camera.ToWorld(size with { X = 0 }, Far) - corner;
        for (int i = 0; i < Columns * Rows; i++)
            _picture.Add(corner + right * ((i % Columns + 0.5f) / Columns) + up * ((i / Columns + 0.5f) / Rows));

        void AddFigure(List<Vector3> points, Vector3 aside)
        {
            points.Clear();
            foreach (float height in (ReadOnlySpan<float>)[0.3f, 0.75f, 1.2f, 1.6f])
                for (int i = -1; i <= 1; i++) points.Add(feet + aside * i + Vector3.UnitY * height);
        }
    }

    /// <param name="isAway">It has got out of the way, and comes back only when it would cover none of this.</param>
    public bool IsCoveredBy(Cutaway piece, bool isAway)
    {
        _corners.Clear();
        return Covers(isAway ? _freeRunner : _runner, Runner) || Covers(_hatch, Hatch)
            || Vector3.Distance(_eye, Vector3.Clamp(_eye, piece.Standing.Min, piece.Standing.Max)) < Far && Covers(_picture, Picture);

        bool Covers(List<Vector3> points, (int First, int Then) count)
        {
            int least = isAway ? count.Then : count.First, left = points.Count, covered = 0;
            foreach (var point in points)
            {
                if (left-- + covered < least) return false;
                if (!ClearView.Crosses(_eye, point, piece.Standing)) continue;
                if (_corners.Count == 0) piece.AddTriangles(_corners);
                if (Hide(_corners, _eye, point) && !(points == _hatch && _isHidden(point)) && ++covered == least) return true;
            }
            return false;
        }
    }

    /// <summary>Whether one of the triangles lies on the line from the eye to that point.</summary>
    public static bool Hide(List<Vector3> triangles, Vector3 eye, Vector3 point)
    {
        var way = point - eye;
        var corners = CollectionsMarshal.AsSpan(triangles);
        for (int i = 0; i < corners.Length; i += 3)
        {
            Vector3 one = corners[i + 1] - corners[i], other = corners[i + 2] - corners[i], across = Vector3.Cross(way, other);
            float size = Vector3.Dot(one, across);
            if (size == 0) continue;
            var from = eye - corners[i];
            float a = Vector3.Dot(from, across) / size;
            if (a is < 0 or > 1) continue;
            var turned = Vector3.Cross(from, one);
            float b = Vector3.Dot(way, turned) / size;
            if (b >= 0 && a + b <= 1 && Vector3.Dot(other, turned) / size is > 0 and < 1) return true;
        }
        return false;
    }
}
