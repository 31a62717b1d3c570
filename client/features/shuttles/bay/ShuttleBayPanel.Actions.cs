/// <remarks>What shuttle screens have in common.</remarks>
public sealed partial class ShuttleBayPanel
{
    /// <summary>Offers the next bay, or says why there is none.</summary>
    public static void PurchaseBay(string limitTitle = "ShuttleBayLimitPopupTitle", string limitText = "ShuttleBayLimitPopupText")
    {
        if (Captain.canPurchaseShuttleBay)
            PurchasePopupPanel.Build().TMessage("ShuttleBayPurchasePrompt").Cost(Captain.nextShuttleBayCost)
                .OnCompletion(BuyBay).Show();
        else
            ConfirmationPopupPanel.Build().TTitle(limitTitle).TMessage(limitText).UseBigConfirm(true).ConfirmText(LanguageManager.Get("Continue")).Show();
    }

    private static async void BuyBay() => ErrorPanel.TryHandleError(await ShuttleMessages.PurchaseShuttleBay().SendAsync(lockUI: true));

    /// <summary>Shows how a mission went, and what it has brought. From there the player comes to the bay.</summary>
    public static void ShowResults(Shuttle.CompleteResponse completion) => RewardsPanel.Build()
        .Crew(completion.results.crew).Rewards(completion.rewards).Success(completion.results.success).NarrativeText(completion.results.message).IsShuttle(true)
        .WhenHome().Show();
}
