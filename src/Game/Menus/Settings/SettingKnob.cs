namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The knob of a switch in the settings: on the left it is off, on the right on.</summary>
static class SettingKnob
{
    const string NO_KNOB_STATE = "Value_Knob_Left", YES_KNOB_STATE = "Value_Knob_Right", RIGHT_PARAM_NAME = "Right";

    /// <summary>Lets it stand there as its screen opens.</summary>
    public static void Put(Animator knob, bool on)
    {
        knob.Play(on ? YES_KNOB_STATE : NO_KNOB_STATE);
        Turn(knob, on);
    }

    public static void Turn(Animator knob, bool on) => knob.Set(RIGHT_PARAM_NAME, on);
}
