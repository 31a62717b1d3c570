/// <remarks>How much there is, and how much there can be.</remarks>
public sealed partial class ItemsInventoryPanel
{
    /// <summary>
    /// Holds 0 until the player taps the pulsing icon and 1 after that. With another key the hint
    /// would come back for everyone.
    /// </summary>
    private const string keyForPlayerAcknowledgment = "playerHasAcknowledgedInvManagement";

    private Text _currentTotalAmount = null!;
    private Text _maxTotalAmount = null!;
    private UIPulse countPulse = null!;
    private SceneObject roomBtn = null!;
    private Image _infoIcon = null!;
    private UIPulse infoPulse = null!;

    /// <summary>
    /// Counts entries and not quantities: a stack of 50 adds 1. It reads the whole inventory and
    /// not the filtered lists, so a search or a filter leaves the number as it is.
    /// </summary>
    private void UpdateCountDisplay()
    {
        var character = Character.Get;
        var count = _panelState switch
        {
            PanelState.Keystones => Game.Zarod.ZarodRoot.Get().Items.Count(item => item.Archetype is Game.Archetype.KeystoneArchetype),
            PanelState.Crates => Game.Zarod.ZarodRoot.Get().Items.Count(item => item.Archetype is Game.Archetype.KeystoneCrateArchetype),
            PanelState.Continuum => character.items.Count(item => item.IsContinuum),
            _ => character.items.Count(item => !item.IsContinuum),
        };
        _currentTotalAmount.Value = FormatUtil.FormatAmount(count);
        _maxTotalAmount.Value = _panelState == PanelState.Items ? $"/ {FormatUtil.FormatAmount(character.itemLimit)}" : "";
        // Only things have a limit.
        roomBtn.SetActive(_panelState == PanelState.Items);
        // Only going over the limit pulses: with a limit of 1000, 1000 entries are calm and 1001
        // are not.
        Pulse(countPulse, _currentTotalAmount, _panelState == PanelState.Items && count > character.itemLimit);
    }

    /// <summary>Points out once that the hold is nearly full.</summary>
    private void TryFlashInfoIcon() =>
        Pulse(infoPulse, _infoIcon, Character.Get.items.Count >= Character.Get.alertItemLimit && Preferences.GetInt(keyForPlayerAcknowledgment) == 0);

    /// <summary>
    /// Does nothing unless the icon is pulsing, so a tap before the hint has appeared does not use
    /// it up.
    /// </summary>
    private void KillFlashInfoIconOnClick()
    {
        if (!infoPulse.IsPlaying) return;
        Pulse(infoPulse, _infoIcon, isOn: false);
        Preferences.Set(keyForPlayerAcknowledgment, 1);
    }

    /// <summary>
    /// Stopping also sets the colour to white, as a pulse cut short could leave the target tinted.
    /// </summary>
    private static void Pulse(UIPulse pulse, Graphic target, bool isOn)
    {
        if (isOn)
        {
            pulse.StartPulse();
            return;
        }
        pulse.StopImmediate();
        target.Color = Color.White;
    }
}
