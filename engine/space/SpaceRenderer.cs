namespace Engine;

/// <summary>Has every camera draw what it sees.</summary>
internal static unsafe class SpaceRenderer
{
    private const int TransparentQueue = 3000;

    // In pixels.
    private const float LeastForParts = 25;

    // What lies behind all ships and stations.
    private const float FarAway = 5000;
    private const int AtlasSlot = 1, DepthSlot = 2, FirstFreeSlot = 3;

    private static readonly List<Item> _items = [];
    private static readonly Material _soften = new(Shader.ForPicture("soften", SpaceShaders.Soften)) { Blend = BlendMode.Solid };

    private static RenderTarget? _screen;
    private static RenderTarget? _spare;
    private static RenderTarget? _softened, _softenedView;

    private readonly record struct Item(Mesh Mesh, int Part, Material Material, Matrix4x4 ToWorld, float Distance, bool IsSky, int Stage, int Number);

    /// <summary>Whether any camera draws what can be seen. The world is taken to move all the time.</summary>
    public static bool IsSeen
    {
        get
        {
            for (var i = 0; i < Camera.Running.Count; i++)
                if (!CanvasBatcher.Hides(Camera.Running[i].Target)) return true;
            return false;
        }
    }

    /// <summary>Draws the targets and then the window's own picture.</summary>
    public static void Draw()
    {
        CubeSheet.Refine();
        var cameras = Camera.Running;
        if (cameras.Count == 0) return;
        var onWindow = false;
        for (var i = 0; i < cameras.Count; i++)
        {
            var camera = cameras[i];
            if (CanvasBatcher.Hides(camera.Target)) continue;
            onWindow |= camera.Target is null;
            var target = camera.Target ?? Screen();
            try { Draw(camera, target, isLast: !IsUsedAfter(cameras, i)); }
            catch (Exception e) { Log.Exception(e, $"The camera {camera.Object.Path}"); }
        }
        if (onWindow)
        {
            (Camera.HasSampledEdges ? _screen! : Soften(_screen!, ref _softened)).CopyTo(null);
            // Drawn in software, the picture gets into the window while the interface is being prepared.
            if (!Camera.HasSampledEdges) Gl.Flush();
        }
        RenderTarget.Use(null);
    }

    /// <summary>Draws what one camera sees into its own target, also while another one draws.</summary>
    public static void Draw(Camera camera)
    {
        if (camera.Target is not { } target || !Window.IsOpen) return;
        var before = RenderTarget.Current;
        Draw(camera, target, isLast: true);
        RenderTarget.Use(before);
    }

    public static void CopyPicture(RenderTarget target) => _screen?.CopyTo(target);

