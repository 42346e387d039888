/*
 * Once input is ready and a body is set, a step turns the body by the mouse axis, then pushes it
 * by what its velocity lacks of the wanted one.
 */
namespace Murrel;

/// <summary>Walks, turns and pushes by the first player's actions "Vertical", "Horizontal" and "MouseHorizontal".</summary>
public sealed class Walker : Component, IContactEnter
{
    [Data(Required = true)] Body? body;
    [Data] Animator? figure;
    [Data] float speed = 2.2f;

    /// <summary>Degrees in each step.</summary>
    [Data] float turn = 2.4f;

    [Data, SoundEvent] string bump = "";

    protected internal override void Step()
    {
        if (!Input.Ready || body == null) return;
        var player = Input.Player(0);
        var wanted = new Vector3(player.Axis("Horizontal"), 0, player.Axis("Vertical")) * speed;
        float angle = player.Axis("MouseHorizontal") * turn;
        if (angle != 0) body.TurnTo(Object.Rotation * Angles.ToRotation(new(0, angle, 0)));
        // Taken in the walker's own axes: 2.2 wanted with 2 already there pushes by 0.2, and axes
        // at rest push by -2, which brakes. Y is left out, so walking does not act against a fall.
        var missing = wanted - Object.DirectionToLocal(body.Velocity);
        body.Push(missing with { Y = 0 });
        if (figure != null) figure.Set("running", wanted != default);
    }

    public void ContactEnter(Contact contact)
    {
        if (contact.Body != null) Sound.Play(bump);
    }
}
