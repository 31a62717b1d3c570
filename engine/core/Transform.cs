namespace Engine;

/// <summary>The place of a scene object, relative to its parent and in the world.</summary>
public class Transform
{
    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;
    private Matrix4x4 _world = Matrix4x4.Identity;
    private bool _worldIsOld = true;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }
    public Transform? Parent => Object.Parent?.Transform;

    /// <summary>Rises with every change of the placement in the world, so that others can notice one.</summary>
    public int Version { get; private set; }

    public virtual Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            if (_localPosition.Equals(value)) return;
            _localPosition = value;
            MarkMoved();
        }
    }

    /// <summary>
    /// The position by which animations move it: an interface element's from its anchors, so that a resize in their midst does no harm.
    /// </summary>
    internal virtual Vector3 Offset { get => LocalPosition; set => LocalPosition = value; }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            if (_localRotation == value) return;
            _localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            if (_localScale.Equals(value)) return;
            _localScale = value;
            MarkMoved();
        }
    }

    public Vector3 LocalAngles
    {
        get => Angles.FromRotation(_localRotation);
        set => LocalRotation = Angles.ToRotation(value);
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent is { } parent && Matrix4x4.Invert(parent.World, out var inverse) ? value.Transform(inverse) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? parent.Rotation * _localRotation : _localRotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Inverse(parent.Rotation) * value : value;
    }

    public Vector3 Forward => Rotation * Vector3.Forward;
    public Vector3 Up => Rotation * Vector3.Up;
    public Vector3 Right => Rotation * Vector3.Right;

    public ref readonly Matrix4x4 World
    {
        get
        {
            if (_worldIsOld)
            {
                _worldIsOld = false;
                _world = Matrix4x4.CreateScale(_localScale) * Matrix4x4.CreateFromQuaternion(_localRotation);
                _world.Translation = LocalPosition;
                if (Parent is { } parent) _world *= parent.World;
            }
            return ref _world;
        }
    }

    /// <summary>Converts a point of this object's own space to the world.</summary>
    public Vector3 ToWorld(Vector3 point) => point.Transform(World);

    /// <summary>Converts a point of the world to this object's own space.</summary>
    public Vector3 ToLocal(Vector3 point) => Matrix4x4.Invert(World, out var inverse) ? point.Transform(inverse) : Vector3.Zero;

    public void LookAt(Vector3 target, Vector3? up = null) => Rotation = Angles.Look(target - Position, up);

    public void ResetPlacement()
    {
        LocalPosition = Vector3.Zero;
        LocalRotation = Quaternion.Identity;
        LocalScale = Vector3.One;
    }

    internal virtual void CopyFrom(Transform other) =>
        (LocalPosition, LocalRotation, LocalScale) = (other.LocalPosition, other.LocalRotation, other.LocalScale);

    /// <summary>Marks this object, and with it all below it, as moved in the world.</summary>
    protected internal void MarkMoved()
    {
        Version++;
        // An object that is already marked has marked everything below it.
        if (_worldIsOld) return;
        _worldIsOld = true;
        // By index: lists scroll many rows, and an enumerator for each would be garbage.
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++) children[i].Transform.MarkMoved();
    }

    internal virtual void ParentChanged() => MarkMoved();
}
