/// <summary>The music of the gauntlet's screens.</summary>
internal static class GauntletMusic
{
    /// <inheritdoc cref="ScreenMusic.Play"/>
    public static void Play(string name, UIPanel screen) => ScreenMusic.Play("music_gauntlet", name, screen);

    /// <inheritdoc cref="ScreenMusic.Stop"/>
    public static void Stop(UIPanel screen) => ScreenMusic.Stop(screen);
}
