/*
 * Compares copying a template in memory with building the same 200 objects out of a scene file.
 * Prepare puts one JSON text into both the template and the scene, so each side makes equal
 * objects, and each side also destroys them and ticks, which puts the removal into both times.
 */
namespace MurrelKovrel.Benchmarks;

public sealed class Wheel : Component
{
    [Data] float _speed = 1;
    [Data] Wheel? _next = null;
    [Data] List<Vector3> _way = [];

    public float Length => _speed * _way.Count + (_next == null ? 0 : 1);
}

sealed class CopyToReading() : Figure("copy of a 200-object template, to reading it from its file", 0.5)
{
    SceneObject _template = null!;

    protected override void Prepare()
    {
        // The links form a ring through all wheels: wheel 1 names w2, and wheel 199 names 199 %
        // 199 + 1, which is w1.
        var wheels = Enumerable.Range(1, 199).Select(i =>
            $$"""
                { "name": "Wheel {{i}}", "position": [{{i}}, 0, 0], "components": [{ "type": "Wheel", "id": "w{{i}}", "_speed": {{i}},
                  "_next": "#w{{i % 199 + 1}}", "_way": [[1, 2, 3], [4, 5, 6]] }] }
                """);
        string clock = $$"""{ "name": "Clock", "children": [{{string.Join(",\n", wheels)}}] }""";
        Opened = TestGame.Open(files: [("templates/clock.json", clock), ("scenes/Clock.json", $$"""{ "objects": [{{clock}}] }""")]);
        _template = Assets.Get<SceneObject>("clock");
    }

    protected override void Measured()
    {
        Destroy(Copy(_template));
        Engine.Current.Tick(0);
    }

    protected override void Baseline()
    {
        var scene = Scenes.Add("Clock").Scene;
        Engine.Current.Tick(0);
        Destroy(scene.Roots[0]);
        Engine.Current.Tick(0);
        Scenes.Unload(scene);
        Engine.Current.Tick(0);
    }
}
