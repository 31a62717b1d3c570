/*
 * Registers the FLEETBOSS console command and carries out its sub-commands. FleetBossOps chooses
 * one by its name and the number of arguments; many go through WithTier or WithRunning, which find
 * a battle in FleetBossBattlesRoot and refuse if it isn't in a fitting state. Answer then sends
 * the request and returns a line at once, and the reply reaches a callback such as ComboSuccess or
 * PrintEffects. The text that a sub-command returns therefore tells what was asked for, not that
 * it has worked.
 */
using System.Globalization;
using Core.Serialization.SmallerJSON;
using Game.FleetBossBattles.UI.Announcements;
using ShipBattle.Stats;
using Utility.Cheats;

namespace Game.FleetBossBattles;

/// <summary>Brings a battle against a boss to the moment that one wants to see.</summary>
public sealed partial class FleetBossBattlesCheats : CheatRegistrar
{
    private const string Name = "FLEETBOSS";
    private const string Usage = $"{Name} [ATTACKDEMO <count ships>-optional <opponent symbol>-optional] | [ATTACKREWARD <symbol>] | [REWARD <symbol> <description>] | [SETHP <symbol> <value>] | [SETTIME <symbol> <value>] | [UNLOCKALL] | [UNLOCK <symbol>] | GROUPS";

    public override void RegisterCommands() => CommandDatabase.Register([Name], "Perform fleet boss operations", Usage, FleetBossOps);

    /// <summary>
    /// Name and count must both match, so a known name with an argument too many is refused like an
    /// unknown one. The count also guarantees the indexes used in each arm. With two arguments,
    /// "attackdemo 6" means six background ships against the default opponent, while a text that
    /// isn't a number is taken as the opponent, with DemoShips ships. Combo nodes are typed from 1
    /// and sent from 0, so node 3 goes out as 2.
    /// </summary>
    private string FleetBossOps(IReadOnlyList<string> arguments) => (arguments.ElementAtOrDefault(0)?.ToLowerInvariant(), arguments.Count) switch
    {
        ("attackdemo", 1) => StartAttackDemo(DemoShips, null),
        ("groups", 1) => GroupsInfo(),
        ("unlockall", 1) => Answer("Unlocking all battles...", AdminMessages.FleetBossBattlesUnlockAll()),
        ("reset", 1) => Reset(),
        ("battles", 1) => FBBListBattles(),

        ("unlock", 2) => Answer($"Unlocking {arguments[1]} battle...", AdminMessages.FleetBossBattlesUnlock(arguments[1])),
        ("comboeffects", 2) => WithTier(arguments, (id, _) => Answer("Getting effects description...", AdminMessages.FleetBossBattlesComboEffectsDescription(id), PrintEffects)),
        ("start", 2) => StartBattle(arguments[1].ToInt(0)),
        ("attackdemo", 2) => ConsoleArguments.ToInt(arguments[1]) is { } ships ? StartAttackDemo(ships, null) : StartAttackDemo(DemoShips, arguments[1]),
        ("combounlockall", 2) => WithTier(arguments, (id, difficulty) =>
            Answer($"Unlocking all combo nodes on {difficulty} difficulty ...", AdminMessages.FleetBossBattlesComboUnlockAll(id), ComboSuccess)),
        ("attackreward", 2) => Answer("giving reward...", AdminMessages.FleetBossBattlesGiveAttackReward(arguments[1]), OnFleetBossAttackRewardGiven),
        ("announcement", 2) => ShowAnnouncement(arguments[1]),

        ("combonodecrew", 3) => WithTier(arguments, (id, difficulty) =>
            Answer($"Searching for crew for node {arguments[2]} on {difficulty} difficulty ...", AdminMessages.FleetBossBattlesComboNodeCrew(id, arguments[2].ToInt(0) - 1), ComboSuccess)),
        ("combonodereveal", 3) => WithTier(arguments, (id, difficulty) =>
            Answer($"Revealing node {arguments[2]} on {difficulty} difficulty ...", AdminMessages.FleetBossBattlesComboNodeReveal(id, arguments[2].ToInt(0) - 1), ComboSuccess)),
        ("sethp", 3) => WithRunning(arguments[1], battle => SetFleetBossHealth(battle, arguments[2])),
        ("reward", 3) => GiveFleetBossReward(arguments[1], arguments[2]),
        ("settime", 3) => WithRunning(arguments[1], battle => SetFleetBossTime(battle, arguments[2].ToLowerInvariant())),
        ("attackdemo", 3) => StartAttackDemo(arguments[1].ToInt(0), arguments[2]),
        ("set_attack_count", 3) => WithRunning(arguments[1], battle => SetAttackCount(battle, arguments[2])),

        ("changeeffectf", 5) => ChangeEffect("fleet", arguments),
        ("changeeffectp", 5) => ChangeEffect("personal", arguments),

        _ => ConsoleController.Refuse($"Unrecognized fleet boss command: \n\n{Help([Name])}"),
    };

