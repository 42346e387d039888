/*
 * Translates numbers into orders of the six room types and finds one that the rooms database can
 * fill. Choose takes a given number through FromIndex, or lets Search try numbers at random, and
 * both ask CanGenerate whether each slot gets a room. The position in an order is the position of
 * the slot, so the slots must come in a fixed sequence for a seed to mean the same ship.
 */
using System.Diagnostics;
using System.Text;

namespace Ostrel.Tolvane.Scavenge;

/// <summary>The orders in which the six types of room can fill the six slots. Each has a number, the same on every machine.</summary>
public static class RoomOrder
{
    /// <summary>
    /// Moving an entry changes what every seed stands for. The array must also stay above Count,
    /// whose initializer reads it, as static initializers run from top to bottom.
    /// </summary>
    static readonly RoomType[] Types =
    [
        RoomType.Bathroom, RoomType.Cafeteria, RoomType.CommandCentre, RoomType.EngineeringRoom, RoomType.ScienceRoom,
        RoomType.SleepingQuaters,
    ];

    public static int Rooms => Types.Length;

    /// <summary>
    /// The factorial of the number of types: 1 * 2 * 3 * 4 * 5 * 6 = 720.
    /// </summary>
    public static int Count { get; } = Enumerable.Range(1, Types.Length).Aggregate((product, factor) => product * factor);

    /// <summary>From <see cref="Count"/> on the orders repeat.</summary>
    public static List<RoomType> FromIndex(int index)
    {
        List<RoomType> left = [.. Types], order = [];
        // Each remainder picks one of the types left, and the quotient decides the rest. Index 7
        // takes 7 % 6 = 1, Cafeteria, and goes on with 7 / 6 = 1, which now picks SleepingQuaters.
        for (int count = left.Count; count > 0; index /= count--)
        {
            order.Add(left[index % count]);
            // The last type still in play fills the gap, so the next, shorter round cannot pick
            // the same type twice.
            left[index % count] = left[count - 1];
        }
        return order;
    }

    /// <summary>The order of that number, or any legal one for a negative number. Null when there are no rooms for it.</summary>
    public static List<RoomType>? Choose(int seed, RoomsDatabase rooms, IReadOnlyList<RoomSlot> slots)
    {
        if (seed < 0) return Search(rooms, slots);
        var order = FromIndex(seed);
        string told = $"Seed {seed} : Rooms {Joined(order)} RoomTypes : {order.Count}";
        if (rooms.CanGenerate(slots, order))
        {
            Log.Info("Generating " + told);
            return order;
        }
        Log.Error("Can not generate ship for this seed. " + told, rooms);
        return null;
    }

    /// <summary>Logs every order, and whether there are rooms for it.</summary>
    public static void PrintAll(RoomsDatabase rooms)
    {
        const int LinesAtOnce = 101;
        List<RoomShape> shapes =
        [
            RoomShape.RectangleLeft, RoomShape.CutSmallLeft, RoomShape.CutLargeLeft, RoomShape.VerticalCorridor,
            RoomShape.RectangleRight, RoomShape.CutSmallRight, RoomShape.CutLargeRight,
        ];
        var text = new StringBuilder($"Shapes {Joined(shapes)} \n");
        // CanGenerate pairs by position, so a corridor left in would shift the right-hand shapes
        // by one type.
        shapes.Remove(RoomShape.VerticalCorridor);
        foreach (int[] indices in Enumerable.Range(0, Count).Chunk(LinesAtOnce))
        {
            foreach (int index in indices)
            {
                var order = FromIndex(index);
                text.Append($"Seed {index} : {Joined(order)} " + (rooms.CanGenerate(shapes, order) ? "\n" : "(Cant do) \n"));
            }
            Log.Info(text.ToString());
            text.Clear();
        }
    }

    static List<RoomType>? Search(RoomsDatabase rooms, IReadOnlyList<RoomSlot> slots)
    {
        var watch = Stopwatch.StartNew();
        var untried = Enumerable.Range(0, Count).ToList();
        while (untried.Count > 0)
        {
            int index = untried.RandomElement();
            // Removed before the check, so no order is tried twice, the loop ends after 720 tries
            // at most, and the logged count includes this one.
            untried.Remove(index);
            var order = FromIndex(index);
            if (!rooms.CanGenerate(slots, order)) continue;
            Log.Info($"Seed: {index}. Tries: {Count - untried.Count}. Elapsed: {watch.ElapsedMilliseconds}ms");
            return order;
        }
        Log.Info($"No legal seed found in {Count} tries");
        return null;
    }

    static string Joined<T>(IEnumerable<T> names) => string.Concat(names.Select(name => $"{name} : "));
}
