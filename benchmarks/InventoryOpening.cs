/// <summary>Opening the inventory with five thousand things in the hold.</summary>
public static class InventoryOpening
{
    private const int ItemCount = 5000;

    /// <summary>Milliseconds until its first rows are there.</summary>
    public static double Measure()
    {
        NewPlayer.Begin();
        // The remainders mix the items: id 40 has rarity 4, type 4 and a quantity of 0.
        Character.Get.items = [.. Enumerable.Range(1, ItemCount).Select(id => new Item
        {
            id = id, symbol = $"lantern_{id}", name = $"Lantern {id}", flavor = "Found in many a cargo hold.", rarity = id % 6, _type = (ItemType)(3 + id % 3), _quantity = id % 40,
        })];
        // The scene is loaded and stepped before the clock starts, so only entering the panel and
        // the frame after it are timed.
        Scenes.Load("ItemsInventoryPanel");
        Loop.Step(1 / 60.0);
        var panel = SceneTree.FindAll<ItemsInventoryPanel>().Single();
        var time = Timing.Milliseconds(() =>
        {
            panel.Entered = true;
            Loop.Step(1 / 60.0);
        });
        // The panel has to count all items, also each fortieth, whose quantity is 0.
        if (panel.Count != ItemCount) throw new InvalidOperationException("The inventory doesn't show everything");
        Loop.Reset();
        return time;
    }
}
