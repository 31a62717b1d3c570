/// <summary>A picture that a shader of the content makes. It is drawn anew only when its size or colour changes, unless it moves.</summary>
public sealed class ShaderPicture : Component
{
    private static long _lastDrawn;

    private Material _material = null!;
    private RenderTarget? _target;
    private bool _isOld = true;

    /// <summary>The file in <c>content/shaders</c>. It finds its place in "uv", and "size", "tint" and "seconds".</summary>
    public string Source { get; set; } = "";

    /// <summary>How many pixels it has for each one of the window, along each side. What is soft needs few.</summary>
    public float Detail { get; set; } = 1;

    public bool Moves { get; set; }

    public Color Tint
    {
        get;
        set
        {
            _isOld |= field != value;
            field = value;
        }
    } = Color.White;

    public float Alpha { get => View.Alpha; set => View.Alpha = value; }

    private View3D View { get; set; } = null!;

    /// <summary>Changes a value of the shader's own.</summary>
    public void Set(string name, float value)
    {
        _material.Set(name, value);
        _isOld = true;
    }

    protected override void OnCreated()
    {
        View = Object.GetOrAdd<View3D>();
        View.CatchesPointer = false;
        _material = new(Shader.ForPicture(Source, $"#include \"{Source}\"")) { Blend = BlendMode.Solid };
    }

    protected override void OnLateFrame()
    {
        if (!Window.IsOpen || View.Alpha <= 0) return;
        // Several belong to a screen, and each takes a while.
        if (_isOld && _lastDrawn == Clock.Frame) return;
        var size = Vector2.Max(Rect.Size * Canvas.Scale * Detail, Vector2.One);
        var (width, height) = ((int)size.X, (int)size.Y);
        if (_target?.Width != width || _target.Height != height)
        {
            _target?.Dispose();
            View.Target = _target = new(width, height, hasDepth: false);
            _isOld = true;
        }
        if (!_isOld && !Moves) return;
        if (_isOld) _lastDrawn = Clock.Frame;
        _isOld = false;
        _material.Set("size", Rect.Size);
        _material.Set("tint", Tint);
        _material.Set("seconds", (float)(Clock.Time % 3600));
        var before = RenderTarget.Current;
        RenderTarget.Use(_target);
        RenderTarget.Fill(_material);
        RenderTarget.Use(before);
    }

    // A picture that nobody sees needs no room.
    protected override void OnDisabled()
    {
        _target?.Dispose();
        _isOld = true;
    }
}
