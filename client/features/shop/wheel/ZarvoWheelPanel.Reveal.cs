/// <remarks>The wheel turns, light breaks out of it, and the prize comes. A press brings the end at once.</remarks>
public sealed partial class ZarvoWheelPanel
{
    /// <summary>
    /// The wheel's scale goes from 0.92 to 1 in ComeForward, to 1.2 in Turn, back to 1 in Win and
    /// to 0.92 in GoBack.
    /// </summary>
    private const float AtRest = 0.92f, Grown = 1.2f;
    /// <summary>
    /// Six whole turns (6 × 360), so the wheel stops at the angle at which it began.
    /// </summary>
    private const float Turns = -2160;
    private const float Tremble = 0.04f;
    private const double WinkTime = 0.15;

    private CanvasGroup revealContainerGroup = null!;
    private CanvasGroup wheelContainerGroup = null!;
    private CanvasGroup wheelBackgroundLight = null!;
    private CanvasGroup starLight = null!;
    private CanvasGroup wheelSpinnerBlurImage = null!;
    private CanvasGroup vessaSprite = null!;
    private CanvasGroup vessaWinks = null!;
    private RectTransform wheelContainer = null!;
    private RectTransform wheelSpinnerBase = null!;
    private Particles claimParticle = null!;
    private AudioSource turnSource = null!;
    private AudioSource winSource = null!;
    private AudioSource applauseSource = null!;

    /// <summary>
    /// Set while a reveal runs and null otherwise. ExitToPortal decides by it whether to leave or
    /// to hurry the reveal.
    /// </summary>
    private Sequence? _zarvoRevealSequence;
    /// <summary>
    /// Spin must set this before RevealItem, because the stages read it while they are being built,
    /// not when they play.
    /// </summary>
    private Reward? _rawReward;

    private void RevealItem()
    {
        _zarvoRevealSequence?.Kill();
        // An earlier reveal may have been cut off halfway, so every stage starts from the same
        // known alphas and scale.
        Rest();
        revealContainerGroup.SetUsable(true);
        wheelSpinnerBase.LocalRotation = Quaternion.Identity;
        // The stages take about 0.65, 1.2, 0.4 and 3 seconds, so EndReveal comes after some 5.25
        // seconds. Turn and BreakOut run together, and the longer of them, BreakOut, sets when Win
        // begins.
        _zarvoRevealSequence = new Sequence()
            .Append(ComeForward())
            .Append(Turn())
            .Join(BreakOut())
            .Append(Win())
            .Append(GoBack())
            .OnComplete(EndReveal);
    }

    private void ExpediteAnimation()
    {
        // Its last callback forgets it.
        _zarvoRevealSequence?.Complete();
    }

    private Sequence ComeForward()
    {
        // The sprite joins the scaling, not the fade before it, so it starts at 0.25 seconds.
        var stage = new Sequence()
            .Append(revealContainerGroup.TweenAlpha(1, 0.25))
            .Append(wheelContainer.TweenScale(Vector3.One, 0.4));
        // She comes for people only.
        if (_rawReward?.type == Reward.Type.crew) stage.Join(vessaSprite.TweenAlpha(1, 0.2));
        return stage.Ease(Ease.InOutSine).OnComplete(() =>
        {
            // The applause starts silent, because Turn raises its volume from here to 0.5 over one
            // second.
            applauseSource.Volume = 0;
            applauseSource.Play();
            turnSource.Play();
        });
    }

    private Sequence Turn() => new Sequence()
        .Append(wheelSpinnerBase.TurnBy(new(0, 0, Turns), 1).Ease(Ease.InCubic))
        .Join(wheelContainer.TweenScale(new Vector3(Grown, Grown, 1), 0.4))
        .Join(applauseSource.TweenVolume(0.5f, 1));

