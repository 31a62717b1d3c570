namespace KelmSpace;

public sealed partial class FlotsamDescriptor
{
    public enum Kind { Asteroid, Mist, Light }

    /// <summary>One kind of debris, strewn over a grid where the noise is strong.</summary>
    public sealed class Data
    {
        private static readonly Shader _mist = Shader.ForSpace("mist");

        public Kind Kind { get; set; }
        public int RandSeed { get; set; }

        /// <summary>The size of a cell of the grid, which has 20 of them each way.</summary>
        public float SizePerUnit { get; set; } = 150;

        /// <summary>The smallest and the largest piece.</summary>
        public Vector2 ScaleRange { get; set; } = new(1.5f, 9);

        /// <summary>Pieces for each unit of noise above the threshold.</summary>
        public float DensityMultiplier { get; set; } = 3;
        public float DensityThreshold { get; set; } = 0.35f;

        /// <summary>How far around the middle nothing floats.</summary>
        public float Clearing { get; set; }

        public Color Color { get; set; } = new(0.5f, 0.45f, 0.4f);

        /// <summary>What half of the pieces tend to.</summary>
        public Color Other { get; set; } = new(0.4f, 0.42f, 0.46f);

        internal int ObjectLayer => Kind switch { Kind.Asteroid => 19, Kind.Mist => OffScreenParticleCamera.ParticleLayer, _ => 18 };

        internal IEnumerable<(Vector3 At, Random Random)> Places()
        {
            var (noise, random) = (CachedNoise3D.Shared, new Random(RandSeed));
            var (spread, half) = (SizePerUnit * 0.9f, new Vector3(noise.cellCountX, noise.cellCountY, noise.cellCountZ) * (SizePerUnit / 2));
            var (y0, z0) = ((int)(RandSeed * 0.7f), (int)(RandSeed * 0.377f));
            for (var x = 0; x < noise.cellCountX; x++)
                for (var y = 0; y < noise.cellCountY; y++)
                    for (var z = 0; z < noise.cellCountZ; z++)
                    {
                        var chance = (noise.GetWrappedData(RandSeed + x, y0 + y, z0 + z) - DensityThreshold) * DensityMultiplier;
                        for (var i = 0; i < chance; i++)
                        {
                            var at = new Vector3(x, y, z) * SizePerUnit + new Vector3(random.Variance(spread), random.Variance(spread), random.Variance(spread)) - half;
                            if (at.Length > Clearing) yield return (at, random);
                        }
                    }
        }

        /// <summary>All pieces in one mesh. Any thread can make it.</summary>
        internal Mesh Build()
        {
            var mesh = new MeshBuilder();
            foreach (var (at, random) in Places()) OnCreate(mesh, at, random);
            return mesh.Build(smoothAngle: 50);
        }

        private void OnCreate(MeshBuilder mesh, Vector3 at, Random random)
        {
            var share = random.NextSingle();
            var size = float.Lerp(ScaleRange.X, ScaleRange.Y, share * share);
            mesh.Color = Color.Lerp(Color, Other, random.NextSingle());
            if (Kind == Kind.Asteroid) Rock.Add(mesh, random, at, size);
            else mesh.Billboard(at, size);
        }

        internal Material MakeMaterial()
        {
            if (Kind == Kind.Asteroid) return Rock.MakeMaterial(2 / ScaleRange.Y);
            var material = new Material(Kind == Kind.Mist ? _mist : SpaceShaders.Spot) { Blend = BlendMode.Add, Queue = 3000, WritesDepth = false, IsTwoSided = true };
            material.Set("tint", Color.White);
            return material;
        }
    }
}
