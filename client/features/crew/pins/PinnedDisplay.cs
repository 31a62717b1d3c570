/*
 * Shows or hides the mark by asking the provider about the crew member, with the service's
 * FeaturedPinsUpdated as the signal to follow. Without a provider no signal is passed, and
 * UpdateView hides the mark.
 */
using Core.Service;

namespace Game.PinnedCrew;

/// <summary>The mark on the card of a crew member who is pinned.</summary>
public sealed class PinnedDisplay : Component
{
    private readonly Graphic imageDisplay = null!;

    private Crew? crew;
    private ISelectCrewPinProvider? _pinProvider;

    public void Initialize(ISelectCrewPinProvider? provider, Crew? shown)
    {
        (_pinProvider, crew) = (provider, shown);
        this.Follow(UpdateView, provider is null ? null : ServiceManager.ResolveIfExists<PinnedCrewService>()?.FeaturedPinsUpdated);
    }

    private void UpdateView() => imageDisplay.Object.SetActive(_pinProvider?.IsPinned(crew) == true);
}
