/// <summary>Counts those of the five who can still compete, or marks that the gauntlet is over.</summary>
public sealed class GauntletHomeButton() : HomeButton(HomeArea.Doors, 50, "gauntlet", "HomeGauntlet", "gf_gauntlet", panel: "GauntletPanel")
{
    public override int Count => Character.Get.ActiveGauntlet?.GetHudPipCount() ?? 0;
    public override bool IsClosed => Character.Get.ActiveGauntlet is { state: GauntletState.UNAVAILABLE };
    public override ISignal?[] Changes => [Character.Get.GauntletDataChanged];

    /// <summary>Asks once how the gauntlet stands.</summary>
    public static void Refresh()
    {
        if (Character.Get.IsFeatureUnlocked("gf_gauntlet")) Gauntlet.UpdateGauntlet(null, lockUI: false);
    }
}
