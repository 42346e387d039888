namespace Ostrel.MurrelKovrel;

/// <summary>Shows what stands below it in this look, and hides it in all others.</summary>
public class Skin : Component
{
    [Data] SkinId? _id;

    public SkinId? Id => _id;
}

/// <summary>
/// Something in the shelter with several looks. Clicking it goes on to the next one that is unlocked, until an event decides for the
/// player. Which one is chosen outlives the scene.
/// </summary>
public class SkinController : LookChanger
{
    [Data] bool _allowSkinChange = true;
    [Data] GlobalIntVariable _currentSkinIndex;
    [Data] SkinDataList? _dataList;
    [Data] SoundSlot? _successSoundSlot, _declineSoundSlot;
    IReadOnlyList<Skin> _skins = [];

    public GlobalIntVariable CurrentSkinIndex => _currentSkinIndex;
    public SkinDataList? DataList => _dataList;

    public void AllowSkinChange() => _allowSkinChange = true;

    /// <summary>Shows this look, if there is one of that name, and leaves the player no choice.</summary>
    public void ForceSkinUse(SkinId? skinId)
    {
        _allowSkinChange = false;
        int place = _dataList!.SkinData.FindLastIndex(skin => skin.SkinId == skinId);
        if (place >= 0) _currentSkinIndex.SetValue(place);
        RefreshSkins();
    }

    public void RefreshSkins()
    {
        if (_dataList == null) return;
        // A file from another version may hold a place that the list does not have.
        if (_currentSkinIndex.Value < 0 || _currentSkinIndex.Value >= _dataList.SkinData.Count) _currentSkinIndex.SetValue(0);
        var shown = _dataList.SkinData[_currentSkinIndex.Value].SkinId;
        foreach (var skin in _skins) skin.Object.Active = skin.Id == shown;
    }

    protected override void Wake()
    {
        _skins = [.. Object.GetAllBelow<Skin>(inactive: true)];
        var manager = SkinManager.Instance;
        if (manager != null) manager.RegisterSkinController(this);
    }

    protected override void Start() => RefreshSkins();

    protected override void TakeNextLook()
    {
        if (!_allowSkinChange || _skins.Count == 0 || _dataList == null)
        {
            Play(_declineSoundSlot);
            return;
        }
        int next = _currentSkinIndex.Value + 1;
        while (next < _dataList.SkinData.Count && !_dataList.SkinData[next].IsAvailable) next++;
        if (next >= _dataList.SkinData.Count) next = 0;
        Play(next == _currentSkinIndex.Value ? _declineSoundSlot : _successSoundSlot);
        _currentSkinIndex.SetValue(next);
        RefreshSkins();
    }

    static void Play(SoundSlot? sound)
    {
        if (sound != null) sound.Play();
    }

    protected override void Check(Report report)
    {
        if (_dataList != null && (_currentSkinIndex.InitialValue < 0 || _currentSkinIndex.InitialValue >= _dataList.SkinData.Count))
            report.Fault($"{_currentSkinIndex.Guid} begins with {_currentSkinIndex.InitialValue}, and {_dataList.Guid} has "
                + $"{_dataList.SkinData.Count} looks, counted from 0.", nameof(_currentSkinIndex));
    }
}
