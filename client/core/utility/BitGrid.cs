namespace Core.Utility;

/// <summary>A grid of cells that are on or off. North is towards smaller y.</summary>
public sealed class BitGrid
{
    private const int sPackSize = 32;

    private int[] bits = [];
    private int xSize;
    private int ySize;

    public BitGrid(int size) : this(size, size) { }
    public BitGrid(int xSize, int ySize) => Init(xSize, ySize);

    /// <summary>The number of cells that there is room for, which can be more than the grid has.</summary>
    public int Length => bits.Length * sPackSize;

    public void Init(int xSize, int ySize)
    {
        (this.xSize, this.ySize) = (xSize, ySize);
        bits = new int[(xSize * ySize + sPackSize - 1) / sPackSize];
    }

    public void Clear() => Array.Clear(bits);

    public bool GetBit(int x, int y) => GetBit(x + y * xSize);
    public bool GetBit(int index) => (bits[index / sPackSize] >> index % sPackSize & 1) != 0;

    public void SetBit(int x, int y, bool value) => SetBit(x + y * xSize, value);

    public void SetBit(int index, bool value)
    {
        var bit = 1 << index % sPackSize;
        if (value) bits[index / sPackSize] |= bit;
        else bits[index / sPackSize] &= ~bit;
    }

    /// <summary>Whether the cell at an offset has the value. A cell outside the grid never has.</summary>
    public bool GetSafe(int x, int y, int offsetX, int offsetY, bool val)
    {
        (x, y) = (x + offsetX, y + offsetY);
        return x >= 0 && x < xSize && y >= 0 && y < ySize ? GetBit(x, y) : !val;
    }

    public void GetNeightbors(int x, int y, Neighbors neighbors, bool val)
    {
        for (var i = 0; i < Neighbors.dirTable.Length; i++)
        {
            var (offsetX, offsetY) = Neighbors.dirTable[i];
            neighbors[i] = GetSafe(x, y, offsetX, offsetY, val);
        }
    }

    /// <summary>The eight cells around a cell.</summary>
    public sealed class Neighbors
    {
        internal static readonly (int X, int Y)[] dirTable = [(-1, -1), (0, -1), (1, -1), (1, 0), (-1, 0), (-1, 1), (0, 1), (1, 1)];

        private int values;

        public bool northWest { get => this[0]; set => this[0] = value; }
        public bool north { get => this[1]; set => this[1] = value; }
        public bool northEast { get => this[2]; set => this[2] = value; }
        public bool east { get => this[3]; set => this[3] = value; }
        public bool west { get => this[4]; set => this[4] = value; }
        public bool southWest { get => this[5]; set => this[5] = value; }
        public bool south { get => this[6]; set => this[6] = value; }
        public bool southEast { get => this[7]; set => this[7] = value; }

        internal bool this[int index]
        {
            get => (values >> index & 1) != 0;
            set => values = value ? values | 1 << index : values & ~(1 << index);
        }

        /// <summary>The direction of a random neighbour with the value; (0, 0) when there is none.</summary>
        public (int X, int Y) GetRandom(bool val)
        {
            var start = Chance.Range(0, dirTable.Length);
            for (var i = 0; i < dirTable.Length; i++)
            {
                var index = (start + i) % dirTable.Length;
                if (this[index] == val) return dirTable[index];
            }
            return (0, 0);
        }
    }
}
