namespace Ostrel.MurrelKovrel;

/// <summary>What the player steers with in the house. The settings store the number.</summary>
public enum EPlayerInput { NONE = 0, KEYBOARD = 1, KEYBOARD_MOUSE = 2, GAMEPAD = 3, TOUCH_ANALOGUE = 4, TOUCH_DIGITAL = 5, MOUSE_ONLY = 6 }

/// <summary>The categories of <c>input.json</c> that a control mode switches.</summary>
public enum EMapCategory { DEFAULT = 0, MOVEMENT = 3, MOUSE = 6, KEYBOARD = 7, GAMEPAD = 8, MOUSEKEYBOARD = 9, SHIP = 10 }

public enum EKeyboardLayout { DEFAULT = 0, AZERTY = 1 }
