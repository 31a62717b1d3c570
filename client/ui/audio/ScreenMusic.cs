/// <summary>Music of some screens' own. It is in memory only while one of them is there.</summary>
public static class ScreenMusic
{
    private const double FadeTime = 3;

    private static readonly List<string> _bundles = [];
    private static string? _wanted;
    private static Component? _screen;

    /// <summary>Plays a piece for as long as the screen is there. What plays already goes on.</summary>
    public static async void Play(string bundle, string? name, Component screen, bool loop = true)
    {
        _screen = screen;
        if (name is null || _wanted == name || !AssetBundleManager.CanLoad) return;
        _wanted = name;
        _bundles.Add(bundle);
        var music = AssetBundleManager.ConvertObject<Sound>(await AssetBundleManager.instance.LoadAssetAsync(bundle, name));
        if (_wanted == name) UISoundMgr.PlayMusic(music, loop, fadeIn: true);
    }

    /// <summary>Ends the music unless another screen has taken it over.</summary>
    public static async void Stop(Component screen)
    {
        if (_screen != screen) return;
        string[] bundles = [.. _bundles];
        Forget();
        UISoundMgr.StopMusic(fade: true);
        await Loop.DelayUnscaled(FadeTime);
        if (!AssetBundleManager.exists) return;
        foreach (var bundle in bundles) AssetBundleManager.instance.UnloadAssetBundle(bundle);
    }

    [ForgetsPlayer]
    public static void Forget()
    {
        _bundles.Clear();
        (_wanted, _screen) = (null, null);
    }
}
