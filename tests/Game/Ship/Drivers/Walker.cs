using MurrelKovrel.Tests.Interface;
using Ostrel.Tolvane.Scavenge;

namespace MurrelKovrel.Tests.Ship;

public enum Device { Keyboard, Mouse, Pad }

/// <summary>Steers the captain through the ship with one device and nothing else. It takes every door for one that opens.</summary>
public sealed class Walker
{
    const float Cell = 0.2f, Clearance = 0.36f;

    readonly ShipRun _run;
    readonly Device _device;
    readonly RawPad? _pad;
    readonly Dictionary<(int X, int Z), bool> _open = [];
    readonly Collider?[] _found = new Collider?[16];
    Vector2 _dragged;

    public Walker(ShipRun run, Device device)
    {
        (_run, _device) = (run, device);
        if (device != Device.Pad) return;
        _pad = run.Game.Hands.PlugIn();
        // What a pad shows in its first frame is how it lies there.
        run.Wait(run.Frame);
    }

    Hands Hands => _run.Game.Hands;

    /// <summary>Walks toward a place until something is so. Fails when that takes more than half a minute.</summary>
    public void Walk(Vector3 goal, Func<bool> arrived)
    {
        var steps = StepsTo(goal);
        if (_device == Device.Mouse)
        {
            Hands.Hold(MouseButton.Left);
            _run.Wait(_run.Frame);
            _dragged = Vector2.Zero;
        }
        for (double end = Clock.Time + 30; !arrived(); _run.Wait(_run.Frame))
        {
            if (Clock.Time > end)
                throw new InvalidOperationException($"On the way to {goal} the captain stays at {ShipRun.Captain.Position}.");
            var here = CellAt(ShipRun.Captain.Position);
            var next = Around(here).MinBy(cell => steps.GetValueOrDefault(cell, int.MaxValue));
            Steer(new(next.X - here.X, next.Z - here.Z));
        }
        Steer(Vector2.Zero);
        if (_device == Device.Mouse) Hands.Release(MouseButton.Left);
        _run.Wait(_run.Frame);
    }

    public void Fetch(ItemSpawnPoint point)
    {
        Walk(point.Position, () => ShipRun.Captain.Target == point);
        Interact();
    }

    public void WalkToMat() => Walk(ShipRun.Mat, () => Vector3.Distance(ShipRun.Captain.Position, ShipRun.Mat) < 0.5f);

    /// <summary>Presses the button that grabs and drops, and waits for what follows.</summary>
    public void Interact() => Press(Key.Space, MouseButton.Right, PadButton.A);

    public void Pause() => Press(Key.Escape, MouseButton.Middle, PadButton.Start);

    /// <summary>Points at a button or goes to it, and confirms it. For keys and pad it must be the first of its page.</summary>
    public void Confirm(SceneObject button)
    {
        if (_device == Device.Mouse) Hands.MoveTo(button);
        // The first key or button only brings the selection.
        else if (Murrel.Events.Selected != button) Press(Key.Up, MouseButton.Left, PadButton.A);
        if (_device != Device.Mouse && Murrel.Events.Selected != button) throw new InvalidOperationException($"{button} is not selected.");
        Press(Key.Enter, MouseButton.Left, PadButton.A);
    }

    void Press(Key key, MouseButton mouse, PadButton pad)
    {
        foreach (bool down in (bool[])[true, false])
        {
            if (_device == Device.Keyboard) RawInput.Set(key, down);
            else if (_device == Device.Mouse) RawInput.Set(mouse, down);
            else _pad!.Set((int)pad, down);
            _run.Wait(3 * _run.Frame);
        }
        _run.Wait(0.5);
    }

    static (int X, int Z) CellAt(Vector3 place) => ((int)MathF.Round(place.X / Cell), (int)MathF.Round(place.Z / Cell));

    static IEnumerable<(int X, int Z)> Around((int X, int Z) cell) =>
        from x in (int[])[0, -1, 1] from z in (int[])[0, -1, 1] select (cell.X + x, cell.Z + z);

    void Steer(Vector2 way)
    {
        if (_device == Device.Keyboard)
            foreach (var (key, down) in new[] { (Key.D, way.X > 0), (Key.A, way.X < 0), (Key.W, way.Y > 0), (Key.S, way.Y < 0) })
                RawInput.Set(key, down);
        else if (_device == Device.Mouse)
        {
            Hands.Move(way * 100 - _dragged);
            _dragged = way * 100;
        }
        else
        {
            _pad!.SetAxis(0, way.X);
            _pad.SetAxis(1, way.Y);
        }
    }

    /// <summary>How many steps each cell is from the goal, as far out as the captain stands.</summary>
    Dictionary<(int X, int Z), int> StepsTo(Vector3 goal)
    {
        const int Beyond = 6;
        var captain = CellAt(ShipRun.Captain.Position);
        Dictionary<(int X, int Z), int> steps = new() { [CellAt(goal)] = 0 };
        Queue<(int X, int Z)> edge = new(steps.Keys);
        int farthest = 200;
        while (edge.TryDequeue(out var cell) && steps[cell] < farthest)
        {
            if (cell == captain) farthest = steps[cell] + Beyond;
            foreach (var next in Around(cell))
                if ((next.X == cell.X || next.Z == cell.Z) && IsOpen(next) && steps.TryAdd(next, steps[cell] + 1)) edge.Enqueue(next);
        }
        return steps;
    }

    bool IsOpen((int X, int Z) cell)
    {
        if (_open.TryGetValue(cell, out bool open)) return open;
        int count = Physics.InSphere(new(cell.X * Cell, 0.5f, cell.Z * Cell), Clearance, new(~ItemSpawnPoint.CharacterMask.Bits), _found);
        return _open[cell] = _found.Take(count).All(collider => collider!.Object.GetAbove<SpaceDoors>() is var door && door != null
            && door.doorOperational != DoorOperationalState.NonWorking);
    }
}
