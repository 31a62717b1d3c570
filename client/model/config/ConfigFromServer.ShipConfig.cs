public sealed partial class ConfigFromServer
{
    /// <summary>
    /// The values of ships are large numbers. Players see small ones: the steps of a table.
    /// </summary>
    public sealed class ShipConfig : ISerializable
    {
        /// <summary>The value at which each step begins.</summary>
        public int[] condensedToRaw = [];

        public void Serialize(IStreamSerializer s) => s.SerializeArray("condensed_to_raw", ref condensedToRaw);

        /// <summary>Bonuses can lift a step beyond the table. Its last value counts then.</summary>
        public int CondensedToRaw(int condensed) => condensedToRaw[Math.Min(condensed, condensedToRaw.Length - 1)];

        public int RawToCondensed(long raw)
        {
            var step = condensedToRaw.Length - 1;
            while (step > 0 && condensedToRaw[step] > raw) step--;
            return Math.Max(0, step);
        }
    }
}
