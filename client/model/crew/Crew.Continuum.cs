public partial class Crew
{
    /// <summary>Every slot for continuum equipment holds some.</summary>
    public bool IsFullEquipped => !relikit.Contains(0);

    public bool IsAnyRelikitAtSlot(int slot) => relikit[slot] > 0;
}
