/*
 * Turns one state into the switching of three lights. For a state other than NONE,
 * SetLampBasedOnState sets all three, so the light of the earlier state goes out without having
 * been remembered. Both yellow states share one light and differ only in its blinking parameter.
 */
namespace Ostrel.Tolvane;

public abstract partial class SystemView
{
    /// <summary>The three lights of a display. At most one of them burns.</summary>
    public sealed class Lamps
    {
        public enum ELampState { NONE = 0, RED = 1, YELLOW = 2, YELLOW_BLINKING = 3, GREEN = 4 }

        /// <summary>One light.</summary>
        public sealed class Lamp
        {
            public const string BLINKING_PARAMETER_NAME = "Blink";

            [Data] SceneObject? _lamp;
            [Data] Animator? _animator;

            public void SetLampActive(bool visble, bool blinking)
            {
                _lamp.SetActiveIfPresent(visble);
                // Comes after the switching, because the animator's object may be the one just
                // switched: a light that went out is then skipped, and one that came on gets its
                // parameter at once.
                if (_animator != null && _animator.Object.Active) _animator.Set(BLINKING_PARAMETER_NAME, blinking);
            }

            internal void Check(Report report) => report.Needs(_animator, "_lamps", [BLINKING_PARAMETER_NAME]);
        }

        [Data] Lamp _green = new(), _yellow = new(), _red = new();

        /// <summary>NONE leaves the lights as they are.</summary>
        public void SetLampBasedOnState(ELampState lampState)
        {
            // Tested first, so a number outside 0 to 4, which a cast can produce, throws before a
            // light has changed.
            if (!Enum.IsDefined(lampState)) throw new ArgumentOutOfRangeException(nameof(lampState), lampState, "No lamp has this state.");
            if (lampState == ELampState.NONE) return;
            _green.SetLampActive(lampState == ELampState.GREEN, false);
            _yellow.SetLampActive(lampState is ELampState.YELLOW or ELampState.YELLOW_BLINKING, lampState == ELampState.YELLOW_BLINKING);
            _red.SetLampActive(lampState == ELampState.RED, false);
        }

        internal void Check(Report report)
        {
            foreach (var lamp in (Lamp[])[_green, _yellow, _red]) lamp.Check(report);
        }
    }
}