    /// <summary>Draws a mesh among the elements of the interface.</summary>
    public static void DrawFlat(Mesh mesh, Material material, Matrix4x4 toWorld, in Matrix4x4 toScreen)
    {
        Shader.SetGlobal("toClip", toScreen);
        Shader.SetGlobal("rightward", Vector3.Right);
        Shader.SetGlobal("upward", Vector3.Up);
        Shader.SetGlobal("ahead", Vector3.Forward);
        if (!material.Apply(FirstFreeSlot)) return;
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.CullFace);
        BindShared(material, null);
        // Lines find their sides by looking along +Z, so everything lies far ahead.
        toWorld.M43 += 100_000;
        var isSky = 1f;
        Gl.SetMatrices(material.Shader.Location("toWorld"), 1, 0, &toWorld.M11);
        Gl.SetFloats(material.Shader.Location("isSky"), 1, &isSky);
        mesh.Draw(0);
    }

    private static bool IsUsedAfter(IReadOnlyList<Camera> cameras, int index)
    {
        for (var i = index + 1; i < cameras.Count; i++)
            if (cameras[i].Target == cameras[index].Target) return true;
        return false;
    }

    private static RenderTarget Screen()
    {
        var (width, height) = ((int)(Window.Size.X * Camera.RenderScale), (int)(Window.Size.Y * Camera.RenderScale));
        if (_screen?.Width == width && _screen.Height == height && _screen.IsSmooth == Camera.HasSampledEdges) return _screen;
        _screen?.Dispose();
        return _screen = new(Math.Max(1, width), Math.Max(1, height), isSmooth: Camera.HasSampledEdges);
    }

    /// <summary>Blurs steep edges along their way.</summary>
    private static RenderTarget Soften(RenderTarget picture, ref RenderTarget? softened)
    {
        if (softened?.Width != picture.Width || softened.Height != picture.Height)
        {
            softened?.Dispose();
            softened = new(picture.Width, picture.Height, hasDepth: false);
        }
        _soften.Set("picture", picture.Color);
        RenderTarget.Use(softened);
        RenderTarget.Fill(_soften);
        return softened;
    }

    private static void Draw(Camera camera, RenderTarget target, bool isLast)
    {
        // Sheets that are needed for the first time are drawn meanwhile.
        Collect(camera, target);
        RenderTarget.Use(target);
        if (camera.Clear is CameraClear.Nothing or CameraClear.Depth) target.CatchUp();
        if (camera.Clear != CameraClear.Nothing)
            RenderTarget.Clear(camera.Clear == CameraClear.Depth ? null : camera.Background);

        SetGlobals(camera, target);
        CubeSheet.FinishNew();
        Gl.Enable(Gl.DepthClamp);
        Gl.Enable(Gl.ClipDistance);
        Gl.Enable(Gl.ClipDistance + 1);
        Gl.DepthFunc(0x0203);
        var hasDepth = false;
        Material? last = null;
        var isDrawable = false;
        var stage = 0;
        foreach (var item in _items)
        {
            if (item.Stage != stage)
            {
                stage = item.Stage;
                Gl.Flush();
            }
            if (item.Material != last)
            {
                last = item.Material;
                var wantsDepth = item.Material.Queue >= TransparentQueue && item.Material.Shader.Uses("depth");
                if (wantsDepth && !hasDepth)
                {
                    // Nobody can read the depth that is being tested against, so solid things leave a copy.
                    target.Finish(withDepth: true);
                    hasDepth = true;
                }
                isDrawable = item.Material.Apply(FirstFreeSlot);
                if (isDrawable) BindShared(item.Material, wantsDepth ? target.Depth : null);
            }
            if (!isDrawable) continue;
            var shader = item.Material.Shader;
            var (toWorld, isSky) = (item.ToWorld, item.IsSky ? 1f : 0f);
            Gl.SetMatrices(shader.Location("toWorld"), 1, 0, &toWorld.M11);
            Gl.SetFloats(shader.Location("isSky"), 1, &isSky);
            item.Mesh.Draw(item.Part);
        }
        _items.Clear();
        Gl.Disable(Gl.DepthClamp);
        Gl.Disable(Gl.ClipDistance);
        Gl.Disable(Gl.ClipDistance + 1);
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.CullFace);
        Gl.BindVertexArray(0);

        target.Finish(withDepth: camera.Effects.Count > 0);
        camera.OnDrawn.Raise(target);
        if (camera.Effects.Count > 0) ApplyEffects(camera, target, isLast);
        if (isLast && target.IsSmooth && !Camera.HasSampledEdges) Soften(target, ref _softenedView).CopyTo(target);
        camera.OnRendered.Raise(camera);
    }

    private static void BindShared(Material material, Texture? depth)
    {
        var shader = material.Shader;
        if (shader.Uses("pages"))
        {
            Atlas.Bind(AtlasSlot, (int)material.GetFloat("page"));
            Gl.SetInt(shader.Location("pages"), AtlasSlot);
        }
        if (depth is null) return;
        Gl.Bind(DepthSlot, Gl.Texture2D, depth.Id);
        Gl.SetInt(shader.Location("depth"), DepthSlot);
    }

    private static void SetGlobals(Camera camera, RenderTarget target)
    {
        var view = camera.View;
        var projection = camera.Projection;
        Matrix4x4.Invert(view, out var placement);
        var around = view with { M41 = 0, M42 = 0, M43 = 0 };
        Shader.SetGlobal("toClip", around * projection);
        Shader.SetGlobal("eye", placement.Translation);
        Shader.SetGlobal("rightward", new Vector3(view.M11, view.M21, view.M31));
        Shader.SetGlobal("upward", new Vector3(view.M12, view.M22, view.M32));
        Shader.SetGlobal("ahead", new Vector3(view.M13, view.M23, view.M33));
        Shader.SetGlobal("planes", new Vector2(camera.Near, camera.Far));
        Shader.SetGlobal("depthScale", 1 / MathF.Log2(camera.Far + 1));
        Shader.SetGlobal("pixel", PixelSize(camera, target));

        var light = Light.For(camera);
        var sun = light is null ? Vector3.Zero : Linear(light.Color) * light.Intensity;
        Shader.SetGlobal("sunDirection", light is null ? Vector3.Up : -light.Transform.Forward);
        Shader.SetGlobal("sunColor", sun);
        Shader.SetGlobal("ambientColor", light is null ? Vector3.One : Linear(light.Ambient));
    }

    /// <summary>How large a pixel is at a distance of 1.</summary>
    private static float PixelSize(Camera camera, RenderTarget target) => 2 / (camera.Projection.M22 * target.Height);

    private static Vector3 Linear(Color color) => new(color.R * color.R, color.G * color.G, color.B * color.B);

    /// <summary>Lists what is in view: solid things from near to far, so that little is drawn in vain, transparent ones from far to near.</summary>
    private static void Collect(Camera camera, RenderTarget target)
    {
        _items.Clear();
        var pixel = PixelSize(camera, target);
        Matrix4x4.Invert(camera.View, out var placement);
        var eye = placement.Translation;
        for (var i = 0; i < Renderer.Running.Count; i++)
        {
            var renderer = Renderer.Running[i];
            if (!camera.Sees(renderer.Object) || renderer.IsSky && camera.Clear != CameraClear.Sky) continue;
            renderer.OnDrawing.Raise(camera);
            if (renderer.Prepare() is not { } mesh || renderer.Materials.Count == 0) continue;
            var toWorld = renderer.ToWorld;
            if (renderer.IsSky) toWorld.Translation = eye;
            if (!IsInView(camera, mesh.Center.Transform(toWorld), mesh.Radius * LargestScale(toWorld))) continue;
            toWorld.Translation -= eye;
            var distance = ((Vector3)toWorld.Translation).Length;
            var scale = LargestScale(toWorld);
            var smallestSeen = pixel * (distance - mesh.Radius * scale) / (scale * Camera.Detail);
            for (var part = 0; part < mesh.PartCount; part++)
            {
                var material = renderer.Materials[Math.Min(part, renderer.Materials.Count - 1)];
                // The windows of a far ship are not worth the trouble.
                if (part > 0 && material.Queue < TransparentQueue && mesh.Radius < smallestSeen * LeastForParts) continue;
                var shape = !renderer.IsSky && (part == 0 || IsLittle(mesh, part, material)) ? mesh.Simplified(part, smallestSeen) : mesh;
                _items.Add(new(shape, shape == mesh ? part : 0, material, toWorld, distance, renderer.IsSky, Stage(material, distance, renderer.IsSky), _items.Count));
            }
        }
        _items.Sort(static (a, b) =>
        {
            if (a.Stage != b.Stage) return a.Stage.CompareTo(b.Stage);
            var byQueue = a.Material.Queue.CompareTo(b.Material.Queue);
            if (byQueue != 0) return byQueue;
            var byDistance = a.Material.Queue >= TransparentQueue ? b.Distance.CompareTo(a.Distance) : a.Distance.CompareTo(b.Distance);
            return byDistance != 0 ? byDistance : a.Number.CompareTo(b.Number);
        });
    }

    /// <summary>Whether a part, such as windows or the fire of engines, costs a machine without a graphics card more than it shows from afar.</summary>
    private static bool IsLittle(Mesh mesh, int part, Material material) => !Camera.HasSampledEdges &&
        (material.Queue < TransparentQueue || mesh.IndicesOf(part) is [var first, ..] && mesh.Vertices[first].Kind == VertexKind.Surface);

    /// <summary>
    /// A machine without a graphics card begins with what is far: some of its cores fill that in while another one works out where
    /// the many corners of ships and stations are. A graphics card gets all in one stage.
    /// </summary>
    private static int Stage(Material material, float distance, bool isSky) =>
        Camera.HasSampledEdges ? 0 : material.Queue >= TransparentQueue ? 2 : isSky || distance > FarAway ? 0 : 1;

    private static float LargestScale(in Matrix4x4 m) =>
        MathF.Max(new Vector3(m.M11, m.M12, m.M13).Length, MathF.Max(new Vector3(m.M21, m.M22, m.M23).Length, new Vector3(m.M31, m.M32, m.M33).Length));

    private static bool IsInView(Camera camera, Vector3 center, float radius)
    {
        var seen = center.Transform(camera.View);
        if (seen.Z < -radius || seen.Z - radius > camera.Far) return false;
        var projection = camera.Projection;
        // A projection without perspective has other limits; it is rare enough to draw everything.
        if (projection.M34 == 0) return true;
        return IsInside(seen.X, seen.Z, projection.M11, radius) && IsInside(seen.Y, seen.Z, projection.M22, radius);
    }

    /// <summary>Whether a ball reaches between the two planes that open by 1 / slope.</summary>
    private static bool IsInside(float across, float ahead, float slope, float radius) =>
        MathF.Abs(across) * slope - ahead <= radius * MathF.Sqrt(slope * slope + 1);

    private static void ApplyEffects(Camera camera, RenderTarget target, bool isLast)
    {
        if (_spare?.Width != target.Width || _spare.Height != target.Height || _spare.Color.Format != target.Color.Format)
        {
            _spare?.Dispose();
            _spare = new(target.Width, target.Height, target.Color.Format, hasDepth: false);
        }
        foreach (var effect in camera.Effects)
        {
            effect.Set("picture", target.Color);
            effect.Set("depth", target.Depth);
            RenderTarget.Use(_spare);
            RenderTarget.Fill(effect);
            _spare.CopyTo(target);
        }
        if (isLast) return;
        // The next camera draws on: into the samples, not into what was made of them.
        RenderTarget.Copy.Set("picture", _spare.Color);
        RenderTarget.Use(target);
        RenderTarget.Fill(RenderTarget.Copy);
    }
}
