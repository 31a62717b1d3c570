/// <remarks>How the player is asked before anything is spent.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>
    /// With fewer than two arguments it only returns the help text. Otherwise it returns right
    /// after Show, and the console line comes from the completion callback.
    /// </summary>
    [HostCommand("PURCH", "Tests purchase dialog", "PURCH <currency> <amount>")]
    public static string TestPurchase(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 2) return Help(["PURCH"]);
        PurchasePopupPanel.Build().Message("Purchase fairy dust now").Cost(new(arguments.RequireInt(1), CurrencyUtils.FromCode(arguments[0])))
            .OnCompletion(() => ConsoleLog.Print("It's been Boughten!")).Show();
        return "Displaying PurchasePopupPanel...";
    }
}
