namespace Game;

/// <summary>What <see cref="ItemInfoPopup"/> shows of a crew member.</summary>
public sealed class CrewInfoDisplay : Component
{
    public void SetParent(ItemInfoPopup parent) { }
    public void Bind(ICrew crew, bool enableRoutes) { }
    public void Show() { }
    public void Hide() { }
    public void EnableCrewDismiss(Crew crew, Action<Reward?>? afterCrewDismiss) { }
}
