/// <remarks>The starbase of the player's fleet.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("STARBASE", "Open Starbase Panel.", "STARBASE")]
    public string Starbase(IReadOnlyList<string> arguments)
    {
        UIMgr.Instance.GotoPanel<StarbaseMainPanel>();
        return "Done";
    }

    /// <summary>
    /// The items come from the starbase the client holds, so without one there is nothing to list
    /// and the command is refused. One message goes out for each fleet item, all with the same
    /// quantity.
    /// </summary>
    [HostCommand("sbitems", "Gives items needed for upgrading starbase", "sbitems <quantity>")]
    public string GiveStarbaseItems(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return ConsoleController.Refuse("Please enter a quantity");
        if (arguments.Count > 1) return ConsoleController.Refuse("Takes only one argument [quantity], did you mean give or gc?");
        if (Character.Get.Starbase is not { } starbase) return WithoutStarbase();
        var quantity = arguments.ReadInt(0, 0);
        AskAll(starbase.fleetItems.Select(item => AdminMessages.GiveItem(item.symbol, quantity, useMail: false, autoClaim: false)));
        return $"Giving {quantity} of {string.Concat(starbase.fleetItems.Select(item => item.symbol + " "))}...";
    }

    [HostCommand("REMOVE_STARBASE_ITEMS", "Removes all items from account associated with starbase", "REMOVE_SB_ITEMS")]
    public string RemoveStarbaseItems(IReadOnlyList<string> arguments)
    {
        if (arguments.Count > 0) return ConsoleController.Refuse("Doesn't take any parameters, did you mean to give items?");
        if (Character.Get.Starbase is not { } starbase) return WithoutStarbase();
        // Made into a list because it is used twice: the reply then names the same items that the
        // messages were made from, without counting the inventory again. Items that the player has
        // none of are left out.
        List<Item> held = [.. starbase.fleetItems.Where(item => StarbaseMainPanel.FleetItemInventoryCount(item.id) > 0)];
        // Asks for the whole held count of an item to be removed.
        AskAll(held.Select(item => AdminMessages.RemoveItem((int)item.id, StarbaseMainPanel.FleetItemInventoryCount(item.id))));
        return $"Removing {string.Concat(held.Select(item => item.symbol + "\n"))} from account...";
    }

    /// <summary>
    /// Needs no starbase on the client, and the message names no room.
    /// </summary>
    [HostCommand("COMPLETEROOM CMPLRM", "Completes any starbase room that is currently building", "complete_room")]
    public string CompleteStarbaseRoom(IReadOnlyList<string> arguments)
    {
        if (arguments.Count > 0) return ConsoleController.Refuse("Takes no arguments, please try again");
        Ask(AdminMessages.CompleteStarbaseRoom());
        return "Upgrading Starbase room... Please re-enter starbase upon completion";
    }

    [HostCommand("DONATETOROOM DTR", "Force donate an item amount to a room", "DONATETOROOM <quantity> <ItemIndex> <room_symbol>")]
    public string DonateAmountTo(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 3)
            return ConsoleController.Refuse("Takes 3 arguments: quantity, item index, room_symbol \n or 4(+) arguments, quantity, number of rooms to donate to, item_indices, room_symbol");
        // The short form: "5 2 bridge" donates 5 of item 2 to the room "bridge". Quantity and item
        // are passed on as typed, without being read as numbers.
        var (quantity, items, room) = (arguments[0], new[] { arguments[1] }, arguments[2]);
        if (arguments.Count > 3)
        {
            // In the long form the second argument counts the items: "5 2 1 3 bridge" takes items
            // 1 and 3, and finds the room at index 2 + 2 = 4. A negative count becomes 0, which
            // leaves no items and sends nothing.
            var count = Math.Max(0, arguments.RequireInt(1));
            (items, room) = ([.. arguments.Skip(2).Take(count)], arguments[count + 2]);
        }
        // One message for each item, with the full quantity in each: the amount isn't divided
        // among them.
        AskAll(items.Select(item => AdminMessages.DonateToRoom(quantity, item, room)));
        return string.Concat(items.Select(item => $"Donating {quantity} {item} to {room}"));
    }

    [HostCommand("SETSBROOMLEVEL ROOMLVL", "Sets the level of a starbase room", "SETSBROOMLEVEL <room-symbol> <level (-1 for max)>")]
    public string SetStarbaseRoomLevel(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 2) return ConsoleController.Refuse("Takes 2 arguments: room_symbol, level");
        var (room, level) = (arguments[0], arguments[1]);
        // The level goes out as typed, "-1" included; only the reply below turns that into "max".
        Ask(AdminMessages.SetStarbaseRoomLevel(room, level));
        return $"Settings the level of room {room} to {(level == "-1" ? "max" : level)}";
    }

    [HostCommand("RESET_STARBASE", "Clears starbase", "RESET_STARBASE")]
    public string ResetStarbaseRooms(IReadOnlyList<string> arguments)
    {
        if (arguments.Count > 0) return ConsoleController.Refuse("Takes no parameteres");
        // The fleet is taken from the account, so this works without a starbase on the client.
        Ask(AdminMessages.ClearStarbase(Account.Instance.GetFleetId));
        return "Resetting Starbase...";
    }

    /// <summary>
    /// The shared refusal of the commands that read the starbase's item list, which is null until
    /// the character data holds a starbase.
    /// </summary>
    private static string WithoutStarbase() => ConsoleController.Refuse("You are in no fleet, or haven't been to its starbase yet");
}
