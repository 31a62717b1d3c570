namespace LocalServer;

/// <summary>The player's hold.</summary>
internal static class Inventory
{
    private static readonly TimeSpan _overflow = TimeSpan.FromDays(2);

    public static bool Has(Call call, int archetypeId, int count) => Find(call, archetypeId)?.Quantity >= count;

    /// <summary>Takes items, or refuses when there are fewer.</summary>
    public static void Take(Call call, int archetypeId, int count)
    {
        var stack = Find(call, archetypeId);
        if (stack is null || stack.Quantity < count)
            throw new GameError(400, "You don't have enough of it");
        if (stack.Quantity > count)
            stack.Quantity -= count;
        else
        {
            stack.Remove();
            MoveIn(call);
        }
    }

    /// <summary>Adds the first of a kind. What finds no room stays for a while.</summary>
    public static void Add(Call call, ItemRecord item)
    {
        if (item.TakesRoom && !HasRoom(call))
        {
            item.Leaves = call.Now + _overflow;
            Mail.Remind(call, new(MailReason.System, "The hold is full",
                "The last things stand in the corridor, and everybody falls over them. In two days they go.\n\nSell something or use it up, and they fit in.") { Sender = Mail.Ilka, LeadsTo = "goto ItemsInventoryPanel", Hours = _overflow.TotalHours });
        }
        call.Add(call.Character[ItemRecord.List]!.AsArray(), item);
    }

    /// <summary>What found no room is gone after a while.</summary>
    public static void RemoveExpired(Call call)
    {
        foreach (var item in call.Items.Where(item => item.Leaves <= call.Now).ToList())
            item.Remove();
    }

    /// <summary>Those that wait move in as far as there is room.</summary>
    private static void MoveIn(Call call)
    {
        foreach (var item in call.Items.Where(item => item.TakesRoom && item.Leaves > call.Now).ToList())
        {
            if (!HasRoom(call))
                return;
            item.Leaves = null;
        }
    }

    private static bool HasRoom(Call call) => call.Items.Count(owned => owned.Leaves is null && owned.TakesRoom) < call.Character.Int("item_limit");

    public static ItemRecord? Find(Call call, int archetypeId) => call.Items.FirstOrDefault(item => item.ArchetypeId == archetypeId);

    /// <summary>An item that a request names by its own id.</summary>
    public static ItemRecord Item(Call call, int id) => call.Items.FirstOrDefault(item => item.Id == id) ?? throw new GameError(400, "You don't have this item");
}
