/*
 * Times how long the crafting panel takes to narrow its crew after a keystone is chosen. Measure
 * reads keystones and crew from JSON through Read, hands them to the panel, and lets one frame
 * pass before the clock starts. The number of people left then proves that the filter did its
 * work.
 */
using Game.Archetype;
using Game.CrewCrafting;

/// <summary>Choosing a keystone while a thousand people may answer.</summary>
public static class SynthesisUse
{
    private const int CrewCount = 1000;

    /// <summary>Milliseconds until the list, the shelf and the price show what a keystone leaves.</summary>
    public static double Measure()
    {
        NewPlayer.Begin();
        Scenes.Load("CrewCraftingPanel");
        Loop.Step(1 / 60.0);
        var panel = SceneTree.FindAll<CrewCraftingPanel>().Single();
        // Traits go round in fours, for keystones and crew alike: ids 1, 5 and 9 share trait_1.
        List<KeystoneArchetype> keystones = [.. Enumerable.Range(1, 30).Select(id => Read<KeystoneArchetype>(
            $$"""{"id": {{id}}, "symbol": "keystone_{{id}}", "name": "Keystone {{id}}", "short_name": "{{id}}", "filter": {"type": "trait", "trait": "trait_{{id % 4}}"} }"""))];
        panel.Prepare([.. Enumerable.Range(1, CrewCount).Select(id => Read<CrewArchetype>(
            $$"""{"id": {{id}}, "symbol": "officer_{{id}}", "name": "Officer {{id}}", "short_name": "Wren {{id * 7 % 100}}", "max_rarity": {{1 + id % 5}}, "traits": ["trait_{{id % 4}}", "ostran"]}"""))], keystones);
        panel.Entered = true;
        Loop.Step(1 / 60.0);
        var time = Timing.Milliseconds(() =>
        {
            panel.OnKeystoneSelectedFromInventory(keystones[0]);
            Loop.Step(1 / 60.0);
        });
        // The first keystone has id 1 and asks for trait_1, which 250 of the 1000 have.
        if (panel.FilteredCrew.Count != CrewCount / 4) throw new InvalidOperationException("The keystone leaves others than it should");
        Loop.Reset();
        return time;
    }

    /// <summary>
    /// Parses the text to a dictionary and merges that into a new record. The text must be a JSON
    /// object, or the cast fails.
    /// </summary>
    internal static T Read<T>(string json) where T : JsonSerializable.ISerializable, new()
    {
        var record = new T();
        JsonSerializable.Deserialize(record, (IDictionary<string, object?>)Core.Serialization.SmallerJSON.Json.Deserialize(json)!, JsonSerializable.ListMode.kMerge);
        return record;
    }
}
