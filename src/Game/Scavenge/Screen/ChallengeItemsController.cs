namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>The labels of all that a challenge asks for. One whose thing is grabbed shrinks away, and the second row moves up.</summary>
public sealed class ChallengeItemsController : Component
{
    public const float TIME_OF_TRAVEL_MULTIPLIER = 4.5f, TIME_OF_SWITCHING_ROWS_MULTIPLIER = 5, TIME_OF_ICON_ANIMATION = 0.5f;
    public const float FIRST_ROW_HEIGHT = -125, FIRST_COLUMN_WIDTH = 300, DEFAULT_PREFERRED_WIDTH = 200, MIN_PREFERRED_WIDTH_FOR_PULSE = 1;

    [Data(Required = true)] SceneObject _iconHolder;

    /// <summary>With a <see cref="Cell"/> on it and a <see cref="ChallengeItemController"/> below.</summary>
    [Data(Required = true)] Box _iconRectTransformTemplate;

    readonly List<ChallengeItemController> _icons = [];

    public void DisableScavengeItem(ScavengeItem item)
    {
        var grabbed = _icons.Find(icon => icon.Enabled && icon.Item == item);
        if (grabbed != null)
        {
            grabbed.DisableIcon();
            Run(Shrinking(grabbed.ParentRectTransform.Object.Get<Cell>()!));
        }
        ChangeRow();
    }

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
    }

    /// <summary>The first label of the second row ducks out, and comes back at the end of the first.</summary>
    void ChangeRow()
    {
        var mover = Enumerable.Reverse(_icons).Where(icon => icon.Enabled)
            .TakeWhile(icon => icon.ParentRectTransform.AnchoredPosition.Y < FIRST_ROW_HEIGHT)
            .FirstOrDefault(icon => icon.ParentRectTransform.AnchoredPosition.X < FIRST_COLUMN_WIDTH);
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
        if (icon.Enabled) yield return Run(Resizing(cell, DEFAULT_PREFERRED_WIDTH, TIME_OF_SWITCHING_ROWS_MULTIPLIER));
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
