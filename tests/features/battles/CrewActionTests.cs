/*
 * Checks crew actions from three sides: that their cards differ, that certain pairs depend on each
 * other, and that a wearer's equipment counts at a fitting station. The first two tests build
 * actions from the world's archetypes through CrewActions, and the pairs then fight a whole
 * simulated battle. The third goes through the signed-in game, seating one member and reading the
 * bonuses from the battle that the server creates.
 */
using System.Text.Json.Nodes;
using LocalServer;
using ShipBattle;

namespace Tests.Features.Battles;

/// <summary>What the crew do at the battle stations, and what their equipment adds.</summary>
public sealed class CrewActionTests : GameTest
{
    private const int Ilka = 30;

    private static readonly World _world = new();
    /// <summary>
    /// These keys tell whose card it is. They are left out before comparing, or two cards with the
    /// same effect would still count as different.
    /// </summary>
    private static readonly string[] _ofPerson = ["symbol", "icon", "full_body", "crew", "crew_archetype_id"];

    private static List<JsonObject> Everybody => [.. _world["crew"].Objects().Select(archetype => CrewActions.Of(_world, archetype, 1).Json)];

    private static UnitAction ActionOf(string symbol)
    {
        var action = new UnitAction();
        JsonSerializable.Deserialize(action, (IDictionary<string, object?>)Core.Serialization.SmallerJSON.Json.Deserialize(CrewActions.Of(_world, _world.Find("crew", symbol)!, 1).Json.ToJsonString())!, ListMode.kMerge);
        return action;
    }

    [Fact]
    public void NoTwoCardsSayTheSame()
    {
        // A JsonNode can have just one parent, so the values are cloned before they go into the
        // stripped object.
        var cards = Everybody.Select(action => new JsonObject(action.Where(value => !_ofPerson.Contains(value.Key)).Select(value => KeyValuePair.Create(value.Key, value.Value?.DeepClone()))).ToJsonString()).ToList();
        Assert.Equal(cards.Count, cards.Distinct().Count());
        var legends = _world["crew"].Objects().Where(archetype => archetype.Int("max_rarity") == 5).Select(archetype => CrewActions.Of(_world, archetype, 1).Json.Text("name")).ToList();
        Assert.All(legends, name => Assert.Single(Everybody, action => action.Text("name") == name));
    }

    /// <summary>Who waits for something needs somebody beside them who brings it, and then it works on "Auto", too.</summary>
    [Theory]
    [InlineData("emeric_stroud", "corin_asher")]
    [InlineData("yara_pindle", "rosalind_tarn")]
    [InlineData("tarn_ossory", "fenwick_sable")]
    [InlineData("petra_lindqvale", "dovra_keld")]
    [InlineData("hester_applegarth", "null_marrow")]
    public void TwoTogetherDoWhatNeitherCanAlone(string one, string other)
    {
        Assert.Equal(0, TimesAbilityWorks(ActionOf(one)));
        Assert.InRange(TimesAbilityWorks(ActionOf(one), ActionOf(other)), 1, 20);

        static int TimesAbilityWorks(params UnitAction[] actions)
        {
            // Half the hull is gone from the start, 5,000,000 of 10,000,000, and the enemy has no
            // actions that could interfere.
            var battle = SampleBattle.Make();
            (battle.player!.actions, battle.player.hull) = ([.. actions], battle.player.maxHull / 2);
            battle.enemy!.actions = [];
            var times = 0;
            var fight = new BattleSimulation(battle, new Random(1), BattleSide.Unseen, BattleSide.Unseen) { IsAutomatic = true };
            // Index 0 is the first action passed in, so what the partner's ability does isn't
            // counted.
            fight.PlayerActed.Add(action => times += action.AbilityActive && action.Index == 0 ? 1 : 0);
            while (fight.IsOngoing) fight.Update(1 / 15f);
            return times;
        }
    }

    [Fact]
    public void EquipmentHelpsTheShipWhereItsWearerKnowsTheWork()
    {
        SignInAsVeteran();
        // The first station asks for security, which Ilka has learnt, and the second for engineering.
        Assert.True(BonusesAt(0).critRate > 0);
        Assert.Equal(0, BonusesAt(1).critRate);
        Assert.True(Character.Get.FindCrew(Ilka)!.HasShipBonus);

        static RawStats BonusesAt(int station)
        {
            // An empty roster gives null instead of an empty array, hence the fallback. Clearing
            // the stations first keeps the earlier call's seat out of this result.
            foreach (var member in Character.Get.battleStations.ToArray() ?? []) Do(BattleStationsMessages.RemoveCrew(member.id));
            Do(BattleStationsMessages.AddCrew(Ilka, station));
            var battle = new Battle();
            Do(ShipBattleMessages.Create()).DeserializeInto("ship_battle", battle);
            return battle.player!.bonuses;
        }
    }
}
