/*
 * Lays children out in one line, with the same code for rows and columns; the constructor's axis
 * tells which. Measure sums the children's wants along that axis and takes the largest across it.
 * Arrange is called for one axis at a time and either shares out the room among all children or
 * fits each one by itself.
 */
namespace Murrel;

/// <summary>
/// Children one after the other. Along the stack each gets what it prefers, less when room is short, more when it is flexible;
/// across it as much as it prefers, or all when flexible.
/// </summary>
public abstract class Stack(Axis along) : Group
{
    protected internal override Wants Measure(Axis axis)
    {
        float min = 0, preferred = 0, flexible = 0;
        var children = Children;
        foreach (var child in children)
        {
            var wants = child.Wants(axis);
            if (axis == along)
            {
                min += wants.Min;
                preferred += wants.Preferred;
                flexible += wants.Flexible;
            }
            else
            {
                min = MathF.Max(min, wants.Min);
                preferred = MathF.Max(preferred, wants.Preferred);
                flexible = MathF.Max(flexible, wants.Flexible);
            }
        }
        // Edges count on both axes, gaps only between neighbours along the stack; without children
        // there are none.
        float extra = Edges(axis) + (axis == along ? Spacing * MathF.Max(0, children.Count - 1) : 0);
        return new(min + extra, preferred + extra, flexible);
    }

    internal override void Arrange(Axis axis)
    {
        if (axis == along) ArrangeAlong();
        else ArrangeAcross(axis);
    }

    void ArrangeAlong()
    {
        var children = Children;
        float min = 0, preferred = 0, flexible = 0, gaps = Spacing * MathF.Max(0, children.Count - 1);
        foreach (var child in children)
        {
            var wants = child.Wants(along);
            min += wants.Min;
            preferred += wants.Preferred;
            flexible += wants.Flexible;
        }
        float room = Room(along) - gaps, left = room - preferred;
        // Each child gives up the same share of what it has above its minimum. Wants of 50 to 100
        // and 30 to 60 in a room of 120 lack 40 of 80, so squeeze is 0.5 and the lengths are 75
        // and 45. At 1 all stand at their minimum and may overrun the room.
        float squeeze = left < 0 && preferred > min ? MathF.Min(1, -left / (preferred - min)) : 0;
        // With room 200 and flexible 1 and 3 the same two share the 40 left over: 10 a part, so
        // 110 and 90.
        float share = left > 0 && flexible > 0 ? left / flexible : 0;
        // Flexible children use up the room, so the alignment then moves nothing.
        float total = share > 0 ? room : preferred - squeeze * (preferred - min);
        float place = Start(along, total + gaps);
        foreach (var child in children)
        {
            var wants = child.Wants(along);
            float length = wants.Preferred - squeeze * (wants.Preferred - wants.Min) + share * wants.Flexible;
            child.Put(along, place, length);
            place += length + Spacing;
        }
    }

    void ArrangeAcross(Axis axis)
    {
        float room = Room(axis);
        foreach (var child in Children)
        {
            var wants = child.Wants(axis);
            // The minimum wins even over the room: a child with minimum 120 gets 120 in a room of
            // 100 and sticks out.
            float length = MathF.Max(wants.Min, wants.Flexible > 0 ? room : MathF.Min(wants.Preferred, room));
            child.Put(axis, Start(axis, length), length);
        }
    }
}

/// <summary>Children from left to right.</summary>
public sealed class Row() : Stack(Axis.Horizontal);

/// <summary>Children from top to bottom.</summary>
public sealed class Column() : Stack(Axis.Vertical);
