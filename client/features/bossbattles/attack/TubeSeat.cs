/*
 * Shows one seat, its belts and the full-body figure of whoever sits there, and lets the figure
 * pop up when the occupant changes.
 */
namespace Game.FleetBossBattles.UI;

/// <summary>A seat in the launch tube, and who is belted in.</summary>
public sealed class TubeSeat : Component
{
    private const double ComeTime = 0.25;

    private readonly WebSprite figure = null!;
    private readonly SceneObject belts = null!;
    private Crew? _shown;

    public void Show(bool isThere, Crew? crew)
    {
        Object.SetActive(isThere);
        figure.Object.SetActive(crew is not null);
        belts.SetActive(crew is not null);
        // Repeated calls with the same occupant don't restart the tween; an empty seat resets
        // _shown, so a returning occupant pops up again.
        if (crew is not null && crew != _shown)
        {
            figure.ImageRef = crew.FullBody;
            figure.Transform.LocalScale = new(0.94f, 0.94f, 1);
            figure.Transform.TweenScale(Vector3.One, ComeTime).Ease(Ease.OutBack);
        }
        _shown = crew;
    }
}
