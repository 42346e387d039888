namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// The labels of all that a challenge asks for. One whose thing is grabbed shrinks away, and the second row moves up. Neighbours for the
/// same thing lie on each other like a hand of cards, with their number on the front one.
/// </summary>
public sealed class ChallengeItemsController : Component
{
    /// <summary>How fast the labels of a challenge move up, and how fast one whose thing is grabbed shrinks away.</summary>
    public const float TIME_OF_TRAVEL_MULTIPLIER = 4.5f, TIME_OF_SWITCHING_ROWS_MULTIPLIER = 5, TIME_OF_ICON_ANIMATION = 0.5f;
    public const float FIRST_ROW_HEIGHT = -125, FIRST_COLUMN_WIDTH = 300, DEFAULT_PREFERRED_WIDTH = 200, MIN_PREFERRED_WIDTH_FOR_PULSE = 1;
    public const float COVERED_WIDTH = 26;

    [Data] SceneObject _iconHolder;

    /// <summary>With a <see cref="Cell"/> on it and a <see cref="ChallengeItemController"/> below.</summary>
    [Data] Box _iconRectTransformTemplate;

    readonly List<ChallengeItemController> _icons = [];

    public void DisableScavengeItem(ScavengeItem item)
    {
        var grabbed = _icons.Find(icon => icon.Enabled && icon.Item == item);
        if (grabbed != null)
        {
            grabbed.DisableIcon();
            Run(Shrinking(grabbed.ParentRectTransform.Object.Get<Cell>()!));
            Count();
        }
        ChangeRow();
    }

    /// <summary>It is on the list, and not all of its kind that the list asks for have been grabbed.</summary>
    public bool Wants(ScavengeItem item) => _icons.Exists(icon => icon.Enabled && icon.Item == item);

    /// <inheritdoc cref="ChallengeItemController.Tremble"/>
    public void Tremble(ScavengeItem item, float strength)
    {
        foreach (var icon in _icons)
            if (icon.Item == item) icon.Tremble(strength);
    }

    public void HideChallengeUI() => _icons.ForEach(icon => icon.DisableObject());

    protected override void Start()
    {
        var challenge = GameSessionData.Instance!.CurrentChallenge;
        _iconHolder.Active = challenge != null;
        if (challenge == null) return;
        foreach (var item in challenge.Collectables)
        {
            var cell = Copy(_iconRectTransformTemplate, _iconHolder);
            var icon = cell.Object.GetBelow<ChallengeItemController>()!;
            icon.SetIcon(item);
            icon.SetRect(cell);
            _icons.Add(icon);
        }
        foreach (var icon in _icons) icon.ParentRectTransform.Object.Get<Cell>()!.PreferredWidth = Width(icon);
        Count();
    }

    /// <summary>The next label is for the same thing and lies on this one.</summary>
    bool IsCovered(ChallengeItemController icon) =>
        _icons.IndexOf(icon) + 1 is var next && next < _icons.Count && _icons[next].Item == icon.Item;

    float Width(ChallengeItemController icon) => IsCovered(icon) ? COVERED_WIDTH : DEFAULT_PREFERRED_WIDTH;

    void Count()
    {
        foreach (var icon in _icons) icon.SetCount(IsCovered(icon) ? 0 : _icons.Count(one => one.Enabled && one.Item == icon.Item));
    }

    /// <summary>The first label of the second row ducks out, and comes back at the end of the first.</summary>
    void ChangeRow()
    {
        var mover = Enumerable.Reverse(_icons).Where(icon => icon.Enabled)
            .TakeWhile(icon => icon.ParentRectTransform.AnchoredPosition.Y < FIRST_ROW_HEIGHT)
            .LastOrDefault(icon => icon.ParentRectTransform.AnchoredPosition.X < FIRST_COLUMN_WIDTH);
        if (mover == null) return;
        mover.ChangeIconRow();
        Run(Pulsing(mover));
    }

    IEnumerator<Wait> Shrinking(Cell cell)
    {
        yield return Wait.Seconds(TIME_OF_ICON_ANIMATION);
        yield return Run(Resizing(cell, 0, TIME_OF_TRAVEL_MULTIPLIER));
        cell.Object.Active = false;
    }

    IEnumerator<Wait> Pulsing(ChallengeItemController icon)
    {
        var cell = icon.ParentRectTransform.Object.Get<Cell>()!;
        yield return Wait.Seconds(TIME_OF_ICON_ANIMATION);
        yield return Run(Resizing(cell, MIN_PREFERRED_WIDTH_FOR_PULSE, TIME_OF_SWITCHING_ROWS_MULTIPLIER));
        if (icon.Enabled) yield return Run(Resizing(cell, Width(icon), TIME_OF_SWITCHING_ROWS_MULTIPLIER));
    }

    static IEnumerator<Wait> Resizing(Cell cell, float goal, float speed)
    {
        for (float share = 0; share < 1; share += Clock.Step * speed)
        {
            cell.PreferredWidth = float.Lerp(cell.PreferredWidth, goal, share);
            yield return Wait.EndOfFrame;
        }
        cell.PreferredWidth = goal;
    }
}