    /// <summary>Sends a request; the answer comes at once, and the outcome when the server has replied.</summary>
    private static string Answer(string said, NetMsg.Builder request, NetMsg.CallbackDelegate? then = null)
    {
        Ask(request, then);
        return said;
    }

    /// <param name="use">Gets the number of the battle, and the name of its difficulty.</param>
    private static string WithTier(IReadOnlyList<string> arguments, Func<int, string, string> use)
    {
        var tier = arguments[1].ToInt(0);
        // The first battle of the tier decides. It has to be active because the id that is passed
        // on belongs to the running battle and is -1 when there is none. Difficulty can't be null
        // in a battle that was found, since a missing one doesn't equal any tier.
        return FleetBossBattlesRoot.Get().Battles.FirstOrDefault(battle => battle.Difficulty?.Tier == tier) is not { } found
            ? ConsoleController.Refuse($"no battle with difficulty tier {tier}. Input integer in range 0..5")
            : found.IsActive ? use(found.Status.Id, found.Difficulty!.Name!) : ConsoleController.Refuse($"battle with difficulty tier {tier} is not active");
    }

    /// <summary>
    /// Stricter than WithTier: CanAttack holds in the state InProgress alone, so a battle whose
    /// time is up and that waits for completion is refused.
    /// </summary>
    private static string WithRunning(string symbol, Func<FleetBossBattle, string> use) =>
        FleetBossBattlesRoot.Get().GetBattle(symbol) is not { } battle ? ConsoleController.Refuse($"Wrong battle symbol - {symbol}")
        : battle.CanAttack ? use(battle) : ConsoleController.Refuse($"No active battle for symbol {symbol} found");

    private static string SetFleetBossHealth(FleetBossBattle battle, string value)
    {
        // The value is a share if its first percent sign is also its last character. "5%%" is no
        // share, and then fails as a whole number.
        var isShare = value.IndexOf('%') is >= 0 and var sign && sign == value.Length - 1;
        // A share may have decimals, such as "12.5%", but plain health must be a whole number.
        var isNumber = decimal.TryParse(isShare ? value[..^1] : value, isShare ? NumberStyles.Float : NumberStyles.Integer, CultureInfo.InvariantCulture, out var number);
        // What is out of bounds may be too much to calculate with.
        if (!isNumber || number < 0 || number > (isShare ? 100 : battle.MaxHp)) return Wrong();
        // The cast cuts off decimals: 50% of 3001 is 1500.5 and becomes 1500. A share that comes
        // to less than 1, such as 0.5% of 150 = 0.75, becomes 0 and is refused below, as is a
        // plain 0.
        var left = (long)(isShare ? number * battle.MaxHp / 100 : number);
        return left < 1 ? Wrong() : Answer($"Setting {battle.Symbol} boss health to {left}", AdminMessages.FleetBossBattlesSetBossHealth(battle.Status.Id, left));

        string Wrong() => ConsoleController.Refuse($"Wrong health value: {value}");
    }

