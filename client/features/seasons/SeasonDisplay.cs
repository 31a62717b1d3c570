/*
 * Shows the running season: its crew pictures in turn, the progress, and the list of tiers. Show
 * must set the season before the rest, because the tiers, the crew name and the frame update all
 * read it. OnFrame crossfades between two sprites while the season has more than one crew member,
 * and a routine changes the name during the fade. Hide stops the routines, lets go of the list
 * source and clears the season, after which OnFrame does nothing.
 */
using Core.Service;

namespace Game.Activities;

/// <summary>The season that runs: its own crew, how far the captain has come, and the tiers as steps of the way up.</summary>
public sealed class SeasonDisplay : Component
{
    private const int ManyTiers = 100;

    private readonly SeasonProgressDisplay _seasonProgressDisplay = null!;
    private readonly VirtualList.VirtualHorizontalList _tierRoot = null!;
    private readonly WebSprite[] _exclusiveCrewSprites = [];
    private readonly Button _exclusiveCrewButton = null!;
    private readonly Button _dailiesBtn = null!;
    private readonly Text _exclusiveCrewName = null!;
    private readonly RarityDisplay _rarityStars = null!;
    private readonly SceneObject _infoPopup = null!;
    private readonly SceneObject? _getAccoladesGrp;

    private Season.Season? _season;
    private UIPanel? _parent;
    private TierListSource? _listSource;
    /// <summary>
    /// Walks through the crew, while _frontSpriteIndex only flips between two sprites: with three
    /// crew members they run 0, 1, 2, 0 and 0, 1, 0, 1.
    /// </summary>
    private int _artIndex;
    private int _frontSpriteIndex;
    private double _cycleCounter;

    /// <summary>
    /// Seconds between two pictures.
    /// </summary>
    public float CycleRate { get; set; } = 4;
    public float TweenDelay { get; set; } = 0.2f;
    public float TweenFadeOut { get; set; } = 0.4f;
    public float TweenFadeIn { get; set; } = 0.4f;
    /// <summary>
    /// With the default times the old picture fades from 0 to 0.4 seconds and the new one from 0.2
    /// to 0.6, so the name changes at 0.3, halfway through.
    /// </summary>
    public float DisplayChangeDelay { get; set; } = 0.3f;

    /// <summary>
    /// Null without a season or without crew; ShowCrewName then hides the button.
    /// </summary>
    public Season.Season.ExclusiveCrewDescription? CurrentExclusiveCrew => _season?.exclusiveCrew.ElementAtOrDefault(_artIndex);

    public void Show(UIPanel parent, Season.Season season)
    {
        Object.SetActive(true);
        (_parent, _season) = (parent, season);
        ShowTiers();
        // Gets ShowTiers as a callback, so that the progress display can have the tiers rebuilt.
        _seasonProgressDisplay.Show(parent, season, ShowTiers);
        (_artIndex, _cycleCounter, _frontSpriteIndex) = (0, 0, 0);
        foreach (var (i, sprite) in _exclusiveCrewSprites.Index())
        {
            sprite.ImageRef = season.exclusiveCrew.ElementAtOrDefault(i)?.fullBody;
            // Only the first sprite starts visible, in step with a front index of 0.
            sprite.Object.GetOrAdd<CanvasGroup>().Alpha = i == 0 ? 1 : 0;
        }
        ShowCrewName();
        _infoPopup.SetActive(false);
        var tiers = season.NumTierThresholdsMet;
        // Shown up to 99 reached tiers, hidden from 100.
        _getAccoladesGrp?.SetActive(tiers < ManyTiers);
        TellTutorials(season, tiers);
    }

    public void Hide()
    {
        // Otherwise a name change that is still waiting could run after the display is hidden.
        StopRoutines();
        // The list gives up the source before that is disposed.
        _tierRoot.RemoveSource();
        _listSource?.Dispose();
        (_listSource, _season, _parent) = (null, null, null);
        _seasonProgressDisplay.Hide();
        foreach (var sprite in _exclusiveCrewSprites) sprite.ImageRef = null;
        Object.SetActive(false);
    }

