namespace KelmSpace;

public sealed partial class NebulaDescriptor
{
    /// <summary>One of the clouds between the stars.</summary>
    public sealed class Entry
    {
        public Color Color { get; set; }
        public float Brightness { get; set; } = 1;

        /// <summary>The direction in which it lies.</summary>
        public Vector3 Toward { get; set; } = Vector3.Forward;

        /// <summary>From 0, a small cloud, to 1, one that is everywhere.</summary>
        public float Spread { get; set; } = 1;
    }
}
