namespace Ostrel.MurrelKovrel.Scavenge;

// The two last moves, and the records over all runs.
public sealed partial class PlayerInteraction
{
    const string Jumping = "jumping", Ducking = "ducking";

    /// <summary>Livia's jump is shorter, so she begins it nearer to the shaft.</summary>
    const float MomJumpLead = 0.2f;

    /// <summary>
    /// Of the ink line round him, in pixels of a picture 1080 lines high: the last moves are seen from as near as the shelter.
    /// </summary>
    const float NearLineWidth = 7;

    [Data] GlobalIntVariable? _nukeDropsSurvivedVariable, _perishedInExplosionVariable, _totalItemsCollectedVariable;
    [Data] GlobalIntVariable? _mostSuppliesCollectedVariable, _peoplePerishedFromNukeDropVariable;

    bool _isEnding, _endInteractionDone;

    /// <summary>The clip of the jump or the duck is over.</summary>
    public bool EndInteractionDone() => _endInteractionDone;

    public void OnShelterJumpComplete() => _endInteractionDone = true;

    public void OnDuckAndCoverComplete() => _endInteractionDone = true;

    public void JumpToShelter()
    {
        var point = Find.Tagged(HouseTags.JumpPoint)!;
        End(Jumping, point, Session.Character == ECharacter.MOM ? MomJumpLead : 0);
    }

    /// <summary>The figure is taken to a corner of its own, whose floor looks like the one it stood on.</summary>
    public void DuckAndCover()
    {
        var point = Find.Tagged(HouseTags.DuckPoint)!;
        var patch = point.Parent!.Get<Renderer>()!;
        if (FloorMaterial() is var floor && floor != null) patch.SharedMaterial = floor;
        patch.Material.SetTiling("_Texture", patch.Object.LocalScale.AsVector2());
        End(Ducking, point, 0);
    }

    /// <summary>Only when the game goes on from here: until then the player can throw the run away and start again.</summary>
    public void UpdateGlobalStats(bool survived)
    {
        var haul = _gameFlow.SurvivalTransferManager;
        int delivered = haul.GetCurrentItemsCount(), people = haul.GetCurrentInventory().Count(item => item.Character != null);
        Raise(survived ? _nukeDropsSurvivedVariable : _perishedInExplosionVariable, 1);
        Raise(_totalItemsCollectedVariable, delivered);
        if (_mostSuppliesCollectedVariable != null) Raise(_mostSuppliesCollectedVariable, delivered - _mostSuppliesCollectedVariable.Value);
        Raise(_peoplePerishedFromNukeDropVariable, GameFlow.FAMILY_MEMBERS_TO_GET - people);
    }

    /// <summary>The run would hang on a figure that cannot finish one of its moves.</summary>
    protected override void Check(Report report)
    {
        var animator = Object.Get<Animator>();
        var controller = animator != null ? animator.Controller : null;
        if (controller == null)
        {
            if (report.IsCopied(this)) return;
            report.Fault("The player has an Animator with a controller on the same object.");
            return;
        }
        string[] parameters = [ThirdPersonController.RUNNING_ANIM_PARAM, Grabbing.ToString(), Dropping.ToString(), Jumping, Ducking];
        string[] events =
        [
            nameof(OnGrabTouchdown), nameof(OnGrabFinished), nameof(OnDropFinished), nameof(OnShelterJumpComplete),
            nameof(OnDuckAndCoverComplete),
        ];
        foreach (string name in parameters.Where(name => !controller.HasParameter(name)))
            report.Fault($"The controller \"{controller.ObjectName}\" has no parameter \"{name}\".");
        foreach (string name in events.Where(name => !controller.Calls(name)))
            report.Fault($"No clip of \"{controller.ObjectName}\" calls \"{name}\".");
        foreach (string name in new[] { Jumping, Ducking }.Where(name => controller.HasParameter(name) && !controller.AlwaysAnswers(name)))
            report.Fault($"In \"{controller.ObjectName}\", \"{name}\" alone has to lead out of every state.");
    }

    void End(string move, SceneObject point, float lead)
    {
        _isEnding = true;
        if (_lookThrough != null) _lookThrough.SwitchedOn = false;
        if (Object.GetBelow<ReachLight>() is var reach && reach != null) reach.Object.Active = false;
        // A grab or a drop that is under way has been counted already; only its clip is cut short.
        OnGrabTouchdown();
        OnGrabFinished();
        _anim.Set(Dropping, false);
        Destroy(Object.Get<Body>());
        foreach (var collider in Object.GetAll<Collider>()) collider.SwitchedOn = false;
        Position = point.Position + point.Forward * lead;
        Object.Rotation = point.Rotation;
        if (Object.Get<LineWidths>() is var lines && lines != null) lines.Width = NearLineWidth;
        _anim.Set(move, true);
    }

    /// <summary>That of the floor underfoot, or else of the nearest one.</summary>
    Material? FloorMaterial()
    {
        int layer = Engine.Current.Content.Program.Layers[HouseTags.FloorLayer];
        var floor = Physics.Ray(Position + Vector3.UnitY / 2, -Vector3.UnitY, 1000, Layers.All, out var hit)
            && hit.Collider.Object.Layer == layer
            ? hit.Collider.Object
            : Find.InLayer(layer).MinBy(one => Vector3.Distance(one.Position, Position));
        var renderer = floor != null ? floor.Get<Renderer>() : null;
        return renderer == null ? null : Array.Find(renderer.SharedMaterials, IsFloorMaterial);
    }

    internal static bool IsFloorMaterial(Material material) =>
        material != null && material.ObjectName.Contains(HouseTags.FloorMaterial, StringComparison.Ordinal);

    static void Raise(GlobalIntVariable? record, int by)
    {
        if (record != null && by > 0) record.Value += by;
    }
}
