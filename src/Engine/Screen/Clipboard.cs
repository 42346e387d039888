using Raylib_cs;

namespace Murrel;

/// <summary>Text that is carried from one program to another. Without a window it stays in this one.</summary>
public static class Clipboard
{
    static string _own = "";

    public static string Text
    {
        get => Engine.Current.Headless ? _own : Raylib.GetClipboardText_();
        set
        {
            if (Engine.Current.Headless) _own = value;
            else Raylib.SetClipboardText(value);
        }
    }

    [AtStart]
    static void Begin() => _own = "";
}
