using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>The jump into the hatch, as it is filmed. It is switched on for that, and its clip calls the operations.</summary>
public sealed class LeapScene : Component
{
    /// <summary>Above the feet, where somebody who is carried hangs.</summary>
    const float MiddleOfPerson = 0.8f;

    /// <summary>Places for what was in the hands.</summary>
    [Data] SceneObject[] _held = [];
    [Data] SceneObject _osbertsArm, _liviasArm, _sky;

    /// <summary>Where the house's doormat is taken.</summary>
    [Data] SceneObject _mat;

    /// <summary>The lid as one sees it from close by.</summary>
    [Data] SceneObject _lid;

    /// <summary>Where the lid stands aside, in degrees round the shaft.</summary>
    [Data] float _lidTurn;

    /// <summary>How thick the lines round the hatch are.</summary>
    [Data] float _hatchLines = 7;

    /// <summary>Where the clip has the camera farthest from the hatch.</summary>
    [Data] Vector3 _eye;

    /// <summary>Metres.</summary>
    [Data] float _shadowsWithin = 6;

    /// <summary>Osbert's and Livia's.</summary>
    [Data, SoundEvent] string[] _shouts = [];
    [Data, SoundEvent] string _landingSound = "";

    static bool IsLivia => GameSessionData.Instance!.Character == ECharacter.MOM;

    public void Shout() => AudioManager.PlaySound(_shouts[IsLivia ? 1 : 0], 1, 1, 0);

    /// <summary>What hung at that place has arrived below.</summary>
    public void Land(int place)
    {
        if (_held[place].Children.Count > 0) AudioManager.PlaySound(_landingSound, 1, 1, 0);
    }

    protected override void Filled() => Renderer.PaintAhead(Object);

    protected override void Enable()
    {
        GlobalTools.GetShelter()!.ShowClose(_lidTurn, _hatchLines, _lid);
        if (Find.Named(HouseTags.Doormat) is var mat && mat != null) (mat.Position, mat.Rotation) = (_mat.Position, _mat.Rotation);
        (IsLivia ? _liviasArm : _osbertsArm).Active = true;
        _sky.Active = Find.First<LastSeconds>() is var last && last != null && last.Progress > 0;
        if (Find.First<KeyLight>() is var sun && sun != null) sun.ShadowsWithin = _shadowsWithin;
        var player = GlobalTools.GetPlayerInteraction()!;
        foreach (var (i, thing) in player.Held.Take(_held.Length).Index()) Hang(thing, _held[i]);
        player.Object.Get<ClearView>()!.End();
        new LeapView(GlobalTools.GetShelter()!.Object, _eye).Clear(player.Object);
    }

    /// <summary>Only its looks: nothing that can be grabbed, outlined or run into.</summary>
    static void Hang(ScavengeItemController thing, SceneObject place)
    {
        if (thing.HangsAs is var other && other != null) thing = Copy(other, place);
        thing.SwitchedOn = false;
        foreach (var outline in thing.Object.GetAllBelow<Highlight>(inactive: true)) outline.Off();
        foreach (var shadow in thing.Object.GetAllBelow<SpriteRenderer>(inactive: true)) shadow.SwitchedOn = false;
        foreach (var collider in thing.Object.GetAllBelow<Collider>(inactive: true)) collider.SwitchedOn = false;
        thing.Object.SetParent(place);
        thing.Object.LocalPosition = thing.IsCharacter ? -Vector3.UnitY * MiddleOfPerson : Vector3.Zero;
        thing.Object.LocalRotation = Quaternion.Identity;
        thing.Object.Active = true;
    }
}
