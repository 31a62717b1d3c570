/*
 * Keeps a running account for each currency by comparing a player's balances with those of the
 * previous call to Note. It sees only the net change between two calls, so it has to be called
 * often, and with times that don't go back, for the sums and pauses to mean anything. The tests
 * judge from Accounts whether money is piling up unspent.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>What a captain has earned and spent of each currency that doesn't come back by itself.</summary>
internal sealed class Purse
{
    private readonly Dictionary<string, long> _balances = [];

    public Dictionary<string, Account> Accounts { get; } = [];

    /// <summary>Compares with what he had before.</summary>
    public void Note(PlayerState player, DateTimeOffset at)
    {
        foreach (var (currency, balance) in Read(player))
        {
            // An unknown currency counts from 0, so what he has at first is earned. Balances of
            // 100, 70 and 90 give 120 earned and 30 spent.
            var change = balance - _balances.GetValueOrDefault(currency);
            _balances[currency] = balance;
            if (!Accounts.TryGetValue(currency, out var account))
            {
                // No account is opened at zero, so the age runs from when he first has some of it.
                if (balance == 0) continue;
                Accounts[currency] = account = new() { Since = at, LastSpent = at };
            }
            account.Balance = balance;
            account.Age = at - account.Since;
            account.Most = Math.Max(account.Most, balance);
            if (change > 0) account.Earned += change;
            if (change >= 0) continue;
            account.Spent -= change;
            // The first rest is measured from the opening of the account. A rest that is still
            // going on is not counted until something is spent.
            if (at - account.LastSpent > account.LongestRest) account.LongestRest = at - account.LastSpent;
            account.LastSpent = at;
        }
    }

    public override string ToString() => string.Join("\n", Accounts.Select(account => $"{account.Key}: {account.Value}"));

    private static IEnumerable<(string Currency, long Balance)> Read(PlayerState player)
    {
        foreach (var key in new[] { "money", "premium_earnable", "premium_purchasable", "honor" }) yield return (key, player.Account.Long(key));
        yield return ("coins", player["zarod_root"]["items"].WithId(5121).Int("quantity", 0));
        yield return ("tokens", player["seasonal_event_shop_root"].Int("conquest_tokens_balance", 0));
    }

    /// <summary>
    /// After each Note, Balance equals Earned less Spent.
    /// </summary>
    public sealed class Account
    {
        public long Balance { get; set; }
        public long Most { get; set; }
        public long Earned { get; set; }
        public long Spent { get; set; }
        public DateTimeOffset Since { get; init; }
        public TimeSpan Age { get; set; }
        public DateTimeOffset LastSpent { get; set; }
        public TimeSpan LongestRest { get; set; }

        public override string ToString() => $"{Earned} earned, {Spent} spent, {Balance} left, {Most} at most, {LongestRest.TotalDays:0.0} days between two purchases";
    }
}
