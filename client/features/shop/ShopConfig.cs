namespace Game.Shop;

/// <summary>The stores of the shop, in the order of their tabs.</summary>
public sealed class ShopConfig : ISerializable
{
    private List<Store> stores = [];
    private WebStoreConfig? webStore;

    /// <summary>The app stores whose builds may lead to the web, as bits.</summary>
    [Flags]
    public enum WebStorePlatform { Google = 1, Amazon = 2, Samsung = 4, iOS = 8, WebGL = 16, Windows = 32, Steam = 64 }

    public IReadOnlyList<Store> Stores => stores;

    /// <summary>The shop's page on the web, if there is one.</summary>
    public WebStoreConfig? WebStore => webStore;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeList("stores", ref stores);
        s.Serialize("web_store", ref webStore);
    }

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

    public sealed class WebStoreConfig : ISerializable
    {
        private string url = "";
        private WebStorePlatform enabledPlatforms;
        private ImageRef? tabImage;

        public string Url { get => url; init => url = value; }
        public WebStorePlatform EnabledPlatforms { get => enabledPlatforms; init => enabledPlatforms = value; }
        public ImageRef? TabImage { get => tabImage; init => tabImage = value; }

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeOrEmpty("url", ref url);
            s.SerializeEnum("enabled_platforms", ref enabledPlatforms);
            s.Serialize("tab_image", ref tabImage);
        }
    }
}
