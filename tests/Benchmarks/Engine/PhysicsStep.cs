/*
 * Fills a house with a floor, 400 fixed boxes, 150 boxes with bodies, 60 trigger spheres and a
 * player whom Stroller keeps moving. Each of 600 ticks is timed alone, since the slow ones matter
 * here and not the best round. What is timed is the whole tick, with the callbacks of Stroller in
 * it.
 */
using System.Diagnostics;

namespace MurrelKovrel.Benchmarks;

/// <summary>Walks to and fro, and counts what it meets.</summary>
public sealed class Stroller : Component, ITriggerEnter, ITriggerExit, IContactStay
{
    public int Met { get; private set; }

    public void TriggerEnter(Collider other) => Met++;
    public void TriggerExit(Collider other) => Met++;
    public void ContactStay(Contact contact) => Met++;

    protected override void Step()
    {
        var body = Object.Get<Body>()!;
        float time = (float)Clock.Time;
        // Only the two level directions are steered. The vertical speed is handed back as it was,
        // or the player could not fall.
        body.Velocity = new(3 * MathF.Sin(time), body.Velocity.Y, 3 * MathF.Cos(0.7f * time));
    }
}

sealed class PhysicsStep() : Figure("physics step of a furnished house, 95 of 100, to the time it has", 0.25)
{
    const int Steps = 600;

    public override double Measure()
    {
        var objects = new List<string>
        {
            """{ "position": [0, -0.5, 0], "components": [{ "type": "BoxCollider", "size": [60, 1, 60] }] }""",
            """
                { "name": "Player", "position": [0, 1, 0], "components": [{ "type": "CapsuleCollider", "radius": 0.3 },
                  { "type": "Body", "lockRotation": true, "sleeps": false }, { "type": "Stroller" }] }
                """,
        };
        for (int i = 0; i < 400; i++) objects.Add(At(i, 20, 1.2f, 0.5f, """{ "type": "BoxCollider", "size": [0.2, 1, 0.6] }"""));
        for (int i = 0; i < 150; i++)
            objects.Add(At(i, 13, 1.8f, 0.3f,
                """{ "type": "BoxCollider", "size": [0.4, 0.4, 0.4] }, { "type": "Body", "sleeps": false }"""));
        for (int i = 0; i < 60; i++) objects.Add(At(i, 8, 2.9f, 0.5f, """{ "type": "SphereCollider", "radius": 1.2, "trigger": true }"""));

        using var game = TestGame.Open("House", [("scenes/House.json", $$"""{ "objects": [{{string.Join(",\n", objects)}}] }""")]);
        // Lets the bodies drop and settle first, so that the start does not count among the times.
        game.Run(seconds: 3);
        var times = new double[Steps];
        for (int i = 0; i < Steps; i++)
        {
            long begin = Stopwatch.GetTimestamp();
            game.Tick();
            times[i] = Stopwatch.GetElapsedTime(begin).TotalSeconds;
        }
        Array.Sort(times);
        // Sorted, index 570 of 600 is the time that 95 of 100 ticks keep to. Times 60 makes it a
        // share of a sixtieth of a second, so the limit of 0.25 is about 4.2 ms.
        return times[Steps * 95 / 100] * 60;
    }

    /// <summary>
    /// Lays objects out in rows around the middle. With i = 0, 20 per row and 1.2 apart, x is (0 -
    /// 10) * 1.2 + 0.5 = -11.5 and z is (0 - 10) * 1.2 + 0.6 = -11.4. The invariant culture keeps a
    /// decimal comma out of the JSON.
    /// </summary>
    static string At(int i, int perRow, float apart, float height, string components) => FormattableString.Invariant(
        $$"""
            { "position": [{{(i % perRow - perRow / 2) * apart + 0.5f}}, {{height}},
              {{(i / perRow - 400 / perRow / 2) * apart * (perRow == 20 ? 1 : 0.9f) + 0.6f}}], "components": [{{components}}] }
            """);
}
