/*
 * Fills fixed rows of image places from a sequence of icons. Show first clears everything, then
 * hands each icon to SetNextIcon, which puts it at a cursor made of row and element and moves the
 * cursor on. Icons beyond the last place are logged and left out.
 */
namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The places of one row of icons.</summary>
public sealed class IconList
{
    [Data] Image[] _icons = [];

    public Image[] Icons => _icons;
}

/// <summary>Rows of icons that are filled in reading order. Places and rows without an icon are off.</summary>
public sealed class ChallengeIconsController : Component
{
    [Data] SceneObject[] _rows = [];
    [Data] IconList[] _iconLists = [];

    /// <summary>
    /// The next free place. Both methods that change icons move it, so it must be reset together
    /// with the images.
    /// </summary>
    int _currentRow, _currentElement;

    /// <summary>Shows these icons and no others.</summary>
    public void Show(IEnumerable<Sprite?> icons)
    {
        DisableAllIcons();
        foreach (var icon in icons) SetNextIcon(icon);
    }

    public void DisableAllIcons()
    {
        foreach (var icon in _iconLists.SelectMany(row => row.Icons)) icon.Object.Active = false;
        foreach (var row in _rows) row.Active = false;
        (_currentRow, _currentElement) = (0, 0);
    }

    public void SetNextIcon(Sprite? sprite)
    {
        // True once the cursor has passed the last row, and also for a row whose list has no
        // places.
        if (_currentRow >= _rows.Length || _currentElement >= _iconLists[_currentRow].Icons.Length)
        {
            Log.Error("There is not enough space for all collectables of the challenge.", this);
            return;
        }
        var icons = _iconLists[_currentRow].Icons;
        // A row is switched on only when it receives an icon, which keeps unused rows off.
        _rows[_currentRow].Active = true;
        icons[_currentElement].Sprite = sprite;
        icons[_currentElement].Object.Active = true;
        // With rows of three and two places, the third icon moves the cursor to (1, 0) and the
        // fifth to (2, 0), where a sixth is refused.
        if (++_currentElement == icons.Length) (_currentRow, _currentElement) = (_currentRow + 1, 0);
    }

    protected override void Check(Report report)
    {
        // SetNextIcon uses one row number for both arrays, so they must be equally long.
        if (_rows.Length != _iconLists.Length) report.Fault("Each row needs one list of icons.", nameof(_iconLists));
    }
}
