/// <remarks>What the chosen boost does, in words.</remarks>
public sealed partial class ShuttlePanel
{
    private readonly Text boostBodyText = null!;
    private readonly Text boostTimeText = null!;
    private readonly SceneObject boostRewards = null!;

    private void ShowBoost(Item? item)
    {
        boostBodyText.Value = item?.flavor ?? "";
        // The cast cuts towards zero: -90 seconds become -1 and read as one minute faster, while a
        // change of less than a minute becomes 0 and shows no text.
        var minutes = (int)((item?.time_modifier ?? 0) / 60);
        boostTimeText.Value = minutes == 0 ? "" : LanguageManager.Get(minutes < 0 ? "ShuttleFaster" : "ShuttleSlower", Math.Abs(minutes));
        boostTimeText.Color = Theme.Color(minutes < 0 ? "good" : "bad");
        boostRewards.SetActive(item is { reward_modifier: > 0 });
    }
}