    /// <param name="value">Such as "1d2h30m"; what has no unit doesn't count.</param>
    private static string SetFleetBossTime(FleetBossBattle battle, string value)
    {
        // start marks where the digits of the next unit begin. For "1d2h30m" the steps add 86400,
        // 7200 and 1800, which makes 95400 seconds. The caller has put the value in lower case, so
        // "1D" works too.
        var (seconds, start) = (0, 0);
        for (var i = 0; i < value.Length; i++)
        {
            var unit = value[i] switch { 'd' => 86400, 'h' => 3600, 'm' => 60, 's' => 1, _ => 0 };
            if (unit == 0) continue;
            // The text between two units must be a whole number: a unit without digits throws a
            // FormatException. A sum or product beyond the range of int throws an
            // OverflowException instead of wrapping round to a wrong time.
            seconds = checked(seconds + int.Parse(value[start..i], CultureInfo.InvariantCulture) * unit);
            start = i + 1;
        }
        // Just the total is checked: "1h-30m" gives 3600 - 1800 = 1800 and passes, while "-1h" is
        // refused. A total of 0 is sent.
        return seconds < 0 ? ConsoleController.Refuse($"Wrong value {value}. Must be positive")
            : Answer($"Setting {battle.Symbol} boss timer to {seconds} seconds", AdminMessages.FleetBossBattlesSetBossTimer(battle.Status.Id, seconds));
    }

    /// <summary>
    /// A text that can't be read gives null, which fails the pattern just as 0 and negative counts
    /// do.
    /// </summary>
    private static string SetAttackCount(FleetBossBattle battle, string value) => ConsoleArguments.ToInt(value) is > 0 and var count
        ? Answer("Sending request...", AdminMessages.FleetBossBattlesSetAttackAttemptsCount(battle.Status.Id, count), reply => ConsoleLog.Print(reply.RequestText))
        : ConsoleController.Refuse($"Wrong count value: {value}");

