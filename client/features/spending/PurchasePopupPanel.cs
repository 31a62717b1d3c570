/// <summary>Stands between the player and every spending of the game's currencies.</summary>
public sealed class PurchasePopupPanel : UIPanel
{
    public override UIMgr.LayerNames Layer => (UIMgr.LayerNames)9;

    public static Builder Build() => new();
    public static void OpenExchange(Currency currency, string extraMessage) { }

    public sealed class Builder
    {
        public Builder Cost(Cost? cost, bool showCostOnButton = false) => this;
        public Builder OnCompletion(Action action) => this;
        public Builder Message(string text) => this;
        public Builder TitleKey(string key) => this;
        public Builder ButtonLabel(string text) => this;
        public void Show() { }
    }
}
