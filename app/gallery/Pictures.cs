using Engine;

namespace App;

/// <summary>Pictures such as "crew/ilka_voss". Each lies in a bundle of its own, which is opened when it is first asked for.</summary>
internal static class Pictures
{
    public static Sprite Of(string path)
    {
        var name = path[(path.LastIndexOf('/') + 1)..];
        if (Sprites.Find(name) is { } known) return known;
        var file = Path.Combine(ContentFolder.Bundles, "images_" + path.Replace('/', '_'));
        return (File.Exists(file) ? Bundle.Open(file).Load(name) as Sprite : null) ?? Sprites.Get(name);
    }
}
