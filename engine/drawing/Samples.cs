namespace Engine;

/// <summary>
/// What a picture with smooth edges is drawn into: several samples a pixel, which no shader can read. They take several times the
/// room of the picture, and that room costs time, so pictures of the same size that rest lend them to each other.
/// </summary>
internal sealed unsafe class Samples
{
    // In seconds.
    private const double LongestRest = 1;

    private static readonly List<Samples> _all = [];
    private static int _most;

    private readonly (int, int, TextureFormat, TextureFormat?, int) _kind;
    private readonly int _count;
    private uint _id, _color, _depth;
    private double _freeSince;

    private Samples(RenderTarget target)
    {
        (_kind, _count) = (Kind(target), Wanted);
        fixed (uint* id = &_id) Gl.GenFramebuffers(1, id);
        Gl.BindFramebuffer(Gl.Framebuffer, _id);
        _color = Attach(0x8CE0, target.Color);
        if (target.Depth is not null) _depth = Attach(0x821A, target.Depth);
        RenderTarget.Check(target);
    }

    public uint Id => _id;

    /// <summary>Whether they are as many for each pixel as cameras take now.</summary>
    public bool AreEnough => _count == Wanted;

    public bool IsFree
    {
        get;
        set => (field, _freeSince) = (value, Clock.UnscaledTime);
    }

    /// <summary>Free ones for such a target, or new ones. Nobody knows what they hold.</summary>
    public static Samples Take(RenderTarget target)
    {
        var samples = _all.Find(s => s.IsFree && s._kind == Kind(target));
        if (samples is null) _all.Add(samples = new(target));
        samples.IsFree = false;
        return samples;
    }

    /// <summary>Gives back the room of those that nobody has wanted for a moment.</summary>
    public static void Tidy()
    {
        for (var i = _all.Count - 1; i >= 0; i--)
        {
            if (!_all[i].IsFree || Clock.UnscaledTime < _all[i]._freeSince + LongestRest) continue;
            _all[i].Delete();
            _all.RemoveAt(i);
        }
    }

    private static int Wanted => Math.Min(Camera.EdgeSamples, Most);

    /// <summary>For each pixel, on this graphics card.</summary>
    private static int Most
    {
        get
        {
            if (_most == 0) fixed (int* most = &_most) Gl.GetInts(0x8D57, most);
            return _most;
        }
    }

    private static (int, int, TextureFormat, TextureFormat?, int) Kind(RenderTarget target) =>
        (target.Width, target.Height, target.Color.Format, target.Depth?.Format, Wanted);

    private uint Attach(int place, Texture like)
    {
        uint id;
        Gl.GenRenderbuffers(1, &id);
        Gl.BindRenderbuffer(Gl.Renderbuffer, id);
        Gl.SmoothStorage(Gl.Renderbuffer, _count, Texture.Codes(like.Format).Inner, like.Width, like.Height);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, place, Gl.Renderbuffer, id);
        return id;
    }

    private void Delete()
    {
        if (!Window.IsOpen) return;
        Leftovers.Add();
        fixed (uint* id = &_id, color = &_color, depth = &_depth)
        {
            // The driver passes over zeros.
            Gl.DeleteFramebuffers(1, id);
            Gl.DeleteRenderbuffers(1, color);
            Gl.DeleteRenderbuffers(1, depth);
        }
    }
}
