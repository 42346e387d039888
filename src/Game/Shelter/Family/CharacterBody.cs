/*
 * Keeps the visible parts of a member in step with their statuses. Parts enter through
 * AddBodyPart, which sorts them into base bodies and other kinds but shows nothing. Frame counts
 * down to the next blink and, when Refresh is set, calls UpdateDisplayedBody, which hides
 * everything, picks a base body and then adds the parts that hang on it. _activeBaseBodyPart and
 * _activeParts record what is switched on, so the next redraw can switch it off again.
 */
namespace Ostrel.Tolvane;

/// <summary>
/// A member as they are drawn: the base body that best fits their statuses, and of its direct children the parts that fit. It
/// blinks by itself; everything else changes only when it is redrawn.
/// </summary>
public class CharacterBody : Component
{
    [Data] Character _character;

    /// <summary>Asks for a redraw in the next frame.</summary>
    public bool Refresh = true;
    [Data] BodyPartType _baseBodyPartType;
    [Data] BodyPartType? _blinkingBodyPartType;
    [Data] BodyPartType[] _supportedBodyPartTypes = [];

    /// <summary>Who has one of these gets only a base body that scores for them.</summary>
    [Data] List<CharacterStatus> _priorityCharacterStatuses = [];
    [Data] float _minBlinkingInterval = 10, _maxBlinkingInterval = 60;
    [Data] float _minBlinkDuration = 0.5f, _maxBlinkDuration = 1.5f;

    /// <summary>
    /// _activeParts holds what is shown now, without the base body; _bodyPartList holds every part
    /// that was added, for the sorting layer.
    /// </summary>
    readonly List<CharacterBodyPart> _baseBodyParts = [], _activeParts = [], _bodyPartList = [];
    readonly Dictionary<BodyPartType, List<CharacterBodyPart>> _bodyParts = [];
    CharacterBodyPart? _activeBaseBodyPart;
    /// <summary>
    /// _areEyelidsVisible outlives HideBody, so that a redraw in the middle of a blink shuts the
    /// eyes again.
    /// </summary>
    bool _areEyelidsVisible, _isBodyVisible, _isBlinkOver;

    /// <summary>Seconds until the eyes shut or open. A routine would allocate for each of its waits.</summary>
    float _untilBlink;
    string? _layerName;

    internal BodyPartType BaseBodyPartType => _baseBodyPartType;

    List<CharacterStatus> Statuses => _character.RuntimeData.CurrentStatuses;

    public void AddBodyPart(CharacterBodyPart part)
    {
        // A part that joins after SetBodySortingLayer still gets the layer chosen there.
        SetLayer(part);
        if (part.BodyPartType.Equals(_baseBodyPartType)) _baseBodyParts.Add(part);
        else if (_bodyParts.TryGetValue(part.BodyPartType, out var parts)) parts.Add(part);
        else _bodyParts[part.BodyPartType] = [part];
        _bodyPartList.Add(part);
    }

    public void SetBodySortingLayer(string layerName)
    {
        _layerName = layerName;
        _bodyPartList.ForEach(SetLayer);
    }

    public void UpdateDisplayedCharacter() => UpdateDisplayedBody();

    public void UpdateDisplayedBody()
    {
        HideBody();
        // Someone who is not drawn stays hidden, and _isBodyVisible stays false, which keeps
        // blinks from showing eyelids.
        if (!_character.RuntimeData.IsDrawnOnShip()) return;
        _isBodyVisible = true;
        // Has to come before the parts, since ShowBodyParts takes only children of the active base
        // body.
        ActivateBestMatchBaseBodyPart();
        foreach (var type in _supportedBodyPartTypes) ShowBodyParts(type);
        if (_areEyelidsVisible) ShowBodyParts(_blinkingBodyPartType);
    }

    public void HideBody()
    {
        _isBodyVisible = false;
        DeactivateBaseBodyPart();
        foreach (var part in _activeParts) part.Handle.Active = false;
        _activeParts.Clear();
    }

    public void ActivateBestMatchBaseBodyPart()
    {
        DeactivateBaseBodyPart();
        // With no possible base the result is null, and then ShowBodyParts shows nothing either.
        // Scores of 1, 2 and 2 choose the second body.
        _activeBaseBodyPart = _baseBodyParts.Where(IsPossibleBase).Aggregate((CharacterBodyPart?)null, Better);
        if (_activeBaseBodyPart is not null) _activeBaseBodyPart.Handle.Active = true;
    }

