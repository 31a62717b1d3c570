/// <summary>The music of the player's own ship. It comes now and then, wherever no screen has its own.</summary>
public sealed class HomeMusic : Component
{
    private const double Pause = 30;
    private const double FadeTime = 2;

    private AudioSource? _source;
    private double _next;

    protected override async void OnStarted()
    {
        if (await AssetBundleManager.LoadAssetAsync<Sound>("music_home", "home") is not { } music || IsDestroyed) return;
        _source = Object.Add<AudioSource>();
        (_source.Sound, _source.Group) = (music, Mixer.Main.Find("music"));
    }

    protected override void OnFrame()
    {
        if (_source is null) return;
        var isWanted = !UISoundMgr.IsMusicPlaying();
        if (_source.IsPlaying)
        {
            _next = Clock.UnscaledTime + Pause;
            if (!isWanted) _source.Stop(FadeTime);
        }
        else if (isWanted && Clock.UnscaledTime >= _next) _source.Play(FadeTime);
    }
}
