namespace Game.Shop;

/// <summary>The stores of the shop, in the order of their tabs.</summary>
public sealed class ShopConfig : ISerializable
{
    private List<Store> stores = [];

    public IReadOnlyList<Store> Stores => stores;

    public void Serialize(IStreamSerializer s) => s.SerializeList("stores", ref stores);

    /// <summary>Shows the listings of another store under a tab, for tutorials.</summary>
    public void OverrideStore(string storeSymbol, string overrideSymbol) => stores.Find(store => store.Symbol == storeSymbol)?.OverrideStoreSymbol = overrideSymbol;

    public void ResetStoreOverrides() => stores.ForEach(store => store.OverrideStoreSymbol = null);

    public sealed class Store : ISerializable
    {
        private string symbol = "";
        private string tabTitle = "";
        private string tabHeader = "";
        private ImageRef? tabImage;
        private int rowLimit = 1;

        public string Symbol => symbol;
        public string TabTitle => tabTitle;
        public string TabHeader => tabHeader;
        public ImageRef? TabImage => tabImage;
        /// <summary>How many listings stand above each other.</summary>
        public int RowLimit => rowLimit;
        public string? OverrideStoreSymbol { get; set; }

        /// <summary>The store whose listings are shown.</summary>
        public string DataKey => OverrideStoreSymbol ?? symbol;

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeOrEmpty("symbol", ref symbol);
            s.SerializeOrEmpty("tab_title", ref tabTitle);
            s.SerializeOrEmpty("tab_header", ref tabHeader);
            s.Serialize("tab_image", ref tabImage);
            s.Serialize("row_limit", ref rowLimit);
        }
    }
}
