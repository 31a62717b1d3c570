/*
 * Times how a dilemma and then its outcome appear, as two coroutines that the owning panel starts
 * and stops. The first hides everything, plays the alert and brings in question, character and
 * answers; the second swaps the question for the outcome. Both work on the same canvas groups.
 */
using System.Collections;

namespace Voyages;

/// <summary>How a dilemma comes: first the alert, then the question, and one answer after the other.</summary>
public sealed class DilemmaPanelAnimation : Component
{
    private const double Step = 0.2, OptionStep = 0.1;

    private readonly AlertAnimation alertAnimation = null!;
    private readonly CanvasGroup dilemmaPanel = null!;
    private readonly CanvasGroup resolutionPanel = null!;
    private readonly CanvasGroup character2 = null!;
    private readonly Particles resolvedParticles = null!;

    public IEnumerator DilemmaAnimTiming(IReadOnlyList<SceneObject> options)
    {
        options.SetActive(false);
        dilemmaPanel.SetVisible(false);
        resolutionPanel.SetVisible(false);
        character2.SetVisible(false);
        alertAnimation.AnimSetup();
        alertAnimation.AnimateScanlines();
        // The sign stands large for two seconds. The 0.5 seconds after its move match the length
        // of that move, so the question appears once the sign is in place.
        yield return Wait.Seconds(2);
        alertAnimation.MoveScaleAlert();
        yield return Wait.Seconds(0.5);
        Appear(dilemmaPanel);
        yield return Wait.Seconds(Step);
        Appear(character2);
        yield return Wait.Seconds(Step);
        TutorialStateMachineManager.Instance.FireEvent("enter_voyage_dilemma");
        foreach (var option in options)
        {
            // IsUsed must be set before the coroutine starts. Unused places stay hidden and cost
            // no wait, so three used answers take 0.3 seconds.
            if (!option.Get<DilemmaOption>()!.IsUsed) continue;
            option.SetActive(true);
            yield return Wait.Seconds(OptionStep);
        }
    }

    public IEnumerator ResolutionAnimTiming(bool hasCharacter)
    {
        dilemmaPanel.SetVisible(false);
        character2.SetVisible(false);
        yield return Wait.Seconds(Step);
        Appear(resolutionPanel);
        resolvedParticles.Play();
        yield return Wait.Seconds(Step);
        if (hasCharacter) Appear(character2);
    }

    /// <summary>
    /// Ends only the alert's tweens; the waits end with the owner's routines.
    /// </summary>
    public void CancelAnimation() => alertAnimation.AnimCleanup();

    private static void Appear(CanvasGroup group) => group.DOVisible(true, Step);
}
