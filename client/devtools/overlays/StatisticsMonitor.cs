/// <summary>How fast the game runs at this moment, and what it holds.</summary>
public sealed class StatisticsMonitor : Component
{
    private const float Width = 320;
    private const double Period = 0.5;

    private const double Mega = 1 << 20;

    private Vector2 _place = new(Gui.Size.X - Width - 24, 120);
    private string _rate = "", _memory = "", _content = "";
    private double _since = Clock.UnscaledTime;
    private int _frames;
    private float _longest;

    protected override void OnFrame()
    {
        _frames++;
        _longest = MathF.Max(_longest, Clock.UnscaledDelta);
        // The empty text makes the first frame measure at once, so the window has something to
        // show. Later the texts are renewed about every half second.
        if (_rate.Length == 0 || Clock.UnscaledTime - _since >= Period) Measure();
        using var window = Gui.Window("Statistics", ref _place, Width);
        Gui.Weight = 700;
        Gui.Label(_rate);
        Gui.Weight = 500;
        Gui.Label(_memory);
        Gui.Label(_content);
    }

    // Numbers that change in each frame can't be read.
    private void Measure()
    {
        // At least the last frame's time counts, as hardly any may have passed since _since was
        // set. 30 frames in 0.5 seconds give 60 FPS; the floor of 1e-3 below prevents a division
        // by zero.
        var seconds = Math.Max(Clock.UnscaledTime - _since, Clock.UnscaledDelta);
        _rate = FormattableString.Invariant($"{_frames / Math.Max(seconds, 1e-3):0} FPS, slowest frame {_longest * 1000:0} ms");
        // With false the managed heap is read as it stands, without waiting for a collection that
        // would itself slow the game.
        _memory = FormattableString.Invariant($"Memory: {Environment.WorkingSet / Mega:0} MB, objects {GC.GetTotalMemory(false) / Mega:0} MB");
        _content = FormattableString.Invariant($"Scene objects: {SceneTree.AllRoots.Sum(Count)}, textures: {Texture.Loaded.Count()}");
        (_since, _frames, _longest) = (Clock.UnscaledTime, 0, 0);
    }

    /// <summary>
    /// Counts the object and all below it: one with two childless children gives 3.
    /// </summary>
    private static int Count(SceneObject o) => 1 + o.Children.Sum(Count);
}
