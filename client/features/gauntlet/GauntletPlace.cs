/// <summary>Counts those of the five who can still compete, or marks that the gauntlet is over.</summary>
public sealed class GauntletPlace() : GamePlace(typeof(GauntletPanel), "gauntlet", "HomeGauntlet", "gf_gauntlet", "GauntletUnlockOpenError")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Doors, 50);
    public override IReadOnlyList<string> Tasks => ["gauntlet"];
    public override (string Word, string Text)? Source => ("gauntlet", "FeatureGauntlet");

    public override int Count => Character.Get.ActiveGauntlet?.GetHudPipCount() ?? 0;
    public override bool CanWait => Character.Get.ActiveGauntlet is { state: GauntletState.STARTED };
    public override bool IsClosed => Character.Get.ActiveGauntlet is { state: GauntletState.UNAVAILABLE };
    public override ISignal?[] Changes => [Character.Get.GauntletDataChanged];

    /// <summary>Asks once how the gauntlet stands.</summary>
    public void Refresh()
    {
        if (!IsLocked) Gauntlet.UpdateGauntlet(null, lockUI: false);
    }
}
