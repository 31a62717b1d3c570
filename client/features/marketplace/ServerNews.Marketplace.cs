/// <summary>What has been traded meanwhile.</summary>
internal static partial class ServerNews
{
    [News("MARKET.TRANSACTION")]
    private static void OnTrade() => Character.Get.RefreshTotalClaimables();
}
