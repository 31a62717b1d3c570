namespace Engine;

/// <summary>The letters' places on a keyboard, by the numbers that keyboards have had from the start, on all systems.</summary>
internal static class KeyPlaces
{
    private static readonly (int First, string Letters)[] _rows = [(0x10, "QWERTYUIOP"), (0x1E, "ASDFGHJKL"), (0x2C, "ZXCVBNM")];

    /// <summary>The key at a place; null where no letter is on an American keyboard.</summary>
    public static Key? At(int place)
    {
        foreach (var (first, letters) in _rows)
            if (place >= first && place < first + letters.Length) return (Key)letters[place - first];
        return null;
    }
}