    public void DeactivateBaseBodyPart()
    {
        if (_activeBaseBodyPart is not null) _activeBaseBodyPart.Handle.Active = false;
        _activeBaseBodyPart = null;
    }

    public void ShowBodyParts(BodyPartType? type)
    {
        if (type == null || _activeBaseBodyPart is null || !_bodyParts.TryGetValue(type, out var parts)) return;
        CharacterBodyPart? best = null;
        foreach (var part in parts)
        {
            if (part.Handle.Parent != _activeBaseBodyPart.Handle || part.RequiresStatusNotInList(Statuses)) continue;
            if (type.MultipleActiveAllowed) ShowBodyPart(part);
            // Kept even when several parts may show, because the check for a mandatory kind below
            // reads it to learn whether anything fitted.
            best = Better(best, part);
        }
        if (best is not null && !type.MultipleActiveAllowed) ShowBodyPart(best);
        if (type.IsMandatory && best is null)
            Log.Error($"No matching parts of mandatory bodypart type {type.ObjectName} found in {Object.ObjectName}!", this);
    }

    public void ShowBodyPart(CharacterBodyPart part)
    {
        part.Handle.Active = true;
        _activeParts.Add(part);
    }

    public void HideBodyPart(CharacterBodyPart part)
    {
        part.Handle.Active = false;
        _activeParts.Remove(part);
    }

    public void HideAllBlinkingBodyparts()
    {
        _areEyelidsVisible = false;
        // Runs backwards because HideBodyPart removes from the list that is being walked.
        for (int i = _activeParts.Count - 1; i >= 0; i--)
            if (_activeParts[i].BodyPartType == _blinkingBodyPartType) HideBodyPart(_activeParts[i]);
    }

    public void ShowBestMatchBlinkingBodypart()
    {
        // A blink that falls due while the body is hidden is skipped, not made up for later.
        if (!_isBodyVisible) return;
        _areEyelidsVisible = true;
        ShowBodyParts(_blinkingBodyPartType);
    }

    protected override void Wake()
    {
        // Includes inactive objects, so that parts which start switched off join as well.
        foreach (var part in Object.GetAllBelow<CharacterBodyPartInitializer>(inactive: true)) part.Join();
    }

    /// <summary>
    /// The first Blink call only opens the eyes, so this short wait counts as a shut phase; with
    /// the default times the eyes first shut after 10.5 to 61.5 seconds.
    /// </summary>
    protected override void Start() => _untilBlink = Dice.Looks.Float(_minBlinkDuration, _maxBlinkDuration);

    protected override void Frame()
    {
        _untilBlink -= Clock.Step;
        if (_untilBlink <= 0) Blink();
        if (!Refresh) return;
        // Cleared before the redraw, so a request made during it holds for the next frame.
        Refresh = false;
        UpdateDisplayedBody();
    }

    void Blink()
    {
        _isBlinkOver = !_isBlinkOver;
        if (_isBlinkOver) HideAllBlinkingBodyparts();
        else ShowBestMatchBlinkingBodypart();
        _untilBlink = _isBlinkOver
            ? Dice.Looks.Float(_minBlinkingInterval, _maxBlinkingInterval)
            : Dice.Looks.Float(_minBlinkDuration, _maxBlinkDuration);
    }

    bool IsPossibleBase(CharacterBodyPart body)
    {
        var member = _character.RuntimeData;
        // For the dead one required status that means death is enough; neither the priority list
        // nor the other required statuses are looked at.
        if (!member.IsAlive()) return Array.Exists(body.RequiredStatuses, status => status.IsDead);
        bool restricted = _priorityCharacterStatuses.Exists(status => member.HasStatus(status.Id));
        // With a priority status, a body that scores 0 against that list is out even if all its
        // required statuses are met.
        return (!restricted || body.GetIntersectionCount(_priorityCharacterStatuses) > 0) && !body.RequiresStatusNotInList(Statuses);
    }

    /// <summary>Of equally good ones the first.</summary>
    CharacterBodyPart Better(CharacterBodyPart? first, CharacterBodyPart second) =>
        first is null || second.GetIntersectionCount(Statuses) > first.GetIntersectionCount(Statuses) ? second : first;

    void SetLayer(CharacterBodyPart part)
    {
        var sprite = part.Handle.Get<SpriteRenderer>();
        // Until a layer has been set, each sprite keeps its own; parts without a sprite are passed
        // over.
        if (_layerName is not null && sprite != null) sprite.SortingLayer = _layerName;
    }
}
