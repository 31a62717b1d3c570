/*
 * Draws what surrounds the story: the antimatter with its sinking sun, the crew's figures, the
 * countdown bar and the effects of passed checks and of damage. UpdateHP keeps the shown value in
 * lastShownHP, which the recall logic reads too. CountDown only displays timeLeft, which OnFrame
 * lowers. Before the health text, the sun or a figure moves again, its earlier motion is completed
 * or killed, so that motions don't add up.
 */
using System.Collections;
using ServerState.Voyage;
using Voyages;

/// <summary>What is seen beside the story: the ship and its fuel, who acts, and what they can do together.</summary>
public sealed partial class VoyageDetailsPanel
{
    private const double SlideTime = 0.25, PunchTime = 0.5, SinkTime = 1.5;
    private const float SlideWay = 500, Horizon = 230;

    private readonly VoyageSky sky = null!;
    private readonly VoyageInfoPrefab skills = null!;
    private readonly SceneObject ember = null!;
    private readonly List<GlowSpot> emberLights = [];
    private readonly Text healthText = null!;
    private readonly ProgressBar healthSlider = null!;
    private readonly ProgressBar countdownSlider = null!;
    private readonly RewardScrollView rewardScrollView = null!;
    private readonly CanvasGroup hazardPassedGrp = null!;
    private readonly Particles voyageDamageParticle = null!;
    private readonly WebSprite crewSprite = null!;
    private readonly WebSprite crewSprite2 = null!;

    public Sound? crewTransitionSound { get; set; }
    public Sound? shipTransitionSound { get; set; }

    public VoyageInfoPrefab Skills => skills;
    public RewardScrollView Finds => rewardScrollView;

    /// <summary>Shows the antimatter. The sun sinks with it.</summary>
    public void UpdateHP(int newHP)
    {
        // A value that is shown already causes no motion, so callers may report the same
        // antimatter repeatedly.
        if (newHP == lastShownHP || _voyage is not { } voyage) return;
        // The field starts at -1, so the first value is put in place at once and later ones are
        // animated.
        var isFirst = lastShownHP < 0;
        lastShownHP = newHP;
        healthText.Value = FormatUtil.FormatAmount(newHP);
        // With 50 of 200 the share is 0.25 and the sun's place is 172.5 below its highest point; a
        // full tank puts it at 0. The lower bound of 1 avoids a division by zero.
        var share = newHP / (float)Math.Max(1, voyage.maxHp);
        // The text's punch is completed so that the next one starts from its normal scale. The sun
        // may stop wherever it is, because its next motion heads for a fixed place.
        Tweens.Complete(healthText.Rect);
        Tweens.Kill(ember.Rect);
        var place = new Vector2(0, -Horizon * (1 - share));
        if (isFirst)
        {
            healthSlider.Value = share;
            ember.Rect.AnchoredPosition = place;
            return;
        }
        healthSlider.TweenValue(share, PunchTime);
        healthText.Rect.PunchScale(new(0.4f, 0.4f, 0), PunchTime, vibrations: 3);
        ember.Rect.TweenAnchoredPosition(place, SinkTime);
    }

    /// <summary>One or two of the crew come in from the side; without any, they leave.</summary>
    public void ShowFigures(OwnedCrew? first, OwnedCrew? second)
    {
        Slide(crewSprite, first);
        Slide(crewSprite2, second);
    }

    public void ShowSecondFigure(OwnedCrew second) => Slide(crewSprite2, second);

    /// <summary>Has the bar below the newest line burn down with the time that is left.</summary>
    public IEnumerator CountDown(float length)
    {
        while (timeLeft > 0)
        {
            // With 3 of 12 seconds left the bar stands at a quarter.
            ShowCountdown(timeLeft / length);
            yield return null;
        }
        ShowCountdown(null);
    }

    public void ShowPassed()
    {
        // A fade begun by FadePassed would otherwise go on and take the mark away again.
        Tweens.Kill(hazardPassedGrp);
        hazardPassedGrp.Alpha = 1;
    }

    public void FadePassed(double seconds) => hazardPassedGrp.TweenAlpha(0, seconds);

    /// <summary>Something hits the hull.</summary>
    public void ShowDamage()
    {
        voyageDamageParticle.Play();
        sky.Shake();
    }

    private void ShowCountdown(float? share)
    {
        // Null hides the bar; a share of 0 leaves it visible but empty.
        countdownSlider.Object.SetActive(share is not null);
        countdownSlider.Value = share ?? 0;
    }

    private static void Slide(WebSprite sprite, OwnedCrew? member)
    {
        var figure = sprite.Object.Parent!;
        // Completing an earlier slide brings the figure to its resting place, which is read below
        // as the goal. If it were caught 200 short of it, that point would become the new goal and
        // the figure would stay shifted.
        Tweens.Complete(figure.Rect);
        if (member is null)
        {
            figure.SetActive(false);
            return;
        }
        sprite.ImageRef = member.full_body;
        figure.SetActive(true);
        var place = figure.Rect.AnchoredPosition;
        figure.Rect.AnchoredPosition = place + new Vector2(SlideWay, 0);
        figure.Rect.TweenAnchoredPosition(place, SlideTime).Ease(Ease.OutCubic);
    }
}
