namespace Ostrel.MurrelKovrel;

/// <summary>The order in which a page is read, such as the report of the last day.</summary>
public partial class JournalContentsList
{
    readonly Dictionary<TextJournalGroupId, GroupData> _groupsData = [];

    /// <summary>
    /// Higher priorities first, then what was filed earlier; a group is one block, placed by the best of its members. A page begins
    /// with a text if it has one.
    /// </summary>
    public List<JournalContent> GetSortedJournalContents()
    {
        var contents = new List<JournalContent>();
        foreach (var entry in _entries) contents.AddRange(entry.All);
        CollectGroups(contents);

        var places = new Place[contents.Count];
        var blocks = new Dictionary<TextJournalGroupId, int>();
        for (int i = 0; i < places.Length; i++)
        {
            var content = contents[i];
            var group = content.GroupId;
            if (group == null) places[i] = new(content.DisplayPriority, content.DisplayOrder, i, content, i);
            else
            {
                if (!blocks.TryGetValue(group, out int block)) blocks[group] = block = i;
                places[i] = new(_groupsData[group].Priority, _groupsData[group].Order, block, content, i);
            }
        }
        Array.Sort(places);
        for (int i = 0; i < places.Length; i++) contents[i] = places[i].Content;

        int text = contents.FindIndex(content => content.Type == EJournalContentType.TEXT);
        if (text > 0)
        {
            var first = contents[text];
            contents.RemoveAt(text);
            contents.Insert(0, first);
        }
        return contents;
    }

    void CollectGroups(List<JournalContent> contents)
    {
        _groupsData.Clear();
        foreach (var content in contents)
        {
            if (content.GroupId == null) continue;
            if (!_groupsData.TryGetValue(content.GroupId, out var data))
                _groupsData[content.GroupId] = data = new(content.DisplayOrder, content.DisplayPriority);
            data.Priority = Math.Max(data.Priority, content.DisplayPriority);
            data.Order = Math.Min(data.Order, content.DisplayOrder);
        }
    }

    /// <summary>
    /// Where a content belongs: first its block, then it. After a restore orders repeat, so the place where a block and a content were
    /// found decides last: it keeps blocks together and the order stable.
    /// </summary>
    readonly record struct Place(int BlockPriority, int BlockOrder, int Block, JournalContent Content, int Found) : IComparable<Place>
    {
        public int CompareTo(Place other)
        {
            int way = other.BlockPriority.CompareTo(BlockPriority);
            if (way == 0) way = BlockOrder.CompareTo(other.BlockOrder);
            if (way == 0) way = Block.CompareTo(other.Block);
            if (way == 0) way = other.Content.DisplayPriority.CompareTo(Content.DisplayPriority);
            if (way == 0) way = Content.DisplayOrder.CompareTo(other.Content.DisplayOrder);
            return way != 0 ? way : Found.CompareTo(other.Found);
        }
    }
}
