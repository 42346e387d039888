namespace Murrel;

/// <summary>One sounding of a layer: when, how long there is room for it, at which pitch (0: the layer's own) and how strong.</summary>
internal readonly record struct Stroke(float Time, float Room, float Hertz, float Strength);
