/*
 * Checks the records of a signed-in player against the local server: that their fields are filled,
 * that their signals come in a fixed order, that a repeated reply neither replaces nor grows them,
 * and that nothing static still leads to them once they are forgotten. The constructor signs in,
 * so a test starts with loaded records and then mostly changes the server or loads again. Account
 * and Character are reached through static accessors, and the tests look into them by reflection,
 * so a new field or signal takes part without being named here.
 */
using System.Collections;
using System.Reflection;
using Core.Serialization.SmallerJSON;

namespace Tests.Model;

/// <summary>A player in the middle of the game, who has something of everything.</summary>
public class WholePlayerTests : GameTest
{
    /// <summary>
    /// DeclaredOnly leaves out inherited members, so whoever needs those has to walk the base
    /// types, as Inside does.
    /// </summary>
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public WholePlayerTests()
    {
        LoadConfig();
        LoadPlatform();
        SignInAsVeteran();
    }

    [Fact]
    public void EveryRecordIsFilled()
    {
        // Only null and collections without elements count as empty. A number is boxed and so
        // never null, which means that 0 or false passes, and so does a string without characters.
        var empty = new object[] { Account.Instance, Character.Get }.SelectMany(record => record.GetType().GetFields(Own)
            // The fields behind properties are no data of the server's.
            .Where(field => !field.Name.StartsWith('<') && field.GetValue(record) is null or ICollection { Count: 0 })
            .Select(field => field.Name));
        // Whoever is lent comes for one shuttle mission only.
        Assert.Equal([nameof(Character.crewBorrows)], empty);
    }

    [Fact]
    public void EveryChangeIsHeardInTheOrderOfTheRecords()
    {
        // Holds the names in the order in which the signals are raised, not in which they were
        // subscribed to.
        List<string> heard = [];
        foreach (var record in new object[] { Account.Instance, Character.Get })
            foreach (var property in record.GetType().GetProperties(Own).Where(property => property.PropertyType == typeof(Signal)))
                ((Signal)property.GetValue(record)!).Add(() => heard.Add(property.Name));
        // The chats of the fleets, which the first player brought.
        RunUntil(() => Http.InFlight.Count == 0);
        Frames(2);
        // Drops what the replies still under way at sign-in have raised, so that the list holds
        // the one load below.
        heard.Clear();
        LoadPlayer();
        // Records that a list brings announce themselves, too, and each mission its quests.
        var kinds = heard.ConvertAll(name => name == "MissionsChanged" ? "QuestsChanged" : name);
        // Runs of the same name shrink to one, but a name that returns later stays: A A B A
        // becomes A B A. That is why ShuttlesChanged is expected twice.
        var once = kinds.Where((name, i) => i == 0 || kinds[i - 1] != name);
        Assert.Equal(
        [
            "CrewLimitChanged", "NextCostCrewLimitIncreaseChanged", "NextCostShuttleBayChanged", "GauntletDataChanged", "DisplayNameChanged", "XpChanged",
            "LocationChanged", "NavMapChanged", "ItemsChanged", "EventsChanged",
            "QuestsChanged", "FreestandingQuestsChanged",
            "ShuttlesChanged", "DisputesChanged", "CurrentShipChanged", "BoostBoundryCrossed", "EnergyDataUpdated", "DailyActivitiesChanged",
            "OnMilestoneChanged", "FleetActivitiesChanged", "CrewAvatarChanged", "DailyRewardsStateChanged", "DisputeHistoriesChanged", "CadetScheduleChanged", "StimPackChanged",
            "TutorialsChanged", "OnContainersChanged", "OnContinuumProgressChanged", "OnMarketplaceClaimablesChanged",
            "OnMoneyChange", "OnNPECompleteChange", "OnLoaded",
            // These signals wait for the end of the reply.
            "ShuttleBaysChanged", "ItemCountChanged", "ShuttlesChanged",
        ], once);
    }

