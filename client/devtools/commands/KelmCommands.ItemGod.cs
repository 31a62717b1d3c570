/// <remarks>Has the screens on which an item is sought give it at once.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("ITEM_GOD IGOD", "Adds the \"Cheat it to Me\" option to item get/craft/ship build/upgrade panels", "ITEM_GOD [FORCE|GIVE]")]
    public string ItemGod(IReadOnlyList<string> arguments)
    {
        var captain = Character.Get;
        // Null means off, and any mode that is on is ended first, whatever was typed. Going from
        // "force" to "give" therefore takes two calls.
        if (captain.itemGodMode is not null)
        {
            captain.itemGodMode = null;
            return "Exited itemGodMode God Mode...";
        }
        // Exactly one word names the mode; none, or two and more, give "default". Lower case makes
        // GIVE and give the same value. The word is not checked against the list in the usage.
        captain.itemGodMode = arguments is [var mode] ? mode.ToLowerInvariant() : "default";
        return $"Entered Item God Mode Level {captain.itemGodMode}";
    }

    [HostCommand("ITEM-GOD-QUANTITY IGODQ", "Sets the quantity to cheat when using IGOD", "IGODQ <quantity>")]
    public static string ItemGodQuantity(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0)
        {
            // Zero stands for "no quantity set". The mode is left as it is, since the two settings
            // are independent.
            Character.Get.itemGodQuantity = 0;
            return "Item God Quantity cleared";
        }
        if (ConsoleArguments.ToInt(arguments[0]) is not { } quantity)
            return ConsoleController.Refuse($"Argument {arguments[0]} couldn't be parsed as an int");
        Character.Get.itemGodQuantity = quantity;
        return $"Item God Quantity set to {quantity}";
    }
}
