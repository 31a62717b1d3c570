/*
 * Keeps the surroundings of an encounter up to date: antimatter, countdown, multiplier and the
 * tint of the light. Set must come first, as it stores the voyage and ties the two texts to its
 * antimatter signal and to the passing seconds; Clear undoes this. The fades can be called in
 * between, and each kills or reuses the tween of its own graphic.
 */
using Game;
using ServerState.Voyage;

namespace Voyages;

/// <summary>What is round an encounter: the light, and what the captain has and can win.</summary>
public sealed class EncounterBackgroundController : Component
{
    private const double ColorTime = 1, FadeTime = 0.5;
    private const int LastSeconds = 300;

    private readonly CanvasGroup header = null!;
    private readonly Graphic battleLight = null!;
    private readonly Text antimatterTxt = null!;
    private readonly SceneObject multiplierGroup = null!;
    private readonly Text multiplierTxt = null!;
    private readonly SceneObject countdownGroup = null!;
    private readonly Text countdownTxt = null!;

    private Voyage? _voyage;

    public void Set(Voyage voyage)
    {
        _voyage = voyage;
        battleLight.Color = battleLight.Color.WithAlpha(0);
        this.Follow(ShowAntimatter, voyage.HpChanged);
        this.Follow(ShowCountdown, Seconds.Passed);
    }

    public void Clear()
    {
        _voyage = null;
        Tweens.Kill(battleLight);
        // The voyage is already null here, so ShowAntimatter would show 0 rather than an old
        // amount.
        this.Follow(ShowAntimatter);
        this.Follow(ShowCountdown);
    }

    public void ShowTopHUDBar() => FadeTo(1);

    public void HideTopHUDBar() => FadeTo(0);

    public void ShowMultiplier(float multiplier)
    {
        multiplierGroup.SetActive(true);
        // Shows at most two decimals and no trailing zeros: 2 stays 2, and 1.256 becomes 1.26.
        multiplierTxt.Value = LanguageManager.Get("VPMultiplierText") + multiplier.ToString("0.##", Text.Language);
    }

    public void TransitionToBattleColors() => battleLight.TweenAlpha(0.5f, ColorTime);

    public void ResetColors()
    {
        // A brightening still under way would work against the fade back to 0 on the same alpha.
        Tweens.Kill(battleLight);
        battleLight.TweenAlpha(0, ColorTime);
    }

    private void FadeTo(float alpha)
    {
        Tweens.Kill(header);
        // Input follows the target, not the fade: it opens as soon as the header starts to appear
        // and closes as soon as it starts to vanish.
        header.Interactable = alpha > 0;
        header.TweenAlpha(alpha, FadeTime);
    }

    private void ShowAntimatter() => antimatterTxt.Value = FormatUtil.FormatAmount(_voyage?.hp ?? 0);

    /// <summary>Only the last minutes of the phase are worth a word.</summary>
    private void ShowCountdown()
    {
        // The cast drops fractions, so 300.9 seconds still shows as 300 and 0.9 hides the
        // countdown, as does a voyage without an event, which gives 0.
        var left = (int)(GameEventService.FindGameEventByVoyage(_voyage)?.NextEnd.SecondsFromNow ?? 0);
        countdownGroup.SetActive(left is >= 1 and <= LastSeconds);
        countdownTxt.Value = CorvaneEngine.TimeUtil.SecsToString(left);
    }
}