    [Fact]
    public void TheSameReplyBringsNothingNew()
    {
        string[] kinds = ["player", "character", "crew", "ship", "shuttle", "shuttle_adventure", "mission", "quest", "dispute", "event", "event_phase", "faction", "voyage", "daily_activity", "starbase_room"];
        // A kind that NetMsg doesn't know throws, because skipping it would shorten both lists
        // alike and the comparison would still pass.
        List<object> Records() => [.. kinds.SelectMany(kind => NetMsg.TryGetInstancesByName(kind, out var records) ? records.Values : throw new KeyNotFoundException(kind))];
        LoadPlayer();
        // Both are taken before the second load. The records show whether an object was added,
        // dropped or exchanged, and the text shows what changed inside the account.
        var (before, content) = (Records(), Content());
        LoadPlayer();
        Assert.Equal(before, Records());
        // Lists grow when an element comes again without an id.
        Assert.Equal(content, Content());

        static string Content() => Json.Serialize(JsonSerializable.Serialize(Account.Instance));
    }

    [Fact]
    public void ACrewMemberWhoRisesOnTheServerRisesOnTheScreen()
    {
        var member = Character.Get.crew.First(member => member.level < 50);
        // The skill is fetched before the load, so finding 999 in it afterwards also shows that
        // the load wrote into the skill that was there.
        var (level, skill) = (member.level, member._skills.First());
        var changes = 0;
        member.Changed.Add(() => changes++);
        Server.Edit(player =>
        {
            var record = player.Character["crew"]!.AsArray().First(crew => (int)crew!["id"]! == member.id)!;
            record["level"] = level + 1;
            record["skills"]![skill.Key]!["core"] = 999;
        });
        LoadPlayer();
        Assert.Same(member, Character.Get.FindCrew(member.id));
        // Level and skill both change, yet Changed is raised once for the whole record. A member
        // of level 20 ends with previousKnownLevel 20 and level 21.
        Assert.Equal((level, level + 1, 999, 1), (member.previousKnownLevel, member.level, skill.Value.core, changes));
    }

    /// <summary>A class that keeps the player beyond a restart would show one player's things to the next.</summary>
    [Fact]
    public void NothingLeadsToAPlayerWhomTheGameHasForgotten()
    {
        GameInit.ForgetPlayer();
        // Constants are left out, and so are open generic types, whose static fields have no value
        // to read. Each value keeps the name of the static field where its path began, so that a
        // failure names the culprit.
        var ways = typeof(Account).Assembly.GetTypes().Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => !field.IsLiteral)
            .Select(field => (Way: $"{field.DeclaringType}.{field.Name}", Value: field.GetValue(null))).ToList();
        // Compares by reference, so that two objects which call themselves equal are both
        // searched, while an object met again is not, which ends circles.
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        // Step 0 looks at the static values themselves and step 4 at what lies four references
        // further in.
        for (var step = 0; step < 5; step++)
        {
            ways = [.. ways.Where(way => way.Value is not (null or string or Type or MemberInfo) && seen.Add(way.Value))];
            Assert.Empty(ways.Where(way => way.Value is NetMsg.IRootObject).Select(way => way.Way));
            ways = [.. ways.SelectMany(way => Inside(way.Value!).Select(value => (way.Way, Value: value)))];
        }
    }

    /// <summary>
    /// Gives what an object refers to directly: the elements of an array, or the fields of its
    /// class and of its base classes, whose private fields reflection shows only on the type that
    /// declares them. Primitives lead nowhere and are left out.
    /// </summary>
    private static IEnumerable<object?> Inside(object value)
    {
        if (value is Array array) return array.GetType().GetElementType()!.IsPrimitive ? [] : array.Cast<object?>();
        var fields = Enumerable.Empty<FieldInfo>();
        for (var type = value.GetType(); type is not null && !type.IsPrimitive; type = type.BaseType) fields = fields.Concat(type.GetFields(Own));
        return fields.Where(field => !field.FieldType.IsPrimitive && !field.FieldType.IsPointer && !field.FieldType.IsByRefLike).Select(field => field.GetValue(value));
    }
}
