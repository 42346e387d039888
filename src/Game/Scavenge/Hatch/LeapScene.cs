using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>The jump into the hatch, as it is filmed. It is switched on for that, and its clip calls the operations.</summary>
public sealed class LeapScene : Component
{
    /// <summary>Above the feet, where somebody who is carried hangs.</summary>
    const float MiddleOfPerson = 0.8f;

    static readonly Color Dark = new(0.3f, 0.3f, 0.34f);

    /// <summary>Places for what was in the hands.</summary>
    [Data] SceneObject[] _held = [];
    [Data(Required = true)] SceneObject _osbertsArm, _liviasArm, _sky;

    /// <summary>Where the lid stands aside, in degrees round the shaft.</summary>
    [Data] float _lidTurn;

    /// <summary>The window next to this point is the one that goes dark.</summary>
    [Data] Vector3 _window;

    /// <summary>Osbert's and Livia's.</summary>
    [Data, SoundEvent] string[] _shouts = [];
    [Data, SoundEvent] string _landingSound = "";

    static bool IsLivia => GameSessionData.Instance!.Character == ECharacter.MOM;

    public void Darken()
    {
        var place = Object.ToWorld(_window);
        var window = Find.AllNamed(HouseTags.Window).MinBy(one => Vector3.DistanceSquared(one.Position, place));
        if (window != null && window.Get<MeshRenderer>() is var panes && panes != null) panes.Material.Set("_Color", Dark);
    }

    public void Shout() => AudioManager.PlaySound(_shouts[IsLivia ? 1 : 0], 1, 1, 0);

    /// <summary>What hung at that place has arrived below.</summary>
    public void Land(int place)
    {
        if (_held[place].Children.Count > 0) AudioManager.PlaySound(_landingSound, 1, 1, 0);
    }

    protected override void Enable()
    {
        GlobalTools.GetShelter()!.TurnLid(_lidTurn);
        (IsLivia ? _liviasArm : _osbertsArm).Active = true;
        _sky.Active = Find.First<LastSeconds>() is var last && last != null && last.Progress > 0;
        foreach (var (i, thing) in GlobalTools.GetPlayerInteraction()!.Held.Take(_held.Length).Index()) Hang(thing, _held[i]);
    }

    /// <summary>Only its looks: nothing that can be grabbed, outlined or run into.</summary>
    static void Hang(ScavengeItemController thing, SceneObject place)
    {
        thing.SwitchedOn = false;
        foreach (var outline in thing.Object.GetAllBelow<Highlight>(inactive: true)) outline.Off();
        foreach (var collider in thing.Object.GetAllBelow<Collider>(inactive: true)) collider.SwitchedOn = false;
        thing.Object.SetParent(place);
        thing.Object.LocalPosition = thing.IsCharacter ? -Vector3.UnitY * MiddleOfPerson : Vector3.Zero;
        thing.Object.LocalRotation = Quaternion.Identity;
        thing.Object.Active = true;
    }
}
