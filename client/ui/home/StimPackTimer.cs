/// <summary>While a stimulant works, how long it still does. A press tells what it does.</summary>
public sealed class StimPackTimer : Component
{
    private readonly Button activeGroup = null!;

    protected override void OnCreated() => this.Follow(Show, Character.Get.StimPackChanged, Seconds.Passed);

    private void Show()
    {
        var pack = Character.Get.stimpack;
        activeGroup.Object.SetActive(pack is { IsActive: true });
        if (pack is { IsActive: true }) activeGroup.Text = pack.ends_at.FormatSecondsFromNow();
    }

    private void Explain()
    {
        if (Character.Get.stimpack is not { } pack) return;
        ItemInfoPopup.ShowMessage(LanguageManager.Get("StimPackBonus"),
            LanguageManager.Get("StimPackDescription", pack.energyDiscount, Percent(pack.nonpremium_currency_multiplier), Percent(pack.crew_xp_multiplier)),
            new("supply_kit_equipment", "atlas_qvm_icons_info"));

        // By how much there is more.
        static int Percent(float factor) => (int)MathF.Round((factor - 1) * 100);
    }
}
