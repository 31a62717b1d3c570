/*
 * Times how long Json.Deserialize takes to turn a generated player reply into plain values, and
 * how long System.Text.Json takes for the same bytes. Measure builds the reply once with
 * PlayerReply, lets Time run both readers one after the other in each round, and returns the two
 * medians. A JsonDocument by itself is only a view of the text, so Walk copies its tree into
 * dictionaries, lists and boxed values to make the two jobs comparable. A seeded Random feeds the
 * reply, so repeated calls within a run measure the same text.
 */
using System.Text;
using System.Text.Json;
using Core.Serialization.SmallerJSON;

/// <summary>Reading a large player reply into plain values, beside the same with System.Text.Json.</summary>
public static class JsonReading
{
    private const int Runs = 7;

    /// <summary>Median milliseconds of both ways, measured in turns so that they meet the same machine.</summary>
    public static (double Ours, double Yardstick) Measure()
    {
        var reply = PlayerReply(5_000_000);
        var (ours, yardstick) = (new List<double>(), new List<double>());
        // Rounds -5 to -1 only warm up both readers and are dropped below; rounds 0 to 6 are kept,
        // so each median comes from seven of twelve rounds.
        for (var run = -5; run < Runs; run++)
        {
            var mine = Time(() => Json.Deserialize(reply));
            var theirs = Time(() =>
            {
                // The document has to live until Walk has copied everything out; the return value
                // is complete before it is disposed.
                using var document = JsonDocument.Parse(reply);
                return Walk(document.RootElement);
            });
            if (run < 0) continue;
            ours.Add(mine);
            yardstick.Add(theirs);
        }
        return (ours.Median(), yardstick.Median());
    }

    private static double Time(Func<object?> read)
    {
        // Collects the garbage of the reading before, outside the timer, so that it is not charged
        // to this one.
        GC.Collect();
        return Timing.Milliseconds(() => GC.KeepAlive(read()));
    }

    /// <summary>
    /// Calls itself for each member and item, so its depth follows the nesting of the text. A JSON
    /// null ends in the default branch.
    /// </summary>
    private static object? Walk(JsonElement element)
    {
        switch (element.ValueKind)
        {
            case JsonValueKind.Object:
                var members = new ArrayDict();
                foreach (var member in element.EnumerateObject()) members.AddUnchecked(member.Name, Walk(member.Value));
                return members;
            case JsonValueKind.Array:
                var items = new List<object?>(element.GetArrayLength());
                foreach (var item in element.EnumerateArray()) items.Add(Walk(item));
                return items;
            case JsonValueKind.String: return element.GetString();
            case JsonValueKind.Number: return element.TryGetInt64(out var whole) ? whole : element.GetDouble();
            case JsonValueKind.True: return true;
            case JsonValueKind.False: return false;
            default: return null;
        }
    }

    /// <summary>One "player" record whose character owns crew, items and missions until the size is reached.</summary>
    private static byte[] PlayerReply(int size)
    {
        var chance = new Random(1);
        string[] skills = ["command_skill", "diplomacy_skill", "engineering_skill", "security_skill", "science_skill", "medicine_skill"];
        string[] traits = ["human", "pilot", "cyberneticist", "explorer", "veteran", "diplomat", "gambler", "physician"];
        var text = new StringBuilder("""[{"action":"update","player":{"id":4711,"money":1234567,"lang":"en","character":{"id":4712,"level":61,"xp":982345,"crew":[""");

        // Crew fills the first 55 percent: for 5,000,000 the loop stops once 2,750,000 characters
        // are there. The length is tested before a record is added, so the last one may pass the
        // mark.
        for (var id = 1; text.Length < size * 0.55; id++)
        {
            // ToArray fixes the shuffled choice of three. Left lazy, it would be drawn again for
            // each use, and base_skills and skills would name different ones.
            var own = skills.OrderBy(_ => chance.Next()).Take(3).ToArray();
            string Skills(Func<string, string> value) => string.Join(',', own.Select(skill => $"\"{skill}\":{value(skill)}"));
            text.Append(id > 1 ? "," : "").Append($$"""
                {"id":{{id + 100000}},"symbol":"officer_{{id}}_crew","name":"Officer Ren\u00e9 {{id}}","short_name":"Ren\u00e9","flavor":"Served on three ships, \"and lost only one\".","archetype_id":{{chance.Next(9000)}},"xp":{{chance.Next(200000)}},"xp_for_current_level":{{chance.Next(90000)}},"xp_for_next_level":{{chance.Next(90000)}},"bonus":{{chance.Next(9)}},"max_level":100,"favorite":{{(chance.Next(5) == 0 ? "true" : "false")}},"level":{{chance.Next(100)}},"rarity":{{chance.Next(6)}},"max_rarity":5,"cross_fuse_targets":null,"in_buy_back_state":false,"expires_in":null,"equipment":[[0,{{chance.Next(9000)}}],[1,{{chance.Next(9000)}}],[2,{{chance.Next(9000)}}]],"icon":{"file":"/crew_icons/crew_{{id}}_icon","atlas_info":""},"portrait":{"file":"/crew_portraits/crew_{{id}}_sm"},"full_body":{"file":"/crew_full_body/crew_{{id}}_full"},"traits":["{{string.Join("\",\"", traits.OrderBy(_ => chance.Next()).Take(4))}}"],"base_skills":{{{Skills(_ => chance.Next(900).ToString())}}},"skills":{{{Skills(_ => $$"""{"core":{{chance.Next(1500)}},"range_min":{{chance.Next(300)}},"range_max":{{chance.Next(900)}}}""")}}},"ship_battle":{"accuracy":{{chance.Next(3000)}},"crit_chance":{{chance.Next(3000)}},"evasion":{{chance.Next(3000)}}},"action":{"name":"Steady Hands","bonus_amount":{{chance.Next(9)}},"initial_cooldown":{{chance.Next(20)}},"duration":{{chance.Next(20)}},"cooldown":{{chance.Next(20)}},"speed":{{chance.NextDouble():0.0000}}},"active_status":0}
                """);
        }
        text.Append("],\"items\":[");
        for (var id = 1; text.Length < size; id++)
        {
            text.Append(id > 1 ? "," : "").Append($$"""
                {"id":{{id + 900000}},"type":{{chance.Next(12)}},"symbol":"part_{{id}}_quality","name":"Reinforced Casing {{id}}","flavor":"Found in many a cargo hold.","archetype_id":{{chance.Next(9000)}},"rarity":{{chance.Next(6)}},"quantity":{{chance.Next(4000)}},"icon":{"file":"/items/equipment/part_{{id % 300}}_icon"},"bonuses":{"{{chance.Next(30)}}":{{chance.Next(40)}}},"expires_in":null}
                """);
        }
        return Encoding.UTF8.GetBytes(text.Append("]}}}]").ToString());
    }
}
