/*
 * Saves pictures of several sizes to a temporary file and decodes them again, expecting the same
 * size and the same bytes, four for each pixel.
 */
namespace Tests;

public sealed class PictureTests
{
    /// <summary>Rows whose length fits no register, and pixels that nothing foretells.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(67, 5)]
    [InlineData(640, 33)]
    public void WhatIsSavedIsReadAgain(int width, int height)
    {
        var picture = new Picture(width, height, new byte[width * height * 4]);
        // The width is the seed, so the noise is the same in every run on one runtime.
        new Random(width).NextBytes(picture.Pixels);
        var path = Path.GetTempFileName();
        try
        {
            picture.Save(path);
            var read = Picture.Decode(File.ReadAllBytes(path));
            Assert.Equal((width, height), (read.Width, read.Height));
            Assert.Equal(picture.Pixels, read.Pixels);
        }
        finally { File.Delete(path); }
    }
}
