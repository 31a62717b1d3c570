namespace Game.FleetBossBattles.UI.Widgets;

/// <summary>The chains of a battle in short: those that have been closed, each with its effect, and the open one. A press leads there.</summary>
public sealed class ComboStatusWidget : Component
{
    private readonly SceneObject verticalGroup = null!;
    private readonly ScrollView scrollView = null!;
    private readonly Button button = null!;
    private FleetBossBattle? battle;

    public string rowTemplate { get; set; } = "ComboStatusRow";

    public void Setup(FleetBossBattle shown)
    {
        var isNew = shown.Symbol != battle?.Symbol || !FleetBossBattlesCombo.HaveEqualStates(battle?.Combo, shown.Combo) || battle?.Combo?.RerollCount != shown.Combo?.RerollCount;
        battle = shown;
        Object.SetActive(shown.Combo is not null);
        if (!isNew || shown.Combo is not { } combo) return;
        verticalGroup.ClearChildren();
        // Otherwise nobody could say which chain an effect belongs to.
        var hasEffects = combo.ActiveEffects.Count == combo.PreviousNodeCounts.Count;
        for (var i = 0; i < combo.RestartNumber && i < combo.PreviousNodeCounts.Count; i++)
        {
            var index = i;
            AddRow().Set(Enumerable.Repeat(true, combo.PreviousNodeCounts[i]), isClosed: true, hasEffects ? combo.ActiveEffects[i] : null, () => FleetBossBattlesComboRerollPopup.OpenFor(battle, index));
        }
        if (!combo.ReachedRestartLimit) AddRow().Set(combo.Nodes.Select(node => node.IsActivated), isClosed: false, combo.NextEffect, null);
        // The open one is at the foot.
        scrollView.VerticalPosition = 0;
    }

    protected override void OnCreated() => button.OnClick.Add(OnClick);

    private ComboStatusIndicators AddRow() => Templates.Create<ComboStatusIndicators>(rowTemplate, verticalGroup);

    private void OnClick()
    {
        if (battle is not { } shown) return;
        if (FleetBossBattlesBossInfoPanel.SuitableShipSelected(shown)) FleetBossBattlesComboChainPanel.OpenAsync(shown).Forget();
        else ShipSetupTracker.TrySelectSuitableShip(shown, () => FleetBossBattlesComboChainPanel.OpenAsync(shown).Forget());
    }
}
