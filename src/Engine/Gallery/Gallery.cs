namespace Murrel;

/// <summary>
/// Shows the templates of one folder as pages, one at a time: to look at everything the engine can draw, and to take pictures of it in
/// tests. Page Up and Page Down turn the pages; 0 to 9 begin the present one anew and stop its clock after so many seconds.
/// </summary>
public sealed class Gallery : Component
{
    [Data] string folder = "gallery";
    [Data] Label? title;

    SceneObject? _shown;
    double _stopAt = double.PositiveInfinity;
    int _number;

    public IReadOnlyList<SceneObject> Pages => Assets.In<SceneObject>(folder);

    /// <summary>Beyond the last page comes the first.</summary>
    public void Show(int number)
    {
        if (Pages.Count == 0) return;
        _number = (number % Pages.Count + Pages.Count) % Pages.Count;
        if (_shown != null) Destroy(_shown);
        (Clock.Scale, _stopAt) = (1, double.PositiveInfinity);
        var page = Pages[_number];
        _shown = Copy(page);
        if (title != null) title.Text = page.ObjectName;
    }

    /// <summary>By the name of its file.</summary>
    public void Show(string name)
    {
        for (int i = 0; i < Pages.Count; i++)
            if (Pages[i].ObjectName == name) Show(i);
    }

    /// <summary>Begins the page anew and holds it as it is after so many seconds.</summary>
    public void StopAt(float seconds)
    {
        Show(_number);
        _stopAt = Clock.Time + seconds;
    }

    protected internal override void Start() => Show(0);

    protected internal override void Frame()
    {
        if (Clock.Time >= _stopAt - Clock.FixedStep / 2) Clock.Scale = 0;
        if (TextField.Writing != null) return;
        foreach (var key in RawInput.KeysDown)
        {
            if (key == Key.PageDown) Show(_number + 1);
            else if (key == Key.PageUp) Show(_number - 1);
            else if (key is >= Key.Digit0 and <= Key.Digit9) StopAt(key - Key.Digit0);
        }
    }

    protected internal override void TearDown() => Clock.Scale = 1;
}
