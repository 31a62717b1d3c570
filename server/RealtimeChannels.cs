using System.Globalization;

namespace LocalServer;

/// <summary>The names of the channels, and who may listen to them.</summary>
internal static class RealtimeChannels
{
    public const string Realm = "halden_reach";
    public const string Game = "notices." + Realm;

    public static string NameOf(PlayerState player) => player.Kelmid.ToString(CultureInfo.InvariantCulture);

    public static string Player(PlayerState player) => $"player.{NameOf(player)}";

    public static string PlayerInRealm(PlayerState player) => $"{Player(player)}.{Realm}";

    /// <summary>The channel with all that two players have written to each other.</summary>
    public static string Conversation(long a, long b) => string.Create(CultureInfo.InvariantCulture, $"playerHist.{Math.Max(a, b)}.{Math.Min(a, b)}");

    public static bool MayHear(PlayerState player, string channel) =>
        channel == Game || channel == Player(player) || channel == PlayerInRealm(player)
        || channel.StartsWith("playerHist.", StringComparison.Ordinal) && channel.Split('.').Contains(NameOf(player))
        || Talks.Of(player).Any(chat => chat.Channel == channel);

    /// <summary>Whether a session is the player's. Its name is that of the player, with a dot and the device behind.</summary>
    public static bool IsSessionOf(string player, string session) => session.Split('.')[0] == player;
}
