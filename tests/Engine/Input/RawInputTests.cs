/*
 * Checks what `RawInput` gathers between two frames and hands over at the next `Tick`.
 */
namespace Murrel.Tests;

public sealed class RawInputTests
{
    [Fact]
    public void A_place_that_the_pointer_is_given_is_no_movement()
    {
        using var game = TestGame.Open();
        RawInput.MoveTo(new(10, 0));
        RawInput.PutAt(new(300, 200));
        RawInput.MoveTo(new(305, 200));
        game.Tick();
        // `PutAt` sets the place only: the movement is the 10 before it and the 5 after it, not
        // the whole way to 305.
        Assert.Equal((new Vector2(305, 200), new Vector2(15, 0)), (RawInput.Mouse, RawInput.MouseMovement));

        Pointer.Look = PointerLook.Captured;
        // While the pointer is captured, a new place is no movement; only `Move` adds to it.
        RawInput.MoveTo(new(640, 360));
        RawInput.Move(new(7, 0));
        game.Tick();
        Assert.Equal((new Vector2(640, 360), new Vector2(7, 0)), (RawInput.Mouse, RawInput.MouseMovement));
    }

    [Fact]
    public void What_happens_between_two_frames_counts_in_the_next_one_only()
    {
        using var game = TestGame.Open();
        RawInput.Set(Key.Enter, true);
        RawInput.Set(Key.Enter, false);
        RawInput.MoveTo(new(100, 50));
        RawInput.MoveTo(new(90, 60));
        RawInput.Set(MouseButton.Left, true);
        RawInput.TurnWheel(new(0, -1));
        RawInput.Type("é");
        // Nothing can be read until a tick takes it over.
        Assert.False(RawInput.Down(Key.Enter));

        game.Tick();
        // A tap that is over before the frame begins still shows once, as down, held and up
        // together.
        Assert.True(RawInput.Down(Key.Enter) && RawInput.Held(Key.Enter) && RawInput.Up(Key.Enter));
        Assert.True(RawInput.Down(MouseButton.Left) && !RawInput.Up(MouseButton.Left));
        // Both moves add up: 100 - 10 = 90 across and 50 + 10 = 60 down.
        Assert.Equal((new Vector2(90, 60), new Vector2(90, 60), new Vector2(0, -1), "é"),
            (RawInput.Mouse, RawInput.MouseMovement, RawInput.Wheel, RawInput.Typed));

        game.Tick();
        Assert.False(RawInput.Held(Key.Enter));
        Assert.True(RawInput.Held(MouseButton.Left) && !RawInput.Down(MouseButton.Left));
        Assert.Equal((Vector2.Zero, Vector2.Zero, ""), (RawInput.MouseMovement, RawInput.Wheel, RawInput.Typed));

        RawInput.ReleaseAll();
        game.Tick();
        Assert.True(RawInput.Up(MouseButton.Left) && !RawInput.Held(MouseButton.Left));
    }
}
