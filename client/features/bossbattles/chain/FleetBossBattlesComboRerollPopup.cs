/*
 * Shows the effect of one combo in a boss battle and sells a new roll of it. OpenFor stores the
 * battle and the index before the panel opens; after that, a change of the battle records swaps in
 * the fresh battle and repaints, or closes the popup once the battle is inactive or its combo is
 * gone. A paid reroll sets _isRolling, which holds back the repaint until the roll animation ends
 * and StopRoll fills in the result.
 */
using Game.FleetBossBattles.UI.Widgets;

namespace Game.FleetBossBattles.UI;

/// <summary>What a closed chain brings, and a chance to have its strength drawn anew.</summary>
public sealed class FleetBossBattlesComboRerollPopup : UIPanel
{
    private const double PunchTime = 0.5;

    private readonly Text effectText = null!;
    private readonly WebSprite effectIconBody = null!;
    private readonly ComboEffectMultiplier comboEffectMultiplier = null!;
    private readonly BuyButton rerollButton = null!;
    private readonly Text rerollLimitReachedText = null!;
    private readonly ComboEffectsRoll roll = null!;
    private FleetBossBattle battle = null!;
    private int comboIndex;
    /// <summary>
    /// While true, a refresh still replaces the battle but leaves the display alone, so the new
    /// effect is not given away before the animation ends.
    /// </summary>
    private bool _isRolling;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    private FleetBossBattlesCombo Combo => battle.Combo!;
    /// <summary>
    /// Looked up anew at each use, so it follows the current battle; null when there is no next
    /// effect or the index lies past the active ones.
    /// </summary>
    private FleetBossBattlesComboEffect? Effect => comboIndex < 0 ? Combo.NextEffect : Combo.ActiveEffects.ElementAtOrDefault(comboIndex);
    private bool RerollLimitReached => Combo.RerollCount > Combo.RerollLimit;

    /// <param name="comboIndex">The closed chain; -1 for the open one.</param>
    public static void OpenFor(FleetBossBattle battle, int comboIndex) => UIMgr.Instance.EnsurePanel<FleetBossBattlesComboRerollPopup>(panel =>
    {
        (panel.battle, panel.comboIndex) = (battle, comboIndex);
        panel.Open();
    });

    public override void OpenSample() => OpenFor(PanelAction.Sample(), 0);

    protected override void OnCreated()
    {
        base.OnCreated();
        rerollButton.OnClick.Add(BuyReroll);
    }

    protected override void OnEnter()
    {
        _isRolling = false;
        Follow(RefreshBattle, Records<FleetBossBattlesRoot>.Changed);
    }

    private void RefreshBattle()
    {
        if (FleetBossBattlesRoot.Get().GetBattle(battle.Symbol!) is not { IsActive: true, Combo: not null } now)
        {
            Close();
            return;
        }
        battle = now;
        if (!_isRolling) Fill();
    }

    private void Fill()
    {
        if (Effect is not { } effect) return;
        effectText.Value = effect.Description;
        (effectIconBody.ImageRef, effectIconBody.Color) = (effect.Icon, effect.IconColor);
        comboEffectMultiplier.Display(effect.Multiplier);
        roll.SetCurrentState(effect);
        rerollLimitReachedText.Object.SetActive(RerollLimitReached);
        rerollButton.Object.SetActive(!RerollLimitReached);
        rerollButton.SetKey("ComboRerollPopupButton", Combo.RerollPrice);
        // ExecuteReroll switches the button off, and a full pass through here switches it on
        // again.
        rerollButton.Interactable = true;
    }

    private void BuyReroll() => PurchasePopupPanel.Build().Cost(Combo.RerollPrice).OnCompletion(ExecuteReroll).Show();

    private async void ExecuteReroll()
    {
        rerollButton.Interactable = false;
        _isRolling = true;
        var reply = await FleetBossBattlesMessages.RerollCombo(battle.Status.Id, comboIndex).SendAsync(lockUI: true);
        // The popup may have been left during the wait; OnEnter clears the flag for the next
        // opening.
        if (!isEntered) return;
        // The effect is read only after the reply, from the battle as last refreshed.
        if (ErrorPanel.TryHandleError(reply) || Effect is not { } effect)
        {
            StopRoll();
            return;
        }
        effectText.Key = "ComboRerollInProgress";
        (effectIconBody.ImageRef, effectIconBody.Color) = (new("question_icon", "atlas_qvm_icons_info"), Color.White);
        comboEffectMultiplier.TargetText.Value = "x?";
        roll.Show(effect, () =>
        {
            StopRoll();
            foreach (var part in (Component[])[effectText, effectIconBody, comboEffectMultiplier]) part.Transform.PunchScale(new(0.2f, 0.2f, 0), PunchTime, vibrations: 1);
        });
    }

    private void StopRoll()
    {
        _isRolling = false;
        Fill();
    }
}
