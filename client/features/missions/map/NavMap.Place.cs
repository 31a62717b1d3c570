public sealed partial class NavMap
{
    public sealed class Place : ISerializable
    {
        public int id;
        /// <summary>
        /// What FindPlace searches by; together with the system's symbol it makes up a Location.
        /// </summary>
        public string? symbol;
        public string? displayName;
        /// <summary>The symbol of the place's star system.</summary>
        public string? system;
        public ClientAsset? clientAsset;
        public bool visited;

        public string? MapFile => clientAsset?.mapFile;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.Serialize("symbol", ref symbol);
            s.Serialize("display_name", ref displayName);
            s.Serialize("system", ref system);
            s.Serialize("client_asset", ref clientAsset);
            s.Serialize("visited", ref visited);
        }

        /// <summary>
        /// Searches the current character's map by symbol. Gives null when there is no map, when
        /// the place names no system, or when the map lacks it.
        /// </summary>
        public System? FindSystem() => Character.Get.navMap?.FindSystem(system);

        /// <summary>Tells which map shows the place.</summary>
        public sealed class ClientAsset : ISerializable
        {
            public string? system;
            public string? place;
            public string? mapFile;
            public string? mapImage;

            /// <summary>
            /// Only the two symbols are exchanged; both paths are rebuilt from them on each call.
            /// System "sol" and place "dock" give map_sol_dock and map/sol/dock, so the assets must
            /// be named after the symbols.
            /// </summary>
            public void Serialize(IStreamSerializer s)
            {
                s.Serialize("system", ref system);
                s.Serialize("place", ref place);
                mapFile = $"map_{system}_{place}";
                mapImage = $"map/{system}/{place}";
            }
        }
    }
}