    /// <summary>
    /// The lights wait 0.2 seconds and then grow for one, so the stage lasts 1.2. The wink comes at
    /// 1.2 - 0.15 = 1.05 and ends with the stage.
    /// </summary>
    private Sequence BreakOut() => new Sequence()
        .AppendInterval(0.2)
        .Append(wheelSpinnerBlurImage.TweenAlpha(1, 1))
        .Join(wheelBackgroundLight.TweenAlpha(1, 1))
        .Join(starLight.TweenAlpha(1, 1).Ease(Ease.InCubic))
        .Join(starLight.Transform.ShakeScale(new(Tremble, Tremble, 0), 1, vibrations: 30, fadesOut: false))
        .InsertCallback(1.2 - WinkTime, () => vessaWinks.Alpha = 1)
        .OnComplete(() =>
        {
            vessaWinks.Alpha = 0;
            winSource.Play();
        });

    private Sequence Win()
    {
        // Kept in a local because Clear empties the field, while the popup asks for the prize
        // later.
        var reward = _rawReward;
        return new Sequence()
            .AppendCallback(() => wheelBackgroundLight.Alpha = starLight.Alpha = 0)
            .Append(wheelContainerGroup.TweenAlpha(0.2f, 0.2))
            .Join(wheelContainer.TweenScale(Vector3.One, 0.4))
            .OnComplete(() => SpecialRewardPopup.RevealAsync(popup => popup.ShowReward(reward, displayTime: 1)).Forget());
    }

    /// <summary>
    /// The first second matches the popup's displayTime of 1. The applause takes longest to fade, 2
    /// seconds, so the whole stage lasts 3 and the spin stays locked until then.
    /// </summary>
    private Sequence GoBack() => new Sequence()
        .AppendInterval(1)
        .AppendCallback(() => wheelSpinnerBlurImage.Alpha = 0)
        .Append(revealContainerGroup.DOVisible(false, 0.5))
        .Join(wheelContainer.TweenScale(new Vector3(AtRest, AtRest, 1), 0.4).Ease(Ease.InOutSine))
        .Join(wheelContainerGroup.TweenAlpha(1, 0.5))
        .Join(vessaSprite.TweenAlpha(0, 0.2))
        .Join(applauseSource.TweenVolume(0, 2));

    private void EndReveal()
    {
        // ExitToPortal leaves the panel again from here on, and a new spin or a fetched wheel is
        // let through.
        _zarvoRevealSequence = null;
        _spinInProgress = false;
        applauseSource.Stop();
        MarkWon();
    }

    /// <summary>The tile still shows the prize as it was before the spin.</summary>
    private void MarkWon()
    {
        // Tiles were made from Prizes in the same order, so equal positions are the same prize.
        // The first pair that disagrees about claimed is the one just won, and the search ends
        // there.
        foreach (var (tile, drop) in _rewardDisplays.Zip(Prizes))
        {
            if (tile.claimed == drop.claimed) continue;
            claimParticle.Transform.Position = tile.Transform.Position;
            claimParticle.Play();
            tile.Presence = Pale;
            tile.AnimateClaimed(FadeTime);
            return;
        }
    }

    /// <summary>The wheel stands in its ring, and nothing lies over the prizes.</summary>
    private void Rest()
    {
        revealContainerGroup.SetVisible(false);
        (vessaSprite.Alpha, vessaWinks.Alpha, wheelSpinnerBlurImage.Alpha, wheelContainerGroup.Alpha) = (0, 0, 0, 1);
        wheelBackgroundLight.Alpha = starLight.Alpha = 0;
        wheelContainer.LocalScale = new(AtRest, AtRest, 1);
    }

    /// <summary>
    /// Ends a reveal when the panel is left. Unlike EndReveal it marks no tile, since OnExit
    /// destroys them next, and it has to put the half-faded groups back itself.
    /// </summary>
    private void StopReveal()
    {
        _zarvoRevealSequence?.Kill();
        _zarvoRevealSequence = null;
        _spinInProgress = false;
        applauseSource.Stop();
        Rest();
    }
}
