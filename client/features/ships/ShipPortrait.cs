/*
 * Builds a small scene of a sun, a ship and a camera under its own object, and renders it once
 * into a picture with a clear background. Take waits for the ship's mesh, lets Frame place the
 * camera by the hull, and has FadeEdges soften the border of the result.
 */
using KelmSpace;
using Space;

/// <summary>Takes the picture of a ship by which lists and tiles show it: the ship alone, from the front and a little from above.</summary>
internal sealed class ShipPortrait : Component
{
    public const int Width = 640, Height = 360;

    private static readonly Vector3 _ahead = new(0.83f, 0.04f, -0.56f), _up = new(0, 1, -0.4f), _bounceFrom = new(-0.4f, -0.7f, -0.4f);

    /// <summary>How much of the picture the ship fills.</summary>
    private const float Share = 0.88f;

    public async Task<Picture> Take(ShipClass kind)
    {
        var sun = Object.Part("sun").GetOrAdd<Light>();
        sun.Transform.LocalRotation = Angles.Look(new(0.35f, -0.75f, 0.55f));
        (sun.Color, sun.Intensity, sun.Ambient) = (new(1, 0.95f, 0.88f), 2.1f, new(0.3f, 0.36f, 0.46f));
        var ship = Object.Part("ship").GetOrAdd<ShipModel>();
        (ship.Class, ship.Thrust) = (kind, 0.25f);
        ship.Transform.LocalRotation = Angles.Look(_ahead, _up);
        ship.LightBy(new(0.75f, 0.9f, 1, 0.9f), new(0.4f, 0.65f, 1, 0.5f), _bounceFrom);
        // The renderer may get its mesh only some time after the class has been set. Without the
        // wait the picture could be empty or show another ship.
        var (mesh, renderer) = (await ShipYard.Get(kind), ship.Object.Get<MeshRenderer>()!);
        while (renderer.Mesh != mesh) await Task.Yield();

        using var target = new RenderTarget(Width, Height, isSmooth: true);
        // The camera is switched off and draws only by the call of Render below; the clear
        // background leaves the ship alone in the picture.
        var camera = Object.Part("camera").GetOrAdd<Camera>();
        (camera.Scope, camera.Clear, camera.Background, camera.Target, camera.Enabled) = (Object, CameraClear.Color, Color.Clear, target, false);
        camera.FieldOfView = 12;
        // Needs the field of view and the rotation of the ship, so both are set before.
        Frame(camera, ship);
        camera.Render();
        var picture = target.Read();
        FadeEdges(picture);
        return picture;
    }

    /// <summary>The light of the engines reaches farther than the picture.</summary>
    private static void FadeEdges(Picture picture)
    {
        const float breadth = 36;
        for (var y = 0; y < Height; y++)
        {
            for (var x = 0; x < Width; x++)
            {
                // The distance to the nearest edge, with 1 at 36 pixels. Only the alpha is scaled:
                // on the edge it becomes 0, 18 pixels inside 200 becomes 100, and from 36 on it
                // stays.
                var inside = Math.Min(Math.Min(x, Width - 1 - x), Math.Min(y, Height - 1 - y)) / breadth;
                if (inside < 1) picture.Pixels[(y * Width + x) * 4 + 3] = (byte)(picture.Pixels[(y * Width + x) * 4 + 3] * inside);
            }
        }
    }

    /// <summary>Goes so far away that all of the hull is just seen.</summary>
    private static void Frame(Camera camera, ShipModel ship)
    {
        // Starts with the extremes swapped, so the first vertex replaces both.
        var (least, most) = (new Vector2(float.MaxValue, float.MaxValue), new Vector2(float.MinValue, float.MinValue));
        foreach (var vertex in ship.Skin)
        {
            var at = vertex.Position.Transform(ship.Transform.World);
            (least, most) = (Vector2.Min(least, new(at.X, at.Y)), Vector2.Max(most, new(at.X, at.Y)));
        }
        var (middle, size) = ((least + most) / 2, most - least);
        // The width is turned into the height it needs in this format, and the larger one counts.
        // A hull 16 wide and 5 high needs 9, and with the share about 10.2.
        var height = MathF.Max(size.Y, size.X * Height / Width) / Share;
        // Half the height over the tangent of half the angle; dividing by 360 instead of 180
        // halves it. For 10.2 and 12 degrees that is a distance of about 49.
        camera.Transform.LocalPosition = new(middle.X, middle.Y, -height / 2 / MathF.Tan(camera.FieldOfView * MathF.PI / 360));
    }
}
