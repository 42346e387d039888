namespace Ostrel.MurrelKovrel;

/// <summary>Pages in the order of the book: the authored pages of an area, or the sub-pages of a holder.</summary>
public sealed class PagesListController : Component
{
    [Data] List<PageController> _pages = [];

    public List<PageController> Pages => _pages;

    public void ClearPages()
    {
        foreach (var page in _pages)
        {
            page.Object.Active = false;
            Destroy(page.Object);
        }
        _pages.Clear();
    }
}
