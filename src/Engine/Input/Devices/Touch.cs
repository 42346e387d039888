namespace Murrel;

/// <summary>A finger on the screen. The mouse is never one.</summary>
public readonly record struct Touch(int Id, Vector2 Position, Vector2 Movement, bool Began);
