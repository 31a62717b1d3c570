/// <remarks>The VIP level.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("VIP", "Adjusts vip points or level", "VIP i[nfo] | p[oints] <points> | l[evel] <level>")]
    public string VipCommand(IReadOnlyList<string> arguments)
    {
        // Without arguments the help is printed, and the command still goes on as "info", so the
        // level is returned too.
        if (arguments.Count == 0) ConsoleLog.Print(Help(["VIP"]));
        var word = arguments.FirstOrDefault("info");
        // The typed word may be any beginning of the full one, in lower case: "p", "po" and
        // "points" all match "points".
        if ("info".StartsWith(word, StringComparison.Ordinal)) return $"Vip Level {Account.Instance.vipLevel} ({Account.Instance.vipPoints} points)";
        if ("points".StartsWith(word, StringComparison.Ordinal))
        {
            // The word itself counts as an argument, so the number stands at index 1.
            if (arguments.Count < 2) return ConsoleController.Refuse("points required");
            Ask(AdminMessages.AddVipPoints(arguments.RequireInt(1)));
            return "adding vip points to character...";
        }
        if (!"level".StartsWith(word, StringComparison.Ordinal)) return Help(["VIP"]);
        if (arguments.Count < 2) return ConsoleController.Refuse("level required");
        Ask(AdminMessages.SetVipLevel(arguments.RequireInt(1)));
        return "setting vip level...";
    }
}
