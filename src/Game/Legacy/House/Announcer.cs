/*
 * Runs one announcement from activation to its end. Activate(true) chooses a thing, sets up the
 * label, starts the sound and a timer; the timer or damage then calls Terminate, which plays the
 * closing clip and calls OnDeactivation a little later. Activate(false) goes to OnDeactivation at
 * once, without the clip. Subclasses extend OnActivation and OnDeactivation and have to call the
 * base versions to keep the label and the sound working.
 */
namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// A piece in the house that points out one of the special things, with a label that follows it and a sound, until its time is up or it
/// is damaged.
/// </summary>
public class Announcer : Component
{
    const string Board = "InGame", HideClip = "PopOut";
    const float HideSeconds = 0.25f;

    [Data] AnnouncerLabel? _guiTemplate;
    [Data] float _timeout;
    [Data, SoundEvent] string _soundName = "";

    AnnouncerLabel? _annoucerFollowerGUI;
    SoundInstance _audio;

    public float Timeout { get => _timeout; set => _timeout = value; }
    public ScavengeItemController? AnnouncedScavengeItemController { get; private set; }
    public bool Running { get; private set; }

    /// <summary>Stays set.</summary>
    public bool Terminated { get; private set; }

    /// <param name="customItem">The survival name of the thing to announce; without one, it is drawn.</param>
    public void Activate(bool activate, string? customItem)
    {
        if (activate) OnActivation(customItem);
        else OnDeactivation();
    }

    public void Terminate()
    {
        // Set even when nothing is running, so damage before an activation is remembered too.
        Terminated = true;
        if (!Running) return;
        Running = false;
        if (_annoucerFollowerGUI != null && _annoucerFollowerGUI.Object.Get<ClipPlayer>() is var clips && clips != null)
            clips.Play(HideClip);
        // The label has to stay active while its clip plays, so it is switched off, and the sound
        // stopped, only after this delay.
        Later(HideSeconds, OnDeactivation);
    }

    protected virtual void OnActivation(string? customItem)
    {
        // Comes before Follow, which reads the chosen thing to set the label's icon.
        SelectItemToAnnounce(customItem);
        var board = Find.Named(Board);
        if (_annoucerFollowerGUI == null && _guiTemplate != null && board != null && board.Get<Box>() != null)
        {
            _annoucerFollowerGUI = Copy(_guiTemplate, board);
            _annoucerFollowerGUI.Follow(this);
        }
        if (_soundName.Length > 0) _audio = AudioManager.PlaySoundAndReturnInstance(_soundName, 1, 1, 0);
        Running = true;
        Later(_timeout, () =>
        {
            // Damage may have ended the announcement before the time was up.
            if (!Terminated) Terminate();
        });
    }

    protected virtual void OnDeactivation()
    {
        if (_annoucerFollowerGUI != null) _annoucerFollowerGUI.Object.Active = false;
        _audio.Stop(fade: false);
    }

    protected override void Start()
    {
        if (Object.Get<DamageEffector>() is var damage && damage != null) damage.OnDamage += Terminate;
    }

    void SelectItemToAnnounce(string? customItem)
    {
        bool draws = string.IsNullOrEmpty(customItem);
        // A thing once chosen is kept when no name is given, so a further activation does not draw
        // again.
        if (draws && AnnouncedScavengeItemController != null) return;
        var flow = GlobalTools.GetController<GameFlow>()!;
        // A draw takes only active things that have not been reported. A given name is matched
        // without either condition, and the first match is taken. If nothing fits, the earlier
        // choice stays and nothing is reported.
        var fitting = flow.SpecialLevelItems.Where(one => one != null).Select(one => one.Get<ScavengeItemController>()!)
            .Where(item => draws ? item.Object.Active && !flow.WasReported(item) : item.SurvivalName == customItem).ToList();
        if (fitting.Count == 0) return;
        AnnouncedScavengeItemController = fitting[draws ? Dice.Int(0, fitting.Count) : 0];
        flow.ReportSpecialItem(AnnouncedScavengeItemController);
    }
}
