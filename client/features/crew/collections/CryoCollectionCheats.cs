/*
 * Registers console commands that print the player's collections, immortalize owned crew, claim a
 * milestone and have the collections data populated again. Handlers that need arguments refuse a
 * missing one before doing anything. Those that change something send a request and return their
 * text without awaiting the reply, so that text says what was asked for and not what the server
 * decided.
 */
using System.Text;

namespace Utility.Cheats;

/// <summary>Collections of crew who can get no better, and the way there.</summary>
public sealed class CryoCollectionCheats : CheatRegistrar
{
    public override void RegisterCommands()
    {
        CommandDatabase.Register(["DESCRIBECOLLECTIONS", "CCDESC"], "Describes the current collections", "CCDESC <optional-type_id>", DescribeCollections);
        CommandDatabase.Register(["IMMORTCREW", "IMCREW"], "Immortalize a crew that you own", "IMCREW <crew-symbol>", ImmortalizeCrew);
        CommandDatabase.Register(["claimcryomilestone", "CCMSTONE"], "Claims a milestone for a specificed collection", "CCMSTONE <type-id>", ClaimMilestone);
        CommandDatabase.Register(["forcedirtycollections", "CCFDC"], "Forces a population of collections data", "CCFDC", ForceDirtyCollections);
    }

    private static string DescribeCollections(IReadOnlyList<string> arguments)
    {
        if (arguments.Count > 1) return ConsoleController.Refuse("Take either 0 or 1 arugments, input a collection_type_id to get information of a specific collection");
        var collections = Character.Get.cryoCollections;
        if (arguments.Count == 0) ConsoleLog.Print(string.Concat(collections.Select(Describe)));
        else
        {
            var type = arguments.RequireInt(0);
            // Matches typeId, the number that ClaimMilestone sends too, and not the collection's
            // own id. A type that nobody has prints no block, just the count below.
            foreach (var collection in collections.Where(collection => collection.typeId == type)) ConsoleLog.Print(Describe(collection));
        }
        // Counts all collections, also when one type was asked for.
        ConsoleLog.Print($"{collections.Count}");
        return "";
    }

    private static string ImmortalizeCrew(IReadOnlyList<string> arguments)
    {
        if (arguments.Count != 1) return ConsoleController.Refuse("Please Enter 1 argument as the crew symbol");
        // The symbol must match exactly, including case. Several copies of one crew member can
        // match, and each leads to a request that carries its archetype id, not the id of the
        // copy.
        var members = Character.Get.crew.FindAll(member => member.symbol == arguments[0]);
        if (members.Count == 0) return ConsoleController.Refuse($"You have no {arguments[0]}");
        KelmCommands.AskAll(members.Select(member => AdminMessages.ImmortalizeOwnedCrew(member.archetypeId)));
        return "Immortalizing crew...";
    }

    private static string ClaimMilestone(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return ConsoleController.Refuse("Please enter an id of a collection to claim");
        // Just the first argument is read; further ones are ignored.
        Ask(CollectionMessages.ClaimMilestone(arguments.RequireInt(0)));
        return "Claimed Milestone";
    }

    private static string ForceDirtyCollections(IReadOnlyList<string> arguments)
    {
        Ask(AdminMessages.ForceDirtyCollections());
        return "Repopulated collections";
    }

    private static string Describe(CryoCollection collection)
    {
        var (text, milestone) = (new StringBuilder($"Name: {collection.name}\n"), collection.currentMilestone);
        foreach (var trait in collection.traits) text.Append($"Trait: {trait}\n");
        foreach (var crew in collection.extra_crew) text.Append($"Crew: {crew}\n");
        // The blank line at the end of the raw string leaves a line break after the progress, so
        // that the first reward or buff starts on a line of its own.
        text.Append($"""
            Type ID: {collection.typeId}
            Description: {collection.description}
            Current Claimable Milestone: {collection.claimable_milestone_index}
            Current Goal: {milestone.goal}
            Current Progress: {collection.progress}

            """);
        foreach (var reward in milestone.rewards) text.Append($"Reward: {reward.name}\nQuantity: {reward.quantity}\n");
        foreach (var buff in milestone.buffs) text.Append($"Buff: {buff.name}\n");
        return text.Append("=============\n").ToString();
    }
}
