/// <summary>The music of the gauntlet's screens. It is in memory only while one of them is there.</summary>
internal static class GauntletMusic
{
    private const string Bundle = "music_gauntlet";
    private const double FadeTime = 3;

    private static string? _wanted;
    private static UIPanel? _screen;
    private static int _references;

    /// <summary>Plays a piece for as long as the screen is there. What plays already goes on.</summary>
    public static async void Play(string name, UIPanel screen)
    {
        _screen = screen;
        if (_wanted == name || !AssetBundleManager.CanLoad) return;
        _wanted = name;
        _references++;
        var music = AssetBundleManager.ConvertObject<Sound>(await AssetBundleManager.instance.LoadAssetAsync(Bundle, name));
        if (_wanted == name) UISoundMgr.PlayMusic(music, loop: true, fadeIn: true);
    }

    /// <summary>Ends the music unless another screen has taken it over.</summary>
    public static async void Stop(UIPanel screen)
    {
        if (_screen != screen) return;
        var references = _references;
        Forget();
        UISoundMgr.StopMusic(fade: true);
        await Loop.DelayUnscaled(FadeTime);
        for (; references > 0 && AssetBundleManager.exists; references--) AssetBundleManager.instance.UnloadAssetBundle(Bundle);
    }

    [ForgetsPlayer]
    public static void Forget() => (_wanted, _screen, _references) = (null, null, 0);
}
