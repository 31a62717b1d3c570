/*
 * Checks how pictures get room on shared pages, how they lose it and how they are found by name.
 * Pictures are added on behalf of an owner, and freeing or removing that owner unloads them, which
 * shows in IsLoaded. The atlas is static and keeps its pages between tests, so page counts are
 * compared with one taken at the start. The packer that hands out the room is also tried alone, as
 * it needs nothing but sizes and coordinates.
 */
using System.IO.Compression;

namespace Tests;

public class AtlasTests : EngineTest
{
    private const int PageArea = AtlasPage.Size * AtlasPage.Size;

    [Fact]
    public void RoomIsTakenFreedByOwnerAndTakenAgain()
    {
        var pixels = new byte[500 * 500 * 4];
        // Letters and icons of earlier tests keep their pages.
        var before = Atlas.PageCount;
        // The division below rounds down, and its + 1 lifts the sum above half a page. If a page
        // were 2048 wide, 4194304 / 2 / 250000 would give 8, and 9 pictures cover 2250000 pixels.
        for (var round = 0; round < 4; round++)
        {
            var owner = new object();
            // More than half a page: without freeing, every round would need another one.
            var sprites = Enumerable.Range(0, PageArea / 2 / (500 * 500) + 1).Select(i => Atlas.Add(500, 500, pixels, $"p{i}", owner)).ToList();
            Assert.All(sprites, s => Assert.True(s.IsLoaded));
            Atlas.Free(owner);
            Assert.All(sprites, s => Assert.False(s.IsLoaded));
        }
        Assert.InRange(Atlas.PageCount, 1, before + 2);
    }

    [Fact]
    public void PicturesNeverOverlap()
    {
        // The fixed seed gives the same sequence on every run, so that a failure can be repeated.
        var random = new Random(7);
        var packer = new ShelfPacker(512);
        var taken = new List<(int X, int Y, int Width, int Height)>();
        for (var i = 0; i < 3000; i++)
        {
            // Two turns out of five give a random rectangle back, which opens gaps between those
            // that stay.
            if (taken.Count > 0 && random.Next(5) < 2)
            {
                var gone = taken[random.Next(taken.Count)];
                taken.Remove(gone);
                packer.Remove(gone.X, gone.Y, gone.Width);
                continue;
            }
            var (width, height) = (random.Next(4, 90), random.Next(4, 90));
            // A refusal is no failure here: the page may simply be full, and the turn is skipped.
            if (!packer.TryAdd(width, height, random.Next(2) == 0, out var x, out var y)) continue;
            Assert.True(x >= 0 && y >= 0 && x + width <= 512 && y + height <= 512);
            // Two rectangles overlap when each begins before the other ends, on both axes. The
            // comparisons are strict, so neighbours may touch: one from 0 with width 10 and one at
            // 10 are fine.
            Assert.DoesNotContain(taken, t => x < t.X + t.Width && t.X < x + width && y < t.Y + t.Height && t.Y < y + height);
            taken.Add((x, y, width, height));
        }
        // With everything given back, the full 512 by 512 fits only if the freed pieces have
        // become one space again.
        foreach (var (x, y, width, _) in taken) packer.Remove(x, y, width);
        Assert.True(packer.TryAdd(512, 512, true, out _, out _), "An empty page has room for all of it");
    }

    [Fact]
    public void LargePicturesTakeNoRoomOnThePagesAndEachHasANumberOfItsOwn()
    {
        var pixels = new byte[1920 * 1080 * 4];
        var pages = Atlas.PageCount;
        // Lives through all three rounds, and Add returns false for a number that it already
        // holds. Fifteen pictures thus need fifteen different numbers, even though earlier ones
        // have been freed.
        var seen = new HashSet<int>();
        for (var screen = 0; screen < 3; screen++)
        {
            var owner = new object();
            var rooms = Enumerable.Range(0, 5).Select(i => Atlas.Add(1920, 1080, pixels, $"room{i}", owner)).ToList();
            // With the number of one that has gone, an element would not see that it shows another.
            Assert.All(rooms, room => Assert.True(seen.Add(room.Page)));
            Atlas.Free(owner);
            Assert.All(rooms, room => Assert.False(room.IsLoaded));
        }
        Assert.Equal(pages, Atlas.PageCount);
    }

