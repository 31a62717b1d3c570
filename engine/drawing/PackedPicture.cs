namespace Engine;

/// <summary>A picture that has been read and waits until somebody shows it. Of a white one, as all icons are, only the coverage is kept.</summary>
internal sealed class PackedPicture
{
    private readonly int _width;
    private readonly int _height;
    private readonly byte[]? _coverage;
    private readonly AtlasPicture? _picture;

    /// <param name="pixels">Red, green, blue and alpha, a byte each, rows from the top down.</param>
    public PackedPicture(int width, int height, ReadOnlySpan<byte> pixels, int stride)
    {
        (_width, _height) = (width, height);
        _coverage = new byte[width * height];
        for (var i = 0; i < _coverage.Length; i++)
        {
            var pixel = pixels.Slice((i / width * stride + i % width) * 4, 4);
            _coverage[i] = pixel[3];
            if (pixel[3] == 0 || pixel is [255, 255, 255, _]) continue;
            _coverage = null;
            _picture = new(width, height, pixels, stride);
            return;
        }
    }

    public AtlasPicture Unpack() => _picture ?? AtlasPicture.Cover(_width, _height, _coverage);
}
