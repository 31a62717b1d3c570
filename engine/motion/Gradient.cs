/*
 * Gives a colour for a time from two separate lists of keys, one for red, green and blue and one
 * for alpha. Set copies and sorts both; At searches each on its own with Next, mixes the two
 * neighbouring keys by Share and puts the alpha onto the colour.
 */
namespace Engine;

public readonly record struct ColorKey(float Time, float R, float G, float B);

public readonly record struct AlphaKey(float Time, float Alpha);

/// <summary>Colours from 0 to 1, with an alpha that has keys of its own.</summary>
public sealed class Gradient
{
    private ColorKey[] _colors = [];
    private AlphaKey[] _alphas = [];

    public Gradient() { }

    public Gradient(Color from, Color to) =>
        Set([new(0, from.R, from.G, from.B), new(1, to.R, to.G, to.B)], [new(0, from.A), new(1, to.A)]);

    /// <summary>Through colours that are equally far apart.</summary>
    public static Gradient Through(params ReadOnlySpan<Color> colors)
    {
        var (keys, alphas) = (new ColorKey[colors.Length], new AlphaKey[colors.Length]);
        for (var i = 0; i < colors.Length; i++)
        {
            // Three colours land at 0, 0.5 and 1. A single one goes to 0, as the division would be
            // 0 by 0.
            var time = colors.Length > 1 ? i / (colors.Length - 1f) : 0;
            (keys[i], alphas[i]) = (new(time, colors[i].R, colors[i].G, colors[i].B), new(time, colors[i].A));
        }
        var gradient = new Gradient();
        gradient.Set(keys, alphas);
        return gradient;
    }

    public IReadOnlyList<ColorKey> Colors => _colors;
    public IReadOnlyList<AlphaKey> Alphas => _alphas;

    public void Set(ReadOnlySpan<ColorKey> colors, ReadOnlySpan<AlphaKey> alphas)
    {
        (_colors, _alphas) = (colors.ToArray(), alphas.ToArray());
        // Next stops at the first later key, so it needs ascending times.
        Array.Sort(_colors, static (a, b) => a.Time.CompareTo(b.Time));
        Array.Sort(_alphas, static (a, b) => a.Time.CompareTo(b.Time));
    }

    /// <summary>White where no colour, opaque where no alpha is given.</summary>
    public Color At(float time)
    {
        var color = Color.White;
        if (_colors.Length > 0)
        {
            var next = Next(_colors, static k => k.Time, time);
            // Before the first key and after the last, both indexes are clamped to the same key,
            // which gives its plain colour. With keys at 0 and 1, a time of 0.25 gives next = 1
            // and a share of 0.25.
            var (a, b) = (_colors[Math.Max(0, next - 1)], _colors[Math.Min(next, _colors.Length - 1)]);
            color = Color.Lerp(new(a.R, a.G, a.B), new(b.R, b.G, b.B), Share(a.Time, b.Time, time));
        }
        if (_alphas.Length == 0) return color;
        // Searched afresh, as the alpha keys may differ from the colour keys in number and times.
        var nextAlpha = Next(_alphas, static k => k.Time, time);
        var (c, d) = (_alphas[Math.Max(0, nextAlpha - 1)], _alphas[Math.Min(nextAlpha, _alphas.Length - 1)]);
        return color.WithAlpha(float.Lerp(c.Alpha, d.Alpha, Share(c.Time, d.Time, time)));
    }

    /// <summary>
    /// Gives the index of the first key after the time: 0 before all keys, the length once the last
    /// is reached.
    /// </summary>
    private static int Next<T>(T[] keys, Func<T, float> timeOf, float time)
    {
        var next = 0;
        while (next < keys.Length && timeOf(keys[next]) <= time) next++;
        return next;
    }

    /// <summary>
    /// Gives 0 when both ends are the same key, which also avoids dividing by zero.
    /// </summary>
    private static float Share(float from, float to, float time) => to <= from ? 0 : Math.Clamp((time - from) / (to - from), 0, 1);
}
