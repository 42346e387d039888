namespace Ostrel.Tolvane;

/// <summary>For the checks of components that drive an animator by names.</summary>
public static class AnimatorNeeds
{
    /// <summary>An animator, where there is one, must know these parameters and states.</summary>
    public static void Needs(this Report report, Animator? animator, string field, string[] parameters, params string[] states)
    {
        if (animator == null) return;
        var controller = animator.Controller;
        foreach (string parameter in parameters)
            if (controller == null || !controller.HasParameter(parameter))
                report.Fault($"The animator needs the parameter \"{parameter}\".", field);
        foreach (string state in states)
            if (controller == null || !controller.HasState(state)) report.Fault($"The animator needs the state \"{state}\".", field);
    }
}
