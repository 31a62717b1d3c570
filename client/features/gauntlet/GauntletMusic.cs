/// <summary>The music of the gauntlet's screens. It is loaded when it is first heard.</summary>
internal static class GauntletMusic
{
    private static string? _wanted;
    private static UIPanel? _screen;

    /// <summary>Plays a piece for as long as the screen is there. What plays already goes on.</summary>
    public static async void Play(string name, UIPanel screen)
    {
        _screen = screen;
        if (_wanted == name) return;
        _wanted = name;
        if (await AssetBundleManager.LoadAssetAsync<Sound>("music_gauntlet", name) is { } music && _wanted == name) UISoundMgr.PlayMusic(music, loop: true, fadeIn: true);
    }

    /// <summary>Ends the music unless another screen has taken it over.</summary>
    public static void Stop(UIPanel screen)
    {
        if (_screen != screen) return;
        UISoundMgr.StopMusic(fade: true);
        Forget();
    }

    [ForgetsPlayer]
    public static void Forget() => (_wanted, _screen) = (null, null);
}
