/// <summary>Vectors made of the parts of others, by their names: <c>place.xz()</c> looks down from above, <c>place.xy0()</c> lies flat.</summary>
public static partial class VectorExtensions
{
    /// <summary>
    /// The letters of the name give the order of the parts, and one may come twice: for (1, 2, 3),
    /// zx gives (3, 1) and yy gives (2, 2).
    /// </summary>
    public static Vector2 xx(this Vector3 v) => new(v.X, v.X);
    public static Vector2 xy(this Vector3 v) => new(v.X, v.Y);
    public static Vector2 xz(this Vector3 v) => new(v.X, v.Z);
    public static Vector2 yx(this Vector3 v) => new(v.Y, v.X);
    public static Vector2 yy(this Vector3 v) => new(v.Y, v.Y);
    public static Vector2 yz(this Vector3 v) => new(v.Y, v.Z);
    public static Vector2 zx(this Vector3 v) => new(v.Z, v.X);
    public static Vector2 zy(this Vector3 v) => new(v.Z, v.Y);
    public static Vector2 zz(this Vector3 v) => new(v.Z, v.Z);

    /// <summary>
    /// A digit in the name is a constant for the part in its place: (4, 5) becomes (4, 5, 0).
    /// </summary>
    public static Vector3 xy0(this Vector2 v) => new(v.X, v.Y, 0);
    public static Vector3 xy1(this Vector2 v) => new(v.X, v.Y, 1);
    public static Vector4 xy00(this Vector2 v) => new(v.X, v.Y, 0, 0);
    public static Vector4 xy11(this Vector2 v) => new(v.X, v.Y, 1, 1);
    public static Vector4 xyz0(this Vector3 v) => new(v.X, v.Y, v.Z, 0);
    /// <summary>
    /// With a W of 1 a 4x4 matrix also moves the point; with the 0 of xyz0 it only turns and scales
    /// it.
    /// </summary>
    public static Vector4 xyz1(this Vector3 v) => new(v.X, v.Y, v.Z, 1);

    public static Color rgb(this Vector3 v) => new(v.X, v.Y, v.Z);
    /// <summary>
    /// W is dropped here; rgba keeps it as the alpha.
    /// </summary>
    public static Color rgb(this Vector4 v) => new(v.X, v.Y, v.Z);
    public static Color rgba(this Vector4 v) => new(v.X, v.Y, v.Z, v.W);
    /// <summary>
    /// Alpha is lost on this way, so a colour that has to come back whole goes through xyza and
    /// rgba.
    /// </summary>
    public static Vector3 xyz(this Color c) => new(c.R, c.G, c.B);
    public static Vector4 xyza(this Color c) => new(c.R, c.G, c.B, c.A);

    public static Vector2 asVector2(this float f) => new(f, f);
    public static Vector3 asVector3(this float f) => new(f, f, f);
    public static Vector4 asVector4(this float f) => new(f, f, f, f);
}
