/// <remarks>The fusion itself, and what it looks like.</remarks>
public sealed partial class FusionPanel
{
    private const double FadeTime = 1.5;
    private const double AnimationTime = 3;
    private const double SlideTime = 0.2;
    private const float SlideWay = 48;

    private List<CanvasGroup> groupsToFade = null!;
    private RectTransform resultsBox = null!;
    private Particles sparkles = null!;
    private Particles burst = null!;
    /// <summary>
    /// The resting place, taken in OnCreated before any animation; ResetStage returns the box to
    /// it.
    /// </summary>
    private Vector2 resultsBoxStartPos;
    private Sequence? _animation;

    public Sound? FuseSound { get; set; }
    public Sound? FuseCompleteSound { get; set; }

    private async void Fuse()
    {
        // Held from here on, because the cards are emptied when the panel is left, while the
        // question or the request may still be pending.
        var (fused, other) = (First, second.Crew);
        if (!await Confirm(fused, other) || !isEntered) return;
        fusionBtn.Interactable = false;
        var request = other is null ? CrewMessages.FuseWithHonorableCitations(fused.id) : CrewMessages.Fuse(fused.id, other.id);
        var reply = await request.SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply))
        {
            // Drawing the result again also sets whether the button can be pressed, which undoes
            // the lock from above.
            if (isEntered) ShowResult();
            return;
        }
        var named = Ephemeral.DeserializeResponse<EphemeralCrossFuseResponse>("cross_fuse_result", reply).crew_id;
        // Takes the one that the reply names, else the target, else the partner. If none is found,
        // Celebrate still plays but shows no new result.
        _contextCrew = Character.Get.FindCrew(named) ?? Character.Get.FindCrew(fused.id) ?? Character.Get.FindCrew(other?.id ?? 0);
        Celebrate();
    }

    /// <summary>
    /// The wording depends on the partner: none means citations, another archetype a cross fusion,
    /// and otherwise a rarity of 2 gets the standard message and 3 the one for high rarity.
    /// </summary>
    private Task<bool> Confirm(Crew fused, Crew? other)
    {
        var question = ConfirmationPopupPanel.Build().TTitle("FuseCrewTitle").ConfirmText(LanguageManager.Get("FuseAction")).UseBigConfirm(true);
        if (other is null)
            question.TMessage("FuseCrewWithItemMessage", fused.name, ExpectedRarity, fused.maxRarity, ExpectedLevel, fused.FuseItemCost);
        else if (IsCrossFusion) question.TMessage("CrossFuseCrewMessage", fused.name, other.name);
        else question.TMessage(other.rarity < HighRarity ? "FuseCrewStandardMessage" : "FuseCrewHighRarityMessage", other.name, ExpectedRarity, other.maxRarity, ExpectedLevel);
        return question.ShowAsync();
    }

    private void Celebrate()
    {
        burst.Play();
        UISoundMgr.PlayClip(FuseSound);
        if (_contextCrew is { } result)
        {
            // After a cross fusion this replaces the question mark with whoever came of it.
            ShowResult(result);
            resultRarity.AnimateRarity(result.rarity, result.maxRarity);
        }
        // Fading and growing start together and end at 1.5; Finish follows at 3, so the result
        // stands alone for the second half.
        _animation = new Sequence();
        foreach (var group in groupsToFade) _animation.Insert(0, group.TweenAlpha(0, FadeTime));
        _animation.Insert(0, resultsBox.TweenAnchoredPosition(new(0, 25), FadeTime).Ease(Ease.OutExpo))
            .Insert(0, resultsBox.TweenScale(1.6f, FadeTime).Ease(Ease.OutExpo))
            .InsertCallback(AnimationTime, Finish);
    }

    private void Finish()
    {
        // Announced before Return leads back to the screen that opened the panel.
        if (_contextCrew is { } result) Character.Get.DispatchCrewFused(result);
        Return();
        UISoundMgr.PlayClip(FuseCompleteSound);
    }

    // What has begun is seen to its end.
    private void GoBack()
    {
        if (_animation is not { IsPlaying: true }) Return();
    }

    /// <summary>
    /// Undoes what Celebrate did to the groups and the box, since Open may show the same panel
    /// again after a fusion.
    /// </summary>
    private void ResetStage()
    {
        _animation?.Kill();
        foreach (var group in groupsToFade) group.Alpha = 1;
        (resultsBox.AnchoredPosition, resultsBox.LocalScale) = (resultsBoxStartPos, Vector3.One);
    }

    private static void SlideIn(FusionCrew card, int step)
    {
        // Ends a slide that is still running, so that the place read next is the resting place.
        // Otherwise quick presses would shift the card for good.
        Tweens.Complete(card.Rect);
        var place = card.Rect.AnchoredPosition;
        // With a resting X of 100, step 1 starts at 148 and step -1 at 52; both slide back to 100.
        card.Rect.AnchoredPosition = place with { X = place.X + step * SlideWay };
        card.Rect.TweenAnchoredPosition(place, SlideTime).Ease(Ease.OutCubic);
    }
}
