using Game.Extensions;
using Game.Shop;

public sealed class PacksPlace : GamePlace
{
    public override IReadOnlyList<string> Tasks => ["purchase_packs"];

    /// <summary>Today's guest costs nothing, and counts like any pack.</summary>
    public override void Open(Action? back) =>
        ShopPanel.OpenAsync(back, Character.Get.dailyFreePull.Available ? ShopPanel.VisitorsStore : ShopPanel.CrewStore).Forget();
}
