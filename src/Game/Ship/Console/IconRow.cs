namespace Ostrel.Tolvane;

/// <summary>Rows of small pictures. Their icons are made when they are first needed and are only switched off afterwards.</summary>
static class IconRow
{
    public static void Fill(List<Image> icons, Image template, SceneObject holder, IEnumerable<Sprite?> sprites)
    {
        int shown = 0;
        foreach (var sprite in sprites)
        {
            if (shown == icons.Count) icons.Add(Copy(template, holder));
            icons[shown].Object.Active = true;
            icons[shown++].Sprite = sprite;
        }
        for (int i = shown; i < icons.Count; i++) icons[i].Object.Active = false;
    }

    /// <summary>Shows what is taken along. The images that are left over keep their place, unseen.</summary>
    public static void ShowLuggage(Image[] images, List<IItem> items)
    {
        for (int i = 0; i < images.Length; i++)
        {
            if (i < items.Count) images[i].Sprite = items[i].BaseStaticData.IconJournal;
            images[i].Alpha = i < items.Count ? 1 : 0;
        }
    }

    public static void Empty(SceneObject holder)
    {
        foreach (var icon in holder.Children.ToArray())
        {
            // What is destroyed stays until the end of the frame, and would take room in the row.
            icon.Active = false;
            Destroy(icon);
        }
    }
}