    /// <summary>Closes the explanation, if it is open.</summary>
    public bool TryCloseInfo()
    {
        if (!_infoPopup.ActiveSelf) return false;
        CloseInfo();
        return true;
    }

    protected override void OnFrame()
    {
        // With one crew member or none there is nothing to swap.
        if (_season is not { exclusiveCrew.Count: > 1 } season) return;
        _cycleCounter += Clock.Delta;
        if (_cycleCounter < CycleRate) return;
        _cycleCounter = 0;
        _artIndex = (_artIndex + 1) % season.exclusiveCrew.Count;
        var front = _exclusiveCrewSprites[_frontSpriteIndex];
        // Needs two sprites: the hidden one gets the next picture and fades in over the other.
        _frontSpriteIndex = 1 - _frontSpriteIndex;
        var next = _exclusiveCrewSprites[_frontSpriteIndex];
        next.ImageRef = CurrentExclusiveCrew!.fullBody;
        front.Object.GetOrAdd<CanvasGroup>().TweenAlpha(0, TweenFadeOut).Ease(Ease.InSine);
        next.Object.GetOrAdd<CanvasGroup>().TweenAlpha(1, TweenFadeIn).Ease(Ease.InSine).Delay(TweenDelay);
        StartRoutine(NameNext());
    }

    private static void TellTutorials(Season.Season season, int tiers)
    {
        var tutorials = TutorialStateMachineManager.Instance;
        var environment = Account.Instance.environment;
        tutorials.FireEvent("seasons_panel_open");
        // A threshold of 0 switches the event off; without the first test, 0 reached tiers would
        // already meet it.
        if (environment.season123TierThreshold > 0 && tiers >= environment.season123TierThreshold) tutorials.FireEvent("seasons_tier_threshold");
        if (!season.HasPremiumEntitlement && environment.season123NoPremiumTierThreshold >= 1 && tiers >= environment.season123NoPremiumTierThreshold)
            tutorials.FireEvent("seasons_tier_threshold_no_premium");
    }

    /// <summary>Begins at the tier that needs the captain.</summary>
    private void ShowTiers()
    {
        if (_season is not { } season) return;
        // Runs again on each rebuild, so the source before it has to be released here.
        _listSource?.Dispose();
        _listSource = new(season, _seasonProgressDisplay);
        // Without any tiers the list centres on index 0.
        _tierRoot.SetSourceAndCenterOn(_listSource, season.ActionableThreshold?.Index ?? 0);
        // When nothing waits, more points are the thing to go for.
        _dailiesBtn.SetMain(!season.HasUnclaimedRewards);
    }

    private void ShowCrewName()
    {
        var crew = CurrentExclusiveCrew;
        _exclusiveCrewButton.Object.SetActive(crew is not null);
        if (crew is null) return;
        _exclusiveCrewName.SetPlain(crew.name ?? "");
        _rarityStars.SetRarity(crew.maxRarity, crew.maxRarity);
    }

    /// <summary>
    /// Reads the crew member after the wait, not when the routine starts.
    /// </summary>
    private System.Collections.IEnumerator NameNext()
    {
        yield return Wait.Seconds(DisplayChangeDelay);
        ShowCrewName();
    }

    private async void ShowCrew()
    {
        if (CurrentExclusiveCrew is not { } crew) return;
        // Held until the popup call has finished, and released even if that throws.
        using var scope = UIMgr.Instance.MakeLockScope(this, true);
        await ItemInfoPopup.ShowCrew(crew.archetypeId, enableRoutes: true);
    }

    private void OpenDailies() => ActivitiesPanel.VisitToday();

    private void ShowInfo() => _infoPopup.SetActive(true);

    private void CloseInfo() => _infoPopup.SetActive(false);
}
