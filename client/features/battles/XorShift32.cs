namespace ShipBattle;

/// <summary>The chances of a ship's shots. The server draws the same ones from the same seed.</summary>
public struct XorShift32(int seed)
{
    private uint _seed = seed == 0 ? 1 : (uint)seed;

    public uint Generate()
    {
        _seed ^= _seed << 13;
        _seed ^= _seed >> 17;
        _seed ^= _seed << 5;
        return _seed;
    }

    public uint GenerateUpTo(uint max) => max == 0 ? Generate() : Generate() % max;
}
