public sealed partial class NavMap
{
    /// <summary>
    /// Inside NavMap the plain name System means this class and hides the namespace, which has to
    /// be written as global::System here.
    /// </summary>
    public sealed class System : ISerializable
    {
        public int id;
        /// <summary>
        /// The key by which FindSystem and a place's system field refer to this system.
        /// </summary>
        public string? symbol;
        /// <summary>Null while the player does not know the system.</summary>
        public string? displayName;
        public string? defaultPlace;
        public int x;
        public int y;
        public int star;
        public int decorator;
        public string? faction;
        public int scale;
        public bool active;

        /// <summary>
        /// Kept on the client only: Serialize doesn't touch it, so loading into this object leaves
        /// the override standing until OverrideFaction(null) lifts it.
        /// </summary>
        private string? _factionOverride;

        /// <summary>
        /// Views should read this rather than faction, or they would miss an override.
        /// </summary>
        public string? FactionToUse => _factionOverride ?? faction;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.Serialize("symbol", ref symbol);
            s.Serialize("display_name", ref displayName);
            s.Serialize("default_place", ref defaultPlace);
            s.Serialize("x", ref x);
            s.Serialize("y", ref y);
            s.Serialize("star", ref star);
            s.Serialize("decorator", ref decorator);
            s.Serialize("faction", ref faction);
            s.Serialize("scale", ref scale);
            s.Serialize("active", ref active);
        }

        /// <summary>Shows another faction in the place of the system's own, or its own again.</summary>
        public void OverrideFaction(string? factionSymbol) => _factionOverride = factionSymbol;
    }
}
