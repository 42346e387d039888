namespace Ostrel.Tolvane.Scavenge;

public enum RoomType { CommandCentre, Cafeteria, Bathroom, ScienceRoom, SleepingQuaters, EngineeringRoom, Corridor }

/// <summary>The outline of a slot: on which side of the corridor it lies, and how much is cut off its outer corner.</summary>
public enum RoomShape { RectangleLeft, CutSmallLeft, CutLargeLeft, RectangleRight, CutSmallRight, CutLargeRight, VerticalCorridor }
