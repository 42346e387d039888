namespace Ostrel.Legacy;

/// <summary>One way to steer that the older settings offer. Its key begins the names of its bindings.</summary>
public sealed class ControlMode
{
    [Data] bool _enabled = true, _mobile, _desktop = true;
    [Data] string _name = "", _key = "", _icon = "";
    [Data] EPlayerInput _scavengeControl;
    [Data] float _rotationSensitivity = 1;

    public string Name => _name;
    public string Key => _key;
    public bool Enabled => _enabled;
    public bool Mobile => _mobile;
    public string Icon => _icon;
    public EPlayerInput ScavengeControl => _scavengeControl;
    public float RotationSensitivity { get => _rotationSensitivity; set => _rotationSensitivity = value; }
    public bool IsGamepad => _scavengeControl == EPlayerInput.GAMEPAD;
}
