/*
 * Keeps a string with a caret and a mark, and changes it by keys, typed text and pointer presses.
 * InputModule calls OnUpdateSelected once per frame on the selected field, which passes each key
 * to Press and then the typed text to Write. What the player changes goes through Put, which moves
 * the caret, shows the text and raises both events, while the Text setter raises only the general
 * one. A nested graphic on the label's object draws caret and marking from the field's own state.
 */
using System.Globalization;

namespace Murrel;

/// <summary>
/// Text that the player writes. While selected it has the keyboard to itself. Enter ends the writing, Escape leaves it; with several
/// lines Enter begins a new one. A gamepad goes on from it as from any control, and its cancel leaves it.
/// </summary>
public sealed class TextField : Control, IDrag, IUpdateSelected, ICancel
{
    [Data] string text = "";
    [Data] Label? label;
    [Data] SceneObject? hint;
    [Data] int limit;
    [Data] bool severalLines;
    [Data] Calls<string> changed = new(), edited = new(), submitted = new();

    /// <summary>
    /// Places in the text from 0 to its length. Equal means nothing is marked; the mark is the end
    /// that stays put, so it may lie on either side of the caret.
    /// </summary>
    int _caret, _mark;
    Caret? _shown;

    /// <summary>The one that is being written in, or null. Nothing else may take the player's keys then.</summary>
    public static TextField? Writing
    {
        get
        {
            var writing = Events.Selected == null ? null : Events.Selected.Get<TextField>();
            return writing != null && writing.IsInteractable ? writing : null;
        }
    }

    /// <summary>Every real change, inside the call that causes it.</summary>
    public Calls<string> Changed => changed;

    /// <summary>Only what the player does.</summary>
    public Calls<string> Edited => edited;

    /// <summary>The player has pressed Enter.</summary>
    public Calls<string> Submitted => submitted;

    /// <summary>Cut to the limit.</summary>
    public string Text
    {
        get => text;
        set
        {
            value = Cut(value ?? "", limit);
            if (text == value) return;
            text = value;
            // The caret must fit the new text before anything is shown or raised, since Marked
            // slices with it.
            _caret = _mark = Math.Min(_caret, text.Length);
            ShowText();
            changed.Raise(text);
        }
    }

    /// <summary>Shows the text.</summary>
    public Label? Label
    {
        get => label;
        set
        {
            label = value;
            ShowLabel();
        }
    }

    /// <summary>Most characters, 0 for any number.</summary>
    public int Limit { get => limit; set => limit = value; }

    /// <summary>The characters between caret and mark.</summary>
    public string Marked => text[Math.Min(_caret, _mark)..Math.Max(_caret, _mark)];

    public void OnUpdateSelected(InterfaceEvent e)
    {
        if (!IsInteractable) return;
        // Any key or typed letter counts as used, even one that Press ignores, so InputModule
        // neither moves the selection nor submits in this frame.
        if (RawInput.KeysDown.Count > 0 || RawInput.Typed.Length > 0) e.Use();
        foreach (var key in RawInput.KeysDown)
        {
            Press(key);
            // Escape, Enter or a listener may have taken the selection away; the remaining keys
            // and the typed text are then dropped.
            if (Events.Selected != Object) return;
        }
        if (RawInput.Typed.Length > 0) Write(RawInput.Typed);
    }

    /// <summary>
    /// Comes only in frames without keys or typed text, as those are used up in OnUpdateSelected.
    /// </summary>
    public void OnCancel(InterfaceEvent e)
    {
        Events.Select(null);
        e.Use();
    }

    /// <summary>
    /// Marks the whole text. A press selects before it sends OnPointerDown, which then puts the
    /// caret at the pressed letter instead.
    /// </summary>
    public override void OnSelect(InterfaceEvent e)
    {
        base.OnSelect(e);
        (_mark, _caret) = (0, text.Length);
    }

    public override void OnDeselect(InterfaceEvent e)
    {
        base.OnDeselect(e);
        _mark = _caret;
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (e.Button == MouseButton.Left && label != null) _caret = _mark = label.IndexAt(label.Box.FromPixels(e.Position));
    }

    /// <summary>
    /// Moves only the caret, so the mark stays where the press put it and the text between is
    /// marked.
    /// </summary>
    public void OnDrag(PointerEvent e)
    {
        if (e.Button == MouseButton.Left && label != null) _caret = label.IndexAt(label.Box.FromPixels(e.Position));
    }

    protected internal override void Filled()
    {
        base.Filled();
        ShowLabel();
    }

    void ShowLabel()
    {
        // The caret belongs to the object of its label, so another object needs a new one;
        // otherwise it is kept, as this also runs from Filled.
        if (_shown != null && (label == null || _shown.Object != label.Object))
        {
            Destroy(_shown);
            _shown = null;
        }
        if (label != null)
        {
            label.Plain = true;
            if (_shown == null) _shown = label.Object.Add<Caret>(c => c.Field = this);
        }
        ShowText();
    }

