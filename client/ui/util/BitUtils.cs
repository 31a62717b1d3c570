using System.Numerics;

public static class BitUtils
{
    /// <summary>How many bits are set.</summary>
    public static int BitCount(uint value) => BitOperations.PopCount(value);
}