    [Fact]
    public void APictureLargerThanAPageIsShrunkAndKeepsItsSize()
    {
        var sprite = Atlas.Add(3000, 100, new byte[3000 * 100 * 4], "wide", this);
        Assert.Equal(new Vector2(3000, 100), sprite.Size);
        // The width of 3000 is halved to 1500 to fit, so the coordinates span 1500 pixels of the
        // page while Size still reports 3000.
        Assert.Equal(1500f / AtlasPage.Size, sprite.UvMax.X - sprite.UvMin.X, 4);
    }

    [Fact]
    public void AMissingPictureIsSeenAndSaidOnce()
    {
        // Get answers an unknown name with one shared sprite, which can be drawn like others,
        // whereas Find answers null.
        Assert.Same(Sprites.Missing, Sprites.Get("no such picture"));
        Assert.Same(Sprites.Missing, Sprites.Get("no such picture"));
        Assert.Single(Logged);
        Assert.True(Sprites.Missing.IsLoaded);
    }

    [Fact]
    public void PictureFilesAreReadAndLeaveWithTheirOwner()
    {
        var path = Path.GetTempFileName();
        try
        {
            new Picture(2, 1, [255, 0, 0, 255, 0, 0, 255, 128]).Save(path);
            var file = File.ReadAllBytes(path);
            // The second pixel is full blue at alpha 128, so multiplying colour by alpha on the
            // way out or in would change the bytes.
            Assert.Equal([255, 0, 0, 255, 0, 0, 255, 128], Picture.Decode(file).Pixels);
            var sprite = Sprites.Add("two", file, this);
            Assert.Same(sprite, Sprites.Get("two"));
            Sprites.Remove(this);
            Assert.Null(Sprites.Find("two"));
            Assert.False(sprite.IsLoaded);
        }
        finally { File.Delete(path); }
        Assert.Throws<InvalidDataException>(() => Picture.Decode("no picture"u8));
        // The PNG signature is right but just two bytes follow, so a file that breaks off must
        // raise the same exception as foreign data.
        Assert.Throws<InvalidDataException>(() => Picture.Decode([0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10, 0, 0]));
    }

    [Fact]
    public void ABundlesPicturesLeaveWithIt()
    {
        var page = Path.GetTempFileName();
        // Red holds the column and green the row: pixel 10 gets 10 % 8 = 2 and 10 / 8 = 1.
        new Picture(8, 4, [.. Enumerable.Range(0, 32).SelectMany(i => new byte[] { (byte)(i % 8), (byte)(i / 8), 0, 255 })]).Save(page);
        var stream = new MemoryStream();
        // A ZIP archive writes its directory when it is disposed, so this block has to end before
        // the stream's bytes are used.
        using (var archive = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true))
        {
            archive.CreateEntryFromFile(page, "icons_0.png");
            using var index = archive.CreateEntry("icons" + SpriteAtlasIndex.FileType).Open();
            index.Write(new SpriteAtlasIndex(["icons_0"], [new("a", 0, 4, 0, 4, 4), new("b", 0, 2, 0, 2, 2)]).ToJson());
        }
        File.Delete(page);

        var bundle = new Bundle(stream.ToArray());
        var sheet = Assert.IsType<SpriteSheet>(bundle.Load("icons"));
        Assert.Equal(new Vector2(4, 4), sheet.Find("a")!.Size);
        var picture = sheet.Find("b")!;
        Assert.Null(sheet.Find("c"));
        var whole = Assert.IsType<Sprite>(bundle.Load("icons_0"));
        Assert.Same(whole, bundle.Load("icons_0"));
        Assert.Null(bundle.Load("nothing"));
        Assert.Same(whole, Sprites.Find("icons_0"));
        // Made from the same bytes, this bundle loads a sprite of its own, but the shared lookup
        // by name keeps answering with the first bundle's.
        using var other = new Bundle(stream.ToArray());
        Assert.NotSame(whole, other.Load("icons_0"));
        Assert.Same(whole, Sprites.Find("icons_0"));

        // The references held here outlive the bundle, which shows that both the piece from the
        // sheet and the whole page are unloaded.
        bundle.Dispose();
        Assert.False(picture.IsLoaded);
        Assert.False(whole.IsLoaded);
    }
}
