namespace Murrel;

/// <summary>The object's place. x is right, y is up, z is forward; a positive turn about y goes right, one about z anticlockwise.</summary>
public sealed partial class SceneObject
{
    Vector3 _localPosition, _worldPosition;
    Quaternion _localRotation = Quaternion.Identity, _worldRotation = Quaternion.Identity;
    Vector3 _localScale = Vector3.One, _worldScale = Vector3.One;
    bool _worldKnown;

    /// <summary>Goes up with each change of the world place, own or inherited.</summary>
    public int PlaceVersion { get; private set; }

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            if (_localPosition == value) return;
            _localPosition = value;
            PlaceChanged();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            if (_localRotation == value) return;
            _localRotation = value;
            PlaceChanged();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            if (_localScale == value) return;
            _localScale = value;
            PlaceChanged();
        }
    }

    public Vector3 Position
    {
        get
        {
            FindWorldPlace();
            return _worldPosition;
        }
        set => LocalPosition = _parent is null ? value : _parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get
        {
            FindWorldPlace();
            return _worldRotation;
        }
        set => LocalRotation = _parent is null ? value : Quaternion.Normalize(Quaternion.Inverse(_parent.Rotation) * value);
    }

    /// <summary>Product of all scales from the root down.</summary>
    public Vector3 Scale
    {
        get
        {
            FindWorldPlace();
            return _worldScale;
        }
        set => LocalScale = _parent is null ? value : Divide(value, _parent.Scale);
    }

    /// <summary>Degrees about x, y and z, applied in the order z, x, y; read back in [0, 360).</summary>
    public Vector3 LocalAngles
    {
        get => Angles.Of(_localRotation);
        set => LocalRotation = Angles.ToRotation(value);
    }

    public Vector3 WorldAngles
    {
        get => Angles.Of(Rotation);
        set => Rotation = Angles.ToRotation(value);
    }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>From local space to the world.</summary>
    public Vector3 ToWorld(Vector3 point)
    {
        FindWorldPlace();
        return _worldPosition + Vector3.Transform(point * _worldScale, _worldRotation);
    }

    /// <summary>From the world to local space.</summary>
    public Vector3 ToLocal(Vector3 point)
    {
        FindWorldPlace();
        return Divide(Vector3.Transform(point - _worldPosition, Quaternion.Inverse(_worldRotation)), _worldScale);
    }

    /// <summary>Turns a direction into the world; its length stays.</summary>
    public Vector3 DirectionToWorld(Vector3 direction) => Vector3.Transform(direction, Rotation);

    public Vector3 DirectionToLocal(Vector3 direction) => Vector3.Transform(direction, Quaternion.Inverse(Rotation));

    /// <summary>Turns by degrees about the object's own axes.</summary>
    public void Turn(Vector3 degrees) => LocalRotation = Quaternion.Normalize(_localRotation * Angles.ToRotation(degrees));

    static Vector3 Divide(Vector3 a, Vector3 b) =>
        new(b.X == 0 ? 0 : a.X / b.X, b.Y == 0 ? 0 : a.Y / b.Y, b.Z == 0 ? 0 : a.Z / b.Z);

    void FindWorldPlace()
    {
        if (_worldKnown) return;
        _worldKnown = true;
        if (_parent is null)
        {
            (_worldPosition, _worldRotation, _worldScale) = (_localPosition, _localRotation, _localScale);
            return;
        }
        _worldPosition = _parent.ToWorld(_localPosition);
        _worldRotation = Quaternion.Normalize(_parent._worldRotation * _localRotation);
        _worldScale = _parent._worldScale * _localScale;
    }

    void PlaceChanged()
    {
        _worldKnown = false;
        PlaceVersion++;
        foreach (var child in _children) child.PlaceChanged();
    }
}
