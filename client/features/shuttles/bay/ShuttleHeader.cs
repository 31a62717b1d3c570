/// <summary>How many shuttle bays are free, and the way to another one.</summary>
public sealed class ShuttleHeader : Component
{
    private readonly Text shuttleBayCount = null!;
    private readonly SceneObject plus = null!;

    protected override void OnCreated() => this.Follow(Show, Character.Get.ShuttleBaysChanged, Character.Get.ShuttlesChanged);

    private void Show()
    {
        var bays = Character.Get.shuttleBays;
        // Whoever is back stands at a gate until welcomed.
        var taken = Character.Get.AllShuttles().Count(static shuttle => !shuttle.isRental && shuttle.state is (Shuttle.State.InProcess or Shuttle.State.Completed));
        // An event can have more on their way than there are bays.
        shuttleBayCount.Value = $"{Math.Max(0, bays - taken)}/{bays}";
        plus.SetActive(Character.Get.canPurchaseShuttleBay);
    }

    private void ConfirmShuttleBayPurchase() => ShuttleBayPanel.PurchaseBay();
}
