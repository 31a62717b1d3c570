/*
 * Builds the star fields as children of this object, each split over 27 meshes. Apply clears the
 * old fields and starts CreateEntry for each entry without waiting. That makes the empty renderers
 * at once, has Scatter fill the meshes on a worker thread, and hands them over when done. Cleanup
 * disposes of the meshes that were handed over.
 */
namespace KelmSpace;

/// <summary>The stars around a place, in one or two fields of their own kind.</summary>
public sealed class StarDescriptor : Component
{
    private const int Layer = 15;
    private const int Parts = 3;

    private static StarDescriptor? _instance;

    private readonly List<Mesh> _meshes = [];
    private readonly Material _lights = new(SpaceShaders.Spot) { Blend = BlendMode.Add, Queue = 2510, WritesDepth = false, IsTwoSided = true };

    /// <summary>
    /// Keeps what the search finds, so the tree is searched again only when Live gives null.
    /// </summary>
    public static StarDescriptor? instance => _instance.Live() ?? (_instance = SceneTree.FindFirst<StarDescriptor>());

    public List<Entry> Fields { get; } = [];

    protected override void OnCreated() => _instance = this;

    protected override void OnStarted() => Apply();

    protected override void OnDestroyed() => Cleanup();

    /// <summary>Makes the stars anew.</summary>
    public void Apply()
    {
        Cleanup();
        _lights.Set("tint", Color.White);
        // The number of the field seeds its stars, so an unchanged list gives the same sky each
        // time.
        foreach (var (number, field) in Fields.Index()) CreateEntry(field, number).Forget();
    }

    private void Cleanup()
    {
        Object.ClearChildren();
        foreach (var mesh in _meshes) mesh.Dispose();
        _meshes.Clear();
    }

    private async Task CreateEntry(Entry entry, int number)
    {
        if (entry.Count <= 0) return;
        var system = new SceneObject("star_system", Object) { Layer = Object.Layer == 0 ? Layer : Object.Layer };
        system.Transform.LocalAngles = new(entry.Tilt, 0, 0);
        // One mesh for each part of the sky, so that a camera draws only what lies before it.
        var renderers = new MeshRenderer[Parts * Parts * Parts];
        for (var i = 0; i < renderers.Length; i++)
        {
            renderers[i] = new SceneObject("stars", system).Add<MeshRenderer>();
            (renderers[i].Material, renderers[i].IsSky) = (_lights, true);
        }
        var meshes = await Task.Run(() => Scatter(entry, number));
        // The children may have been cleared during the wait, by another Apply or by the end of
        // this object.
        if (system.IsDestroyed) return;
        _meshes.AddRange(meshes);
        foreach (var (renderer, mesh) in renderers.Zip(meshes)) renderer.Mesh = mesh;
    }

    private static Mesh[] Scatter(Entry entry, int number)
    {
        var parts = new MeshBuilder[Parts * Parts * Parts];
        for (var i = 0; i < parts.Length; i++) parts[i] = new();
        var random = new Random(number);
        for (var i = 0; i < entry.Count; i++) AddStar(parts, entry, random);
        return [.. parts.Select(part => part.Build())];
    }

    private static void AddStar(MeshBuilder[] parts, Entry entry, Random random)
    {
        Vector3 way;
        // Dropping points longer than 1 keeps stars from crowding towards the corners of the cube;
        // very short ones give a poor direction.
        do way = new(random.Variance(1), random.Variance(1), random.Variance(1));
        while (way.Length is > 1 or < 0.1f);
        // At Symmetry 0 a star 45 degrees above the band ends up about 7 degrees above it.
        way = (way with { Y = way.Y * float.Lerp(0.12f, 1, entry.Symmetry) }).Normalized;
        // Few are bright.
        var bright = MathF.Pow(random.NextSingle(), 7);
        var hue = random.NextSingle();
        var color = hue < 0.5f ? Color.Lerp(new(0.66f, 0.8f, 1), Color.White, hue * 2) : Color.Lerp(Color.White, new(1, 0.8f, 0.6f), hue * 2 - 1);
        // Straight up, (0, 1, 0), gives parts 1, 2 and 1, so index (1 * 3 + 2) * 3 + 1 = 16. Index
        // 13, the middle, stays empty, since no direction of length 1 is that near zero on all
        // three axes.
        var mesh = parts[(Part(way.X) * Parts + Part(way.Y)) * Parts + Part(way.Z)];
        mesh.Color = (color * entry.TintColor).WithAlpha(0.25f + random.NextSingle() * 0.4f + bright * 0.4f);
        // A draw of 0.5 gives a brightness of about 0.008 and 2.4 pixels, one of 0.9 about 0.48
        // and 4.8 pixels.
        mesh.Billboard(way, 2.4f + bright * 5, inPixels: true);
    }

    /// <summary>
    /// Maps -1 to 1 onto 0, 1 and 2; exactly 1 would give 3, hence the cap.
    /// </summary>
    private static int Part(float x) => Math.Min((int)((x + 1) / 2 * Parts), Parts - 1);

    /// <summary>A field of stars.</summary>
    public sealed class Entry
    {
        public Color TintColor { get; set; } = Color.White;
        /// <summary>
        /// Zero or less makes no objects for the field.
        /// </summary>
        public int Count { get; set; } = 5000;

        /// <summary>From 0, all along one band, to 1, everywhere alike.</summary>
        public float Symmetry { get; set; } = 1;

        /// <summary>Of the band, in degrees.</summary>
        public float Tilt { get; set; }
    }
}
