/*
 * Plays timed moments over the crew screen, with one routine at a time in _moment. Freezing and
 * immortality go through Prepare, which resets everything and takes the pointer, and their last
 * picture stays until an exit method calls Stop. The dismissal leaves the pointer alone and fades
 * out by itself. Stop also raises CrewCardXL.terminatedImmortalMoment, for which the card's
 * PlayChanges waits before it goes on.
 */
using System.Collections;
using CorvaneEngine;

/// <summary>
/// Three moments that stay in mind: somebody leaves, somebody is put to sleep, somebody can get no better. The last two end when the
/// player goes on.
/// </summary>
public sealed class CrewDetailSFX : Component
{
    private CanvasGroup mainCanvasGroup = null!;
    private WebSprite crewImg = null!;
    private WebSprite immortalBg = null!;
    private CanvasGroup immortalBgGroup = null!;
    private SceneObject immortalGrp = null!;
    private Text immortalCrewTxt = null!;
    private Particles immortalParticle = null!;
    private SceneObject freezeGrp = null!;
    private Text freezeCrewTxt = null!;
    private Particles freezeParticle = null!;
    private Particles dismissParticle = null!;
    private CanvasGroup dismissGrp = null!;
    private Text honorTxt = null!;
    private Text dismissTxt = null!;

    private Routine? _moment;

    /// <summary>Set by the screen.</summary>
    public Action? OpenVault { get; set; }

    /// <summary>Whether a moment lies over the whole screen.</summary>
    public bool IsCovering => mainCanvasGroup.BlocksPointer;

    public Sound? dismissSound { get; set; }
    public Sound? dismissSound2 { get; set; }
    public Sound? freezeSound { get; set; }
    public Sound? immortalSound { get; set; }
    public string? immortalMusic { get; set; }

    /// <summary>What has been paid for whoever left swells, and the player is told of the way back.</summary>
    public void DismissMoment(Crew crew, Reward reward)
    {
        honorTxt.Value = $"+{FormatUtil.FormatAmount(reward.quantity)}";
        dismissTxt.SetTextLocalized("BuybackAvailable", crew.shortName);
        // Prepare is not called here, so the dismissal neither blocks presses nor shows the
        // figure.
        Play(Dismissal());
    }

    public void FreezeMoment(Crew crew)
    {
        Prepare(crew);
        freezeCrewTxt.Value = crew.name;
        Play(Freezing());
    }

    public void ImmortalMoment(Crew crew)
    {
        Prepare(crew);
        // Has to follow Prepare, whose Stop raises the flag. Left raised, it would let the waiting
        // card go on while the moment is still playing.
        CrewCardXL.terminatedImmortalMoment = false;
        immortalBg.ImageRef = CrewCardXL.GetPostImmortalBg(crew);
        immortalCrewTxt.Value = crew.name;
        Play(Immortality());
    }

    public void FreezeExit() => Stop();

    public void ImmortalExit()
    {
        // Stop does not touch the music, so it is ended here, for the same owner that Immortality
        // passed to Play.
        ScreenMusic.Stop(this);
        Stop();
    }

    public void GoToVault()
    {
        // The moment is cleared away first, so that it no longer covers the screen when the vault
        // is opened.
        FreezeExit();
        OpenVault?.Invoke();
    }

    public void ImmortalGoToVault()
    {
        ImmortalExit();
        OpenVault?.Invoke();
    }

    /// <summary>Ends whatever is played.</summary>
    public void Stop()
    {
        _moment?.Stop();
        // Raised whichever moment ends, so a card that waits is released by each way out.
        CrewCardXL.terminatedImmortalMoment = true;
        Cover(0, false);
        dismissGrp.Alpha = 0;
        crewImg.Color = UIConfig.UIColor.White;
        foreach (var particles in (Particles[])[freezeParticle, immortalParticle, dismissParticle]) particles.Stop();
        freezeGrp.SetActive(false);
        immortalGrp.SetActive(false);
        immortalBg.ImageRef = crewImg.ImageRef = null;
    }

    /// <summary>
    /// Begins with everything hidden and the flag raised, whatever state the scene objects were
    /// saved in.
    /// </summary>
    protected override void OnStarted() => Stop();

    private void Prepare(Crew crew)
    {
        Stop();
        // Stop has just released the pointer, so the order matters. The cover is still transparent
        // but already catches presses during the fade.
        Cover(0, true);
        immortalBgGroup.Alpha = 0;
        crewImg.ImageRef = crew.full_body;
    }

    private void Play(IEnumerator moment)
    {
        _moment?.Stop();
        _moment = StartRoutine(moment);
    }

    private void Cover(float alpha, bool blocks) => (mainCanvasGroup.Alpha, mainCanvasGroup.BlocksPointer, mainCanvasGroup.Interactable) = (alpha, blocks, blocks);

    /// <summary>
    /// The particles start after 1.4 seconds, the texts appear after 2.9 and fade from 6.9 on.
    /// </summary>
    private IEnumerator Dismissal()
    {
        UISoundMgr.PlayPitchedClip(dismissSound, 0.8f);
        yield return Wait.Seconds(1.4);
        dismissParticle.Play();
        UISoundMgr.PlayPitchedClip(dismissSound2, 0.8f);
        yield return Wait.Seconds(1.5);
        dismissGrp.TweenAlpha(1, 0.2);
        honorTxt.Transform.PunchScale(new(1.2f, 1.2f, 1), 2, vibrations: 1, elasticity: 0);
        yield return Wait.Seconds(4);
        dismissGrp.TweenAlpha(0, 0.3);
    }

    /// <summary>
    /// After half a second of fading in, the figure turns blue and shakes for 1.5 seconds; the
    /// closing group appears at 2.0 and stays until Stop.
    /// </summary>
    private IEnumerator Freezing()
    {
        mainCanvasGroup.TweenAlpha(1, 0.5);
        yield return Wait.Seconds(0.5);
        freezeParticle.Play();
        UISoundMgr.PlayPitchedClip(freezeSound, 2);
        crewImg.TweenColor(UIConfig.UIColor.BlueHighlight, 1.5);
        crewImg.Transform.ShakePosition(new(10, 10, 0), 1.5, vibrations: 5, randomness: 0);
        yield return Wait.Seconds(1.5);
        freezeGrp.SetActive(true);
    }

    /// <summary>
    /// The background fades in from 2.5 to 5.5 seconds, and the closing group follows at 9.0. The
    /// routine then ends, but the cover remains until ImmortalExit.
    /// </summary>
    private IEnumerator Immortality()
    {
        mainCanvasGroup.TweenAlpha(1, 1.5);
        UISoundMgr.PlayClip(immortalSound);
        ScreenMusic.Play("music_wonder", immortalMusic, this, loop: false);
        immortalParticle.Play();
        yield return Wait.Seconds(2.5);
        immortalBgGroup.TweenAlpha(1, 3);
        yield return Wait.Seconds(6.5);
        immortalGrp.SetActive(true);
    }
}
