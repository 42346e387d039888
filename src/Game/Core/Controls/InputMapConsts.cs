namespace Ostrel.Core.Controls;

/// <summary>
/// The older names for the numbers of <c>input.json</c>, which the hand and the old stock use. The game has a class of the same name
/// for its own actions, so this one goes by the alias <c>OlderInput</c>.
/// </summary>
public static class InputMapConsts
{
    public static class Action
    {
        public const int InitPlayer = 0, Horizontal = 2, Vertical = 3, PickUp = 4;
        public const int UIHorizontal = 6, UIVertical = 7, UISubmit = 8, UICancel = 9, DeveloperMenu = 10, PauseMenu = 12;
        public const int MauseControllerStartPoint = 13, MouseHorizontal = 14, MouseVertical = 15, MouseX = 16, MouseY = 17;
        public const int GamepadMouseClick = 19, LB = 20, RB = 21, LT = 22, RT = 23;
    }

    public static class Category
    {
        public const int Default = 0, UI = 2, movement = 3;
    }

    /// <summary>Only the keyboard has more than the default.</summary>
    public static class Layout
    {
        public const int Default = 0, azerty = 1;
    }

    public static class Player
    {
        public const int Player0 = 0, System = 9999999;
    }

    /// <summary>The stick that code moves, and its axes.</summary>
    public static class MouseStick
    {
        public const int AxisHorizontal = 0, AxisVertical = 2;
    }
}
