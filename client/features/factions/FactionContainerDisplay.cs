/*
 * Switches between three stacked panels by fading and scaling them in a single sequence. It starts
 * on the faction panel without animation, and TransitionPanels does each later change.
 */
using Core.Extensions;

/// <summary>Three panels in one place, of which one is seen: what a faction is, its mission, and its event.</summary>
public sealed class FactionContainerDisplay : Component
{
    private const float Small = 0.75f;

    private readonly CanvasGroup factionPanel = null!;
    private readonly CanvasGroup missionPanel = null!;
    private readonly CanvasGroup eventPanel = null!;
    private Sequence? _transition;

    public enum Panel { Faction, Mission, Event }

    public double TransitionTime { get; set; } = 0.35;

    /// <summary>
    /// Has to keep the order of the Panel enum, because TransitionPanels compares the index here
    /// with the enum's number.
    /// </summary>
    private CanvasGroup[] Panels => [factionPanel, missionPanel, eventPanel];

    protected override void OnCreated() => TransitionPanels(Panel.Faction, isInstant: true);

    /// <summary>Fades another panel in, and the present one out.</summary>
    public void TransitionPanels(Panel panel, bool isInstant = false)
    {
        // Stops a change still under way, so that two sequences don't drive the same groups.
        _transition?.Kill();
        _transition = new();
        var seconds = isInstant ? 0 : TransitionTime;
        foreach (var (number, group) in Panels.Index())
        {
            if (number == (int)panel)
            {
                // Switched on before the fade, since the end of an earlier fade-out leaves the
                // group inactive.
                group.Object.SetActive(true);
                group.Transform.LocalScale = Vector3.One * (isInstant ? 1 : Small);
                _transition.Insert(0, group.DOVisible(true, seconds)).Insert(0, group.Transform.TweenScale(1, seconds).Ease(Ease.OutCubic));
            }
            else _transition.Insert(0, group.DOVisible(false, seconds).OnComplete(() => group.Object.SetActive(false)));
        }
        // Carries the sequence to its end at once, so the hidden panels are inactive without
        // waiting for an update.
        if (isInstant) _transition.Complete();
    }
}
