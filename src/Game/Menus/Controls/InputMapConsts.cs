namespace Ostrel.MurrelKovrel;

/// <summary>The numbers under which <c>input.json</c> knows actions, categories, layouts and players.</summary>
public static class InputMapConsts
{
    public static class Action
    {
        public const int INITPLAYER = 0, MOVEHORIZONTAL = 2, MOVEVERTICAL = 3, INTERACT = 4, PAUSEMENU = 12, ROTATE = 14;
        public const int SELECTUP = 25, SELECTRIGHT = 26, SELECTLEFT = 27, SELECTDOWN = 28, CONFIRM = 29, CANCEL = 30;
        public const int MOVECURSORHORIZONTAL = 31, MOVECURSORVERTICAL = 32, CHANGEHATORSKIN = 33;
    }

    public static class Category
    {
        public const int DEFAULT = 0, MOVEMENT = 3, MOUSE = 6, KEYBOARD = 7, GAMEPAD = 8, MOUSEKEYBOARD = 9, SHIP = 10;
    }

    /// <summary>Only the keyboard has more than the default.</summary>
    public static class Layout
    {
        public const int DEFAULT = 0, AZERTY = 1;
    }

    public static class Player
    {
        public const int MAIN = 0, SYSTEM = 9999999;
    }
}
