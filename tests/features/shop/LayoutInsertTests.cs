/*
 * Checks in which cells a LayoutInsert puts store tiles and which tiles of an event's layout it
 * shows. Load builds the insert from markup and Grid makes the data of one tile. Each test then
 * calls DisplayLayout and reads the result back from Tiles.
 */
using CorvaneEngine;

namespace Tests.Features.Commerce;

/// <summary>How the tiles of a store find their places.</summary>
public sealed class LayoutInsertTests : PanelTest
{
    private LayoutInsert Load(string templates) => Load<LayoutInsert>($"""
        <LayoutInsert gridSize="100 50" gutterSize="10" allowedPrefabs="{templates}">
          <ScrollView name="scrollRect" horizontal="true" vertical="false"><Object name="layoutContainer" rect="left 0 0 10 100%"/></ScrollView>
        </LayoutInsert>
        """);

    private static StoreLayoutGrid Grid(string format, string? owner = null) =>
        new() { format = format, event_owner_symbol = owner, primary_content = new() { symbol = "thing" }, primary_click_action = new() { action = "purchase" } };

    [Theory]
    [InlineData("1x1 1x1 2x2 1x1", "0,0 0,1 1,0 3,0", 4)]
    [InlineData("2x1 1x1", "0,0 0,1", 1)]
    [InlineData("1x2 1x1", "0,0 1,0", 2)]
    [InlineData("1x1 9x9 1x1", "0,0 0,1", 1)]
    [InlineData("", "", 0)]
    public void SmallTilesShareAColumnAndLargeOnesHaveTheirOwn(string sizes, string cells, int columns)
    {
        // The 9x9 prefab isn't among the allowed ones, so in the fourth case that tile is left out
        // and takes no cell.
        var insert = Load("StoreTile_1x1, StoreTile_1x2, StoreTile_2x1, StoreTile_2x2");
        var shown = 0;
        insert.OnContent.Add(() => shown++);
        insert.DisplayLayout(new() { symbol = "main", grids = [.. sizes.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(size => Grid("StoreTile_" + size))] });
        // A step is 100 + 10 across and 50 + 10 down, and Y falls from row to row: a tile at (110,
        // 0) reads as "1,0", one at (0, -60) as "0,1".
        Assert.Equal(cells, string.Join(' ', insert.Tiles.Select(tile => tile.Rect.AnchoredPosition).Select(at => $"{at.X / 110:0},{-at.Y / 60:0}")));
        Assert.Equal(columns * 110, insert.ScrollRect.Content!.Width);
        Assert.Equal(1, shown);
    }

    [Theory]
    [InlineData("event", "gala", 1)]
    [InlineData("event", null, 0)]
    [InlineData("main", null, 3)]
    public void AnEventShowsOnlyWhatIsItsOwn(string layout, string? shownEvent, int tiles)
    {
        var insert = Load("StoreTile_1x1");
        // With no event named, an event layout shows nothing, not even the tile without an owner.
        insert.Set("event", null, null, shownEvent);
        insert.DisplayLayout(new() { symbol = layout, grids = [Grid("StoreTile_1x1", "gala"), Grid("StoreTile_1x1", "race"), Grid("StoreTile_1x1")] });
        Assert.Equal(tiles, insert.Tiles.Count);
    }
}
