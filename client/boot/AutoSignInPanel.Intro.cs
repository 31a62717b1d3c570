/*
 * Plays the title sequence with its music and voices while the game loads. OnEnter builds the
 * sequence of fades, which calls StartAudio and ShowWorld on its way; SkipIntroOnPress jumps to
 * its end and calls the same two. Both methods test their own conditions, so they may be called
 * early or repeatedly. StartAudio chooses between narration and a greeting, which Greet loads and
 * plays as a coroutine.
 */
using System.Collections;

/// <remarks>The intro. It ends when the player presses anything.</remarks>
public sealed partial class AutoSignInPanel
{
    private const double GreetingDelay = 4;
    private const double GreetingPatience = 10;

    // A harbour pilot greets captains who come back. Each greeting is a bundle of its own.
    private static readonly string[] postNPEIntroAssets =
    [
        "pilot_all_clear", "pilot_bell", "pilot_dawn", "pilot_fair_wind", "pilot_home_light", "pilot_long_way",
        "pilot_low_tide", "pilot_old_friend", "pilot_question", "pilot_quiet_watch", "pilot_salute",
    ];

    private AudioSource introNarration = null!;
    private AudioSource introMusicOnly = null!;
    private CanvasGroup kelmLogo = null!;
    private CanvasGroup choiceText = null!;
    private CanvasGroup soundAndCopyrightText = null!;
    private CanvasGroup vantaraLogo = null!;
    private Text _copyrightText = null!;

    private bool _audioStarted;
    private bool _audioComplete;
    /// <summary>
    /// Null once the player has skipped the intro, which keeps a second press from skipping again.
    /// </summary>
    private Sequence? masterSequence;
    private AudioSource? _introAudio;
    private AssetBundleUnloadGuard? _greetingBundle;

    public double fadeDuration { get; set; } = 0.5;
    public double choiceTextDuration { get; set; } = 5;
    public double musicStartOffest { get; set; } = 4;

    /// <summary>The title is shown, and the player can begin.</summary>
    public bool IsIntroOver => loadingComplete && vantaraLogo.Alpha == 1;

    protected override void OnEnter()
    {
        vantaraLogo.Alpha = choiceText.Alpha = soundAndCopyrightText.Alpha = 0;
        _copyrightText.Value = LanguageManager.Get("Copyright", Clock.UtcNow.Year);
        // With the defaults the words are readable after 1 second, the audio is due at 5, the
        // words are gone at 6.5 and the logo at 7, and the title is full at 7.5. The music offset
        // must not exceed choiceTextDuration, or the second interval turns negative.
        masterSequence = new Sequence()
            .AppendInterval(fadeDuration)
            .Append(choiceText.TweenAlpha(1, fadeDuration))
            .Join(soundAndCopyrightText.TweenAlpha(1, fadeDuration))
            .AppendInterval(musicStartOffest)
            .AppendCallback(StartAudio)
            .AppendInterval(choiceTextDuration - musicStartOffest)
            .Append(choiceText.TweenAlpha(0, fadeDuration))
            .Join(soundAndCopyrightText.TweenAlpha(0, fadeDuration))
            .Append(kelmLogo.TweenAlpha(0, fadeDuration))
            .AppendCallback(ShowWorld)
            .Append(vantaraLogo.TweenAlpha(1, fadeDuration));
    }

    /// <summary>Shows space in place of the night sky, once it is loaded and nobody reads the words before it.</summary>
    private void ShowWorld()
    {
        if (loadingComplete && kelmLogo.Alpha == 0) sky.TweenAlpha(0, 2 * fadeDuration);
    }

    private void SkipIntroOnPress()
    {
        if (masterSequence is null || !(Input.IsHeld || Input.IsPressed(Key.Space) || Input.IsPressed(Key.Enter))) return;
        // The sequence must stop first, or its running fades would overwrite the values set below.
        masterSequence.Kill();
        masterSequence = null;
        kelmLogo.Alpha = choiceText.Alpha = soundAndCopyrightText.Alpha = 0;
        // IsIntroOver compares with exactly 1, so the skip sets the end value itself.
        vantaraLogo.Alpha = 1;
        ShowWorld();
        StartAudio();
    }

    /// <summary>Starts the music and the voices, but not before the player is known: who has been here before hears something else.</summary>
    private void StartAudio()
    {
        // Leaves _audioStarted false while the login is pending, so that a later call can still
        // start the audio.
        if (_audioStarted || !_loginComplete) return;
        _audioStarted = true;
        _introAudio = introMusicOnly;
        // Voices play in English only. A new player hears the narration track, a returning one the
        // plain music with a greeting over it.
        if (LanguageManager.instance.CurrentLanguage == LanguageManager.ISOLanguage.EN)
        {
            MasterMixer.unmuteVoiceOvers();
            if (Account.Instance.npe_complete) StartRoutine(Greet(Chance.Pick(postNPEIntroAssets)));
            else _introAudio = introNarration;
        }
        else MasterMixer.muteVoiceOvers();
        UISoundMgr.PlayMusic(_introAudio.Sound, loop: false, fadeIn: false);
    }

    /// <summary>
    /// Speaks no sooner than 4 seconds after the start. It gives up if bundles cannot be loaded
    /// within 10, but sets no limit to the load itself.
    /// </summary>
    private IEnumerator Greet(string asset)
    {
        var (start, end) = (Clock.UnscaledTime + GreetingDelay, Clock.UnscaledTime + GreetingPatience);
        while (!AssetBundleManager.CanLoad)
        {
            if (Clock.UnscaledTime > end)
            {
                Log.Warning("Asset Bundles not ready in time for intro audio");
                yield break;
            }
            yield return null;
        }
        var bundle = "intros_" + asset;
        var load = AssetBundleManager.instance.LoadAssetAsync(bundle, asset);
        _greetingBundle = new(bundle);
        while (Clock.UnscaledTime < start || !load.IsDone) yield return null;
        if (load.GetAsset() is Sound greeting)
        {
            UISoundMgr.PlayExclusive(greeting, UISoundMgr.ExclusiveChannel.VoiceOver);
            while (UISoundMgr.IsVoiceOverSourcePlaying()) yield return null;
        }
        else Log.Error($"AlternateAudio: Loaded asset is null or not an AudioClip ({bundle}/{asset})");
        // Comes after the last word, since the sound belongs to the bundle and must stay loaded
        // while it plays.
        _greetingBundle.Unload();
    }

    /// <summary>Goes on to the game, as soon as the game is loaded.</summary>
    public void Play()
    {
        _audioComplete = true;
        UISoundMgr.StopMusic(fade: true);
        UISoundMgr.StopExclusiveFaded(UISoundMgr.ExclusiveChannel.VoiceOver, 1.5);
    }
}
