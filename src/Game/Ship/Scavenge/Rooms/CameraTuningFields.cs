/*
 * Wake copies the camera's present value into the text, and from then on Frame passes the text to
 * CameraSettingsControl in each frame, so while the text is a number, a change made elsewhere is
 * overwritten and does not show in the field. The concrete classes supply only Value, which reads
 * the present setting and writes through Control.
 */
using System.Globalization;

namespace Ostrel.Tolvane.Scavenge;

/// <summary>Text fields in which a developer tries out a setting of the camera. What is no number yet is not passed on.</summary>
public abstract class CameraTuningField : Component
{
    public CameraSettingsControl Control;

    /// <summary>
    /// Rounds to three decimals, so the first Frame can shift the camera slightly: 1.23456 comes
    /// back as 1.235.
    /// </summary>
    protected static void Write(TextField field, float value) => field.Text = value.ToString("0.###", CultureInfo.InvariantCulture);

    /// <summary>
    /// IsFinite is needed because TryParse also accepts NaN and Infinity.
    /// </summary>
    protected static bool Read(TextField field, out float value) =>
        float.TryParse(field.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out value) && float.IsFinite(value);
}

public abstract class CameraNumberField : CameraTuningField
{
    public TextField Field;

    protected abstract float Value { get; set; }

    protected override void Wake() => Write(Field, Value);

    protected override void Frame()
    {
        if (Read(Field, out float value)) Value = value;
    }
}

public abstract class CameraVectorField : CameraTuningField
{
    public TextField X, Y, Z;

    protected abstract Vector3 Value { get; set; }

    protected override void Wake()
    {
        Write(X, Value.X);
        Write(Y, Value.Y);
        Write(Z, Value.Z);
    }

    protected override void Frame()
    {
        // While one field is half typed, such as a lone minus sign, none of the three parts
        // changes.
        if (Read(X, out float x) && Read(Y, out float y) && Read(Z, out float z)) Value = new(x, y, z);
    }
}

public sealed class SetCameraFov : CameraNumberField
{
    protected override float Value { get => Control.Camera.FieldOfView; set => Control.SetCameraFov(value); }
}

public sealed class SetCameraSpeed : CameraNumberField
{
    protected override float Value { get => Control.Follow.Speed; set => Control.SetCameraSpeed(value); }
}

public sealed class SetCameraOffset : CameraVectorField
{
    protected override Vector3 Value { get => Control.Follow.Offset; set => Control.SetCameraOffset(value); }
}

public sealed class SetCameraRotation : CameraVectorField
{
    protected override Vector3 Value { get => Control.Object.WorldAngles; set => Control.SetCameraRotation(value); }
}
