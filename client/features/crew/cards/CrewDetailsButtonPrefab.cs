/// <summary>
/// The button on a card that opens its crew member in the crew's quarters, from where the player comes back to the screen of the card.
/// Those in storage are restored first.
/// </summary>
public sealed class CrewDetailsButtonPrefab : Component
{
    private Type? _panelType;
    private Crew? _crew;
    private Action<Crew>? _onCrewReviveAction;

    /// <param name="panelType">The screen to come back to; without one the button is hidden.</param>
    /// <param name="crew">Whom to show.</param>
    /// <param name="onCrewReviveAction">Gets whoever was in storage and has been restored.</param>
    public void Setup(Type? panelType, Crew? crew, Action<Crew>? onCrewReviveAction = null)
    {
        (_panelType, _crew, _onCrewReviveAction) = (panelType, crew, onCrewReviveAction);
        Object.SetActive(panelType is not null && crew is not null);
    }

    private void OnClick()
    {
        if (_panelType is not { } origin || _crew is not { } crew) return;
        if (!crew.IsFrozen)
        {
            ShowDetails(origin, crew).Forget();
            return;
        }
        // The card may show somebody else once the player has paid.
        var revived = _onCrewReviveAction;
        StasisVaultDetails.RestoreCrew(crew, restored =>
        {
            if (_crew == crew) _crew = restored;
            revived?.Invoke(restored);
            ShowDetails(origin, restored).Forget();
        }).Forget();
    }

    private static async Task ShowDetails(Type origin, Crew crew)
    {
        var details = await CrewDetailsPanel.OpenAsDetails(crew, clearLastSelectedCrew: true);
        details.PanelToReturn = origin;
        details.AddExitAction(() => details.PanelToReturn = null);
    }
}