    void Press(Key key)
    {
        bool marking = RawInput.Held(Key.LeftShift) || RawInput.Held(Key.RightShift);
        bool command = RawInput.Held(Key.LeftControl) || RawInput.Held(Key.RightControl) || RawInput.Held(Key.LeftSuper)
            || RawInput.Held(Key.RightSuper);
        switch (key)
        {
            // Without Shift a marking collapses to its edge: with mark 2 and caret 5, Left goes to
            // 2 and Right to 5.
            case Key.Left: Go(!marking && _caret != _mark ? Math.Min(_caret, _mark) : Before(_caret), marking); break;
            case Key.Right: Go(!marking && _caret != _mark ? Math.Max(_caret, _mark) : Behind(_caret), marking); break;
            case Key.Home: Go(0, marking); break;
            case Key.End: Go(text.Length, marking); break;
            case Key.Backspace: Erase(Before(_caret)); break;
            case Key.Delete: Erase(Behind(_caret)); break;
            case Key.Escape: Events.Select(null); break;
            case Key.Enter or Key.PadEnter when severalLines: Write("\n"); break;
            case Key.Enter or Key.PadEnter:
                submitted.Raise(text);
                // A listener may have selected something else, which must stay selected.
                if (Events.Selected == Object) Events.Select(null);
                break;
            case Key.A when command: (_mark, _caret) = (0, text.Length); break;
            case Key.C when command && Marked.Length > 0: Clipboard.Text = Marked; break;
            case Key.X when command && Marked.Length > 0:
                Clipboard.Text = Marked;
                // The argument does not matter here: something is marked, so Erase goes to the
                // mark.
                Erase(_caret);
                break;
            case Key.V when command: Write(Clipboard.Text); break;
        }
    }

    void Go(int place, bool marking)
    {
        _caret = place;
        if (!marking) _mark = place;
    }

    /// <summary>Takes out what is marked, else what lies between the caret and another place.</summary>
    void Erase(int to)
    {
        if (_caret != _mark) to = _mark;
        Put("", Math.Min(_caret, to), Math.Max(_caret, to));
    }

    void Write(string more)
    {
        // Control characters are dropped, so in a single line a pasted "a\r\nb" becomes "ab".
        more = string.Concat(more.Replace("\r\n", "\n", StringComparison.Ordinal)
            .Where(c => !char.IsControl(c) || severalLines && c == '\n'));
        int from = Math.Min(_caret, _mark), to = Math.Max(_caret, _mark);
        // Marked text makes room: limit 10, 8 characters and 3 marked leave 10 - (8 - 3) = 5. No
        // room must give nothing, whereas Cut otherwise takes 0 as no limit.
        if (limit > 0) more = Cut(more, limit - (text.Length - (to - from)), none: true);
        if (more.Length > 0 || from != to) Put(more, from, to);
    }

    void Put(string more, int from, int to)
    {
        string wanted = text[..from] + more + text[to..];
        // Set before the comparison, so that writing the same letters over a marking still ends
        // it.
        _caret = _mark = from + more.Length;
        if (wanted == text) return;
        text = wanted;
        ShowText();
        changed.Raise(text);
        edited.Raise(text);
    }

    void ShowText()
    {
        if (label != null) label.Text = text;
        if (hint != null) hint.Active = text.Length == 0;
    }

    int Behind(int place) => place >= text.Length ? place : place + StringInfo.GetNextTextElementLength(text, place);

    /// <summary>
    /// Lengths can only be read forward, so this walks from the start. With "e", a combining accent
    /// and "a", place 3 gives 2.
    /// </summary>
    int Before(int place)
    {
        int before = 0;
        for (int next = 0; next < place; next = Behind(next)) before = next;
        return before;
    }

    /// <summary>Never through the middle of a character.</summary>
    static string Cut(string text, int length, bool none = false)
    {
        // A character of two chars stays whole or goes: "ab" and an emoji cut to 3 gives "ab".
        if (length <= 0) return none ? "" : text;
        if (text.Length <= length) return text;
        int end = 0;
        while (end < text.Length && end + StringInfo.GetNextTextElementLength(text, end) is var next && next <= length) end = next;
        return text[..end];
    }

    /// <summary>The caret and what is marked, over the letters.</summary>
    sealed class Caret : Graphic
    {
        const float Width = 2, Blink = 0.5f;

        public TextField? Field { get; set; }

        public override bool Hits { get => false; set { } }

        internal override void Draw(Overlay overlay, float alpha)
        {
            if (Field == null || Writing != Field || Field.label == null) return;
            var label = Field.label;
            int from = Math.Min(Field._caret, Field._mark), to = Math.Max(Field._caret, Field._mark);
            for (int i = from; i < to; i = Field.Behind(i))
            {
                var (a, b) = (label.CaretAt(i), label.CaretAt(Field.Behind(i)));
                // Where a step leads to another line the two feet differ in height, and no box is
                // drawn.
                if (a.Y == b.Y) Fill(overlay, a, b.X - a.X, label.Color.WithAlpha(0.25f * alpha));
            }
            if (Clock.RealTime % (2 * Blink) < Blink) Fill(overlay, label.CaretAt(Field._caret), Width, label.Color.WithAlpha(alpha));
        }

        void Fill(Overlay overlay, Vector2 foot, float width, Color color)
        {
            Vector2 a = Object.ToWorld(new(foot, 0)).AsVector2(),
                b = Object.ToWorld(new(foot + new Vector2(width, Field!.label!.LineHeight), 0)).AsVector2();
            overlay.Quad(null, Rect.Between(a, b), color);
        }
    }
}
