/*
 * Drawing and hit testing walk the object trees in the same order: the canvases as Canvas.InOrder
 * lists them, then an object's components, then its children. Draw answers the overlay's Drawing
 * event; Under collects graphics back to front and turns the list round at the end. Each walk
 * stops at a nested canvas, so what a canvas's ancestors impose is gathered before its walk
 * begins: by LetsThrough for hits, by a loop up the parents for drawing.
 */
namespace Murrel;

/// <summary>Goes through what the canvases show, back to front: to draw it, and to find what lies under a point.</summary>
internal static class InterfacePicture
{
    static readonly List<Canvas> Searched = [], Drawn = [];

    /// <summary>Adds what takes hits at a point of the picture, front to back, to an empty list.</summary>
    public static void Under(Vector2 point, List<Graphic> found)
    {
        Canvas.InOrder(Searched);
        foreach (var canvas in Searched)
            if (LetsThrough(canvas.Object.Parent, point)) Find(canvas.Object, canvas, point, found);
        // Turns the whole list round, so entries present before the call would end up behind the
        // new ones.
        found.Reverse();
    }

    static void Find(SceneObject o, Canvas canvas, Vector2 point, List<Graphic> found)
    {
        if (!o.Active || o.Doomed) return;
        // A pass of its own, since a group must also rule out graphics listed ahead of it.
        foreach (var c in o.ComponentList)
            if (c is Canvas && c != canvas || c.SwitchedOn && c is CanvasGroup { Hits: false }) return;
        bool inside = true;
        foreach (var c in o.ComponentList)
        {
            if (!c.SwitchedOn) continue;
            if (c is Graphic { Hits: true } graphic && graphic.Covers(graphic.Box.FromPixels(point))) found.Add(graphic);
            else if (c is Clip clip) inside = clip.Pixels.Contains(point);
        }
        if (!inside) return;
        foreach (var child in o.ChildList) Find(child, canvas, point, found);
    }

    /// <summary>Groups and clips above a canvas that lies in another one.</summary>
    static bool LetsThrough(SceneObject? above, Vector2 point)
    {
        for (; above != null; above = above.Parent)
            foreach (var c in above.ComponentList)
                if (c.SwitchedOn && (c is CanvasGroup { Hits: false } || c is Clip clip && !clip.Pixels.Contains(point))) return false;
        return true;
    }

    static void Draw(Overlay overlay)
    {
        Canvas.InOrder(Drawn);
        foreach (var canvas in Drawn)
        {
            float alpha = 1;
            // Counted so that as many clips are ended as were begun; one left open would still be
            // in force for the next canvas.
            int clips = 0;
            for (var above = canvas.Object.Parent; above != null; above = above.Parent)
                foreach (var c in above.ComponentList)
                {
                    if (!c.SwitchedOn) continue;
                    if (c is CanvasGroup group) alpha *= group.Alpha;
                    else if (c is Clip clip)
                    {
                        overlay.Clip(clip.Pixels, clip.WholeLines);
                        clips++;
                    }
                }
            Draw(canvas.Object, canvas, overlay, alpha);
            for (; clips > 0; clips--) overlay.EndClip();
        }
    }

    static void Draw(SceneObject o, Canvas canvas, Overlay overlay, float alpha)
    {
        if (!o.Active || o.Doomed) return;
        bool clipped = false;
        // Groups are multiplied before anything is drawn, so they also fade graphics listed ahead
        // of them: 0.5 from above and 0.5 here give 0.25.
        foreach (var c in o.ComponentList)
        {
            if (c is Canvas && c != canvas) return;
            if (c is CanvasGroup group && group.SwitchedOn) alpha *= group.Alpha;
        }
        if (alpha <= 0) return;
        foreach (var c in o.ComponentList)
        {
            if (!c.SwitchedOn) continue;
            if (c is Graphic graphic) graphic.Draw(overlay, alpha);
            else if (c is Clip clip && !clipped)
            {
                overlay.Clip(clip.Pixels, clip.WholeLines);
                clipped = true;
            }
        }
        foreach (var child in o.ChildList) Draw(child, canvas, overlay, alpha);
        // Ended only after the children, which must be drawn inside the clip.
        if (clipped) overlay.EndClip();
    }

    /// <summary>After the sheet itself, which begins without listeners.</summary>
    [AtStart(101)]
    static void Begin() => Overlay.Drawing += Draw;
}
