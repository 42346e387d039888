namespace Ostrel.Sharing;

/// <summary>Puts the carton of other games in place of the plain crate, when there is a page to send anybody to.</summary>
public sealed class OurGamesCorner : Component
{
    [Data] SceneObject _carton;
    [Data] SceneObject? _crate;

    protected override void Wake()
    {
        _carton.Active = OurGamesPanel.HasAnyPage;
        if (_crate != null) _crate.Active = !_carton.Active;
    }

    /// <summary>Enters a state again and again, at uneven intervals.</summary>
    internal static IEnumerator<Wait> NowAndThen(Animator animator, string state, float least, float most)
    {
        while (true)
        {
            yield return Wait.Seconds(Dice.Looks.Float(least, most));
            animator.Fade(state, 0.1f);
        }
    }
}