    /// <param name="description">Such as "damage:2", "destruction:0" or "impact:250000,40%".</param>
    private static string GiveFleetBossReward(string symbol, string description)
    {
        // The symbol isn't looked up here, unlike in WithRunning; it goes to the server as typed.
        var colon = description.IndexOf(':');
        var (kind, rest) = colon < 0 ? (description, description) : (description[..colon], description[(colon + 1)..]);
        switch (kind)
        {
            case "damage":
                return Answer($"Giving {symbol} boss battle damage {Number(rest)} reward ", AdminMessages.FleetBossBattlesGiveDamageReward(symbol, Number(rest)));
            case "destruction":
                return Answer($"Giving {symbol} boss battle destruction {Number(rest)} reward ", AdminMessages.FleetBossBattlesGiveDestructionReward(symbol, Number(rest)));
            case "impact":
                // Either part may be left out and is then sent as null. "250000,40%" gives damage
                // 250000 and percent 40, in whichever order they stand, as the percent sign tells
                // them apart.
                int? damage = null, percent = null;
                foreach (var part in rest.Split(','))
                    if (part.Contains('%')) percent = Number(part[..^1]);
                    else damage = Number(part);
                var said = $"Giving {symbol} boss battle reward: {(damage is null ? "" : $"damage {damage} ")}{(percent is null ? "" : $"destruction {percent}%")}";
                return Answer(said, AdminMessages.FleetBossBattlesGiveReward(symbol, damage, percent)!);
            default:
                return ConsoleController.Refuse($"Unknown reward type - ${kind}");
        }

        static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// The tier at index 1 is read by WithTier; indexes 2 to 4 exist because the switch asks for
    /// exactly five arguments.
    /// </summary>
    private static string ChangeEffect(string domain, IReadOnlyList<string> arguments) => WithTier(arguments, (id, _) => Answer("Changing combo effect",
        AdminMessages.FleetBossBattlesChangeComboEffect(id, domain, arguments[2].ToInt(0), arguments[3].ToFloat(0), arguments[4].ToInt(0))));

    /// <summary>
    /// Takes the description id, which "battles" lists as desc_id, and not the symbol that "sethp"
    /// and "settime" use.
    /// </summary>
    private static string StartBattle(int descriptionId)
    {
        FleetBossBattlesMessages.Start(descriptionId).OnSuccess(_ => ConsoleLog.Print("Success"))
            .OnError(reply => ConsoleLog.Print($"Error: {reply.RequestText}", ConsoleLineKind.Trouble)).Send();
        return "Request to start battle sent";
    }

    /// <summary>
    /// Expects the symbol of a group, as "groups" prints it, not that of a battle.
    /// </summary>
    private static string ShowAnnouncement(string groupSymbol)
    {
        FleetBossBattlesAnnouncementPanel.ShowComboActivation(groupSymbol, null);
        return "Showing combo activation";
    }

    private static string FBBListBattles() =>
        string.Concat(FleetBossBattlesRoot.Get().Battles.Select(battle => $"desc_id: {battle.DescriptionId}, symbol: {battle.Symbol}\n").Prepend("FBB Battles:\n"));

    private static string GroupsInfo()
    {
        foreach (var group in FleetBossBattlesRoot.Get().Groups)
            foreach (var line in new[] { $"Group: {group.Name}", $"    symbol: {group.Symbol}", $"    order: {group.Order}", $"    combo trending traits: {string.Join(", ", group.ComboTrendingTraits)}", "" })
                ConsoleLog.Print(line);
        // The groups have already been printed line by line, so the answer is just a closing rule
        // of 25 dashes.
        return new('-', 25);
    }

    /// <summary>
    /// Reads a reply as a list of T. A reply without a result gives an empty list, so callers can
    /// go through it without a check for null.
    /// </summary>
    private static List<T> ReadResult<T>(NetMsg.Response reply)
    {
        var list = new KelmCommands.EphemeralListResponse<T>();
        reply.DeserializeInto(list);
        return list.Result ?? [];
    }

    private static void ComboSuccess(NetMsg.Response reply)
    {
        ConsoleLog.Print("Request succeeded");
        ConsoleLog.Print($"response {Json.Serialize(ReadResult<string>(reply))}");
    }

    private static void PrintEffects(NetMsg.Response reply)
    {
        // Each effect is printed as one JSON object, with the keys that EffectDescription has
        // read.
        foreach (var effect in ReadResult<EffectDescription>(reply)) ConsoleLog.Print(Json.Serialize(effect.description));
        ConsoleLog.Print("Request succeeded");
    }

    private static void OnFleetBossAttackRewardGiven(NetMsg.Response reply)
    {
        ConsoleLog.Print("Request succeeded");
        // No battle was fought here, so the panel gets empty statistics, a blank difficulty and a
        // made-up name; the rewards alone come from the reply.
        UI.FleetBossBattlesRewardsPanel.Build().Rewards(Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply).rewards)
            .BattleStats(new(new(), new())).BossName("TEST").Difficulty(new()).Show();
    }

    /// <summary>What a closed chain does, as the server tells it in words.</summary>
    public sealed class EffectDescription : ISerializable
    {
        /// <summary>
        /// These are both the field names in the stream and the keys of the dictionary, so adding
        /// one here is enough to have it read and printed.
        /// </summary>
        private static readonly string[] _keys = ["domain", "index", "value", "multiplier", "operator", "description"];

        public readonly Dictionary<string, string> description = [];

        public void Serialize(IStreamSerializer s)
        {
            foreach (var key in _keys)
            {
                // A dictionary entry can't be passed by reference, so the value goes through a
                // local and is stored again. A key not yet present starts as an empty text, and
                // afterwards the dictionary has an entry for each key.
                var value = description.GetValueOrDefault(key, "");
                s.SerializeOrEmpty(key, ref value);
                description[key] = value;
            }
        }
    }
}
