using System.Collections;

/// <summary>The music of the player's own ship. It comes now and then, wherever no screen has its own.</summary>
public sealed class HomeMusic : Component
{
    private const double Pause = 60;
    private const float FadeTime = 2;

    private AudioSource? _source;

    protected override async void OnStarted()
    {
        if (await AssetBundleManager.LoadAssetAsync<Sound>("music_home", "home") is not { } music || IsDestroyed) return;
        _source = Object.Add<AudioSource>();
        (_source.Sound, _source.Volume, _source.Group) = (music, 0, Mixer.Main.Find("music"));
        StartRoutine(Play(_source));
    }

    protected override void OnFrame()
    {
        var step = Clock.UnscaledDelta / FadeTime;
        _source?.Volume += UISoundMgr.IsMusicPlaying() ? -step : step;
    }

    private static IEnumerator Play(AudioSource source)
    {
        while (true)
        {
            yield return Wait.Until(static () => !UISoundMgr.IsMusicPlaying());
            source.Play();
            yield return source;
            yield return Wait.RealSeconds(Pause);
        }
    }
}
