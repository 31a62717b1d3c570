public sealed partial class Item
{
    /// <summary>Throws the stack away.</summary>
    public void Sell() => ItemMessages.Sell(id).OnError(ErrorPanel.DoStandardError).Send();
}
