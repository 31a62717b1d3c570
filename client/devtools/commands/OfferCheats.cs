using System.Globalization;
using Core.Service;
using Utility.Cheats;
using PlatformService = Core.Platform.SDK.PlatformService;

namespace Game.Offers;

/// <summary>Shows the stores as they are at another time.</summary>
public sealed class OfferCheats : CheatRegistrar
{
    private const string Description = """

        Sets the override time to use for commerce activity.
        If no time is specified, then there wil be no override.
        Valid time formats include ANY of the following:
        COMMERCE-TIME 02-24
        COMMERCE-TIME 2018-02-24
        COMMERCE-TIME 2018-02-24T13:58:00
        COMMERCE-TIME 13:58:00
        """;

    public override void RegisterCommands() => CommandDatabase.Register(["COMMERCE_TIME", "COMMERCE-TIME"], Description, "COMMERCE-TIME <time>", SetCommerceTime);

    private static string SetCommerceTime(IReadOnlyList<string> arguments)
    {
        DateTime? time = null;
        if (arguments.Count > 0)
        {
            if (!DateTime.TryParse(arguments[0], CultureInfo.InvariantCulture, out var read)) return ConsoleController.Refuse("Invalid Time");
            time = read;
        }
        BuilderExtensions.SetPlatformTimeOverride(time);
        // Who follows a store gets it anew.
        ServiceManager.ResolveIfExists<PlatformService>()?.TimeOverride = BuilderExtensions.PlatformTimeOverride;
        return time is null ? "Clearing Override Time" : $"Setting Override: {BuilderExtensions.PlatformTimeOverride}";
    }
}
