using Game.ShipCollection;

namespace Tests.Features.Ships;

/// <summary>The harbour with all ships: choosing one, building and improving her, and taking command.</summary>
public sealed class ShipCollectionTests : GameTest
{
    [Fact]
    public void Debug()
    {
        var panel = Open<ShipDetailsPanel>();
        var cell = panel.Object.GetAllInChildren<ShipDetailsItem>()[0];
        var icon = cell.Object.GetAllInChildren<WebSprite>()[0];
        Assert.Fail($"{icon.ImageRef?.file} {icon.Color} {icon.Sprite} {icon.Rect.WorldRect} {icon.Object.IsActive}");
    }
}
