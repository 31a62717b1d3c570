/// <summary>Has a store of the shop show the goods of another one, until "reset_storefronts".</summary>
[TutorialCommandType("replace_storefront")]
public sealed class ReplaceStorefrontCommand : TutorialCommand
{
    private string name = "";
    private string symbol = "";

    public override void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("name", ref name);
        s.SerializeOrEmpty("symbol", ref symbol);
    }

    public override void Execute(Action onComplete)
    {
        TutorialShop.Replace(name, symbol);
        onComplete();
    }
}
