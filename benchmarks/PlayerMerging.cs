/*
 * Measures what it costs to apply a reply with the whole player when that player is already
 * loaded, and whether the store grows by it. Measure builds the text once with Reply, applies it a
 * first time to load the records, and then times the same text a hundred times through Apply.
 * StoredRecords is read after the first reply and again after the last.
 */
using System.Text;
using Core.GameServer.Net;
using Core.Service;

/// <summary>A reply that repeats the whole player, with 500 crew members and 2,000 items, over the loaded one.</summary>
public static class PlayerMerging
{
    private const int Replies = 100;

    /// <summary>Median milliseconds of a reply, and how many records the store has gained in a hundred of them.</summary>
    public static (double Milliseconds, int Growth) Measure()
    {
        ServiceManager.ProvideWithDefaultContainer(new EventBuffer(NetMsg.Response.ScheduleAfterDeserialize));
        var reply = Reply();
        // This first reply creates the records, so it is neither timed nor counted as growth.
        Apply(reply);
        var before = StoredRecords();
        // ToArray applies all the replies here and keeps their times, so the count below sees the
        // store after the last one.
        var times = Enumerable.Range(0, Replies).Select(_ => Timing.Milliseconds(() => Apply(reply))).ToArray();
        return (times.Median(), StoredRecords() - before);
    }

    /// <summary>
    /// Building the Response is what applies the reply. An error has to stop the run, or the time
    /// of a refused reply would pass for a good one.
    /// </summary>
    private static void Apply(string reply)
    {
        if (new NetMsg.Response(reply).IsError) throw new InvalidOperationException("The reply was not applied");
    }

    /// <summary>
    /// A type that the store does not know counts as zero. Items are not among the types counted.
    /// </summary>
    private static int StoredRecords() =>
        new[] { "player", "character", "crew" }.Sum(type => NetMsg.TryGetInstancesByName(type, out var records) ? records.Count : 0);

    /// <summary>
    /// The text is written with single quotes, which the last step turns into double ones, so no
    /// name or flavour in it may hold an apostrophe. Crew and items are lazy and are drawn from the
    /// seeded Random only while they are joined, crew first.
    /// </summary>
    private static string Reply()
    {
        var chance = new Random(1);
        string Skills() => string.Join(", ", Enum.GetNames<Skill>().Skip(1 + chance.Next(3)).Take(3).Select(skill =>
            $$"""'{{skill}}': {'core': {{chance.Next(1500)}}, 'range_min': {{chance.Next(300)}}, 'range_max': {{chance.Next(900)}} }"""));

        var crew = Enumerable.Range(1, 500).Select(id => $$"""
            {'id': {{id}}, 'symbol': 'officer_{{id}}', 'name': 'Officer {{id}}', 'short_name': 'Officer', 'flavor': 'Served on three ships, and lost only one.',
             'archetype_id': {{id}}, 'icon': {'file': 'crew/{{id}}' }, 'portrait': {'file': 'crew/{{id}}' }, 'full_body': {'file': 'crew_full_body/{{id}}' },
             'rarity': 3, 'max_rarity': 5, 'favorite': false, 'level': {{chance.Next(1, 100)}}, 'max_level': 100, 'xp': {{chance.Next(200000)}}, 'max_xp': 200000,
             'xp_for_current_level': 5, 'xp_for_next_level': 90, 'in_buy_back_state': false, 'skills': { {{Skills()}} }, 'base_skills': { {{Skills()}} },
             'action': {'name': 'Steady Fire', 'symbol': 'officer_{{id}}_action', 'cooldown': 14, 'initial_cooldown': 6, 'duration': 8, 'bonus_type': 'Attack',
             'bonus_amount': 4, 'icon': {'file': 'crew/{{id}}' }, 'crew': {{id}} },
             'traits': ['ostran', 'pilot', 'officer'], 'traits_hidden': [], 'expires_in': null, 'ship_battle': {'accuracy': 3, 'evasion': 0, 'crit_chance': 60},
             'equipment_rank': 3, 'equipment_slots': [{'level': 1, 'archetype': 5}, {'level': 4, 'archetype': 6}, {'level': 7, 'archetype': 5}, {'level': 10, 'archetype': 7}],
             'equipment': [[0, 5], [1, 6]], 'passive_status': 'Idle', 'active_status': 'Idle'}
            """);
        var items = Enumerable.Range(1, 2000).Select(id => $$"""
            {'id': {{id}}, 'type': 'Component', 'symbol': 'part_{{id}}', 'name': 'Casing {{id}}', 'flavor': 'Found in many a cargo hold.', 'archetype_id': {{id}},
             'rarity': 2, 'quantity': {{chance.Next(4000)}}, 'icon': {'file': 'items/{{id}}' } }
            """);
        return new StringBuilder("[{'action': 'update', 'player': {'id': 1, 'character': {'id': 2, 'crew': [")
            .AppendJoin(',', crew).Append("], 'items': [").AppendJoin(',', items).Append("]}}}]").Replace('\'', '"').ToString();
    }
}
