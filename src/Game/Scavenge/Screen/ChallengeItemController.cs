namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>The label of one thing that a challenge asks for.</summary>
public sealed class ChallengeItemController : Component
{
    public const string HIDE_PARAM_NAME = "Hide", CHANGE_ROWS = "HideAndShow";

    [Data] Image _image;
    [Data] Animator _animator;

    /// <summary>On the front label of several for the same thing.</summary>
    [Data] Label _count;

    /// <summary>Its thing has not been grabbed yet.</summary>
    public bool Enabled { get; private set; }
    public ScavengeItem? Item { get; private set; }

    /// <summary>The cell that holds it.</summary>
    public Box ParentRectTransform { get; private set; }

    public void SetIcon(ScavengeItem item) => (Enabled, Item, _image.Sprite) = (true, item, item.Icon);

    public void SetRect(Box cell) => ParentRectTransform = cell;

    /// <summary>The sticker that it is written on is only there above 1.</summary>
    public void SetCount(int count)
    {
        _count.Object.Parent!.Active = count > 1;
        _count.Text = count.ToString(System.Globalization.CultureInfo.InvariantCulture);
    }

    public void DisableIcon()
    {
        Enabled = false;
        _animator.Trigger(HIDE_PARAM_NAME);
    }

    public void ChangeIconRow() => _animator.Trigger(CHANGE_ROWS);

    /// <summary>For this frame; from 0, which is still, to 1.</summary>
    public void Tremble(float strength)
    {
        // How far and how fast the picture of a noisy thing swings as one comes near.
        const float mostDegrees = 20, mostGrowth = 0.3f, swingsASecond = 7;
        _image.Object.LocalAngles = new(0, 0, (float)Math.Sin(Clock.Time * Math.Tau * swingsASecond) * mostDegrees * strength);
        _image.Object.LocalScale = Vector3.One * (1 + mostGrowth * strength);
    }

    public void DisableObject() => Object.Active = false;
}
