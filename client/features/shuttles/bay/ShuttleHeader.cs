/// <summary>How many shuttle bays are free, and the way to another one.</summary>
public sealed class ShuttleHeader : Component
{
    private readonly Text shuttleBayCount = null!;
    private readonly SceneObject plus = null!;

    protected override void OnCreated() => this.Follow(Show, Character.Get.ShuttleBaysChanged, Character.Get.ShuttlesChanged);

    private void Show()
    {
        shuttleBayCount.Value = $"{Character.Get.FreeShuttleBays}/{Character.Get.shuttleBays}";
        plus.SetActive(Character.Get.canPurchaseShuttleBay);
    }

    private void ConfirmShuttleBayPurchase() => ShuttleBayPanel.PurchaseBay();
}
