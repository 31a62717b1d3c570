/*
 * Checks how crew members train, wear equipment, fuse, leave and return, by sending the client's
 * own requests to the local server and reading the client's objects afterwards. Accepted and
 * Refused send a request and judge the answer, while Ask hands over the reply where a test needs
 * its content. Change and GiveEquipment prepare a case by writing straight into the server's
 * player; Change then reloads the client, GiveEquipment does not. Two tests leave the client out
 * and work on the server's World and Equipment directly.
 */
using Kelm.Scripts.CaptainsBridge;
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Features.Crews;

/// <summary>Crew members get better, leave and come back: the client asks, and the local server plays by its rules.</summary>
public sealed class CrewGrowthTests : GameTest
{
    /// <summary>
    /// Ids in the veteran's crew. 33 and 34 can be fused with each other; 30 is already immortal,
    /// so training is refused for her and dismissal freezes her.
    /// </summary>
    private const int Isolde = 33;
    private const int HerCopy = 34;
    private const int Ilka = 30;

    /// <summary>
    /// xUnit makes a new instance for each test, so this runs before every one of them.
    /// </summary>
    public CrewGrowthTests()
    {
        LoadConfig();
        SignInAsVeteran();
    }

    private static Character Character => Character.Get;

    private static OwnedCrew Member(int id) => Character.FindCrew(id)!;

    /// <summary>
    /// Adds up the core values only. A change in any other part of a skill goes unnoticed by the
    /// comparisons below.
    /// </summary>
    private static int SkillsOf(Crew crew) => crew._skills.Values.Sum(skill => skill.core);

    private static NetMsg.Response Ask(NetMsg.Builder request) => Run(request.SendAsync(lockUI: false));

    private static void Accepted(NetMsg.Builder request) => Assert.False(Ask(request).IsError);

    /// <summary>
    /// Wants exactly 400, so a server that fails with another code does not pass for one that
    /// refuses.
    /// </summary>
    private static void Refused(NetMsg.Builder request) => Assert.Equal(400, Ask(request).StatusCode);

    private void Change(int id, Action<JsonObject> change)
    {
        // First throws if nobody has the id. Without the reload the client would keep its old
        // values, and what the tests read from it would not fit the server.
        Server.Edit(player => change(player.Character["crew"]!.AsArray().Select(member => member!.AsObject()).First(member => (int)member["id"]! == id)));
        LoadPlayer();
    }

    // One stack of everything that the slots take.
    private void GiveEquipment(Crew crew) => Server.Edit(player =>
    {
        // Replaces the whole item list. Two slots can ask for the same archetype, hence Distinct,
        // and a stack of 4 is enough even if all four do. The id follows from the archetype: 3020
        // becomes 10020, which is how Wear finds the stack without the client knowing of it.
        player.Character["items"] = new JsonArray([.. crew.equipmentSlots!.Select(slot => slot.archetypeId).Distinct().Select(archetype =>
            new JsonObject { ["id"] = 7000 + archetype, ["archetype_id"] = archetype, ["type"] = "Equipment", ["quantity"] = 4 })]);
    });

    /// <summary>
    /// Reads the slots that the client knows at this moment, so after a new rank GiveEquipment has
    /// to run again before this finds its stack.
    /// </summary>
    private static NetMsg.Builder Wear(Crew crew, int slot) => ItemMessages.Equip(crew.id, 7000 + crew.equipmentSlots![slot].archetypeId, slot);

    [Fact]
    public void FourPiecesOfEquipmentMakeARankAndTheirBonusesStay()
    {
        // This one object serves to the end of the test. The reload and the replies must therefore
        // update the member in place, not put another in her place.
        var isolde = Member(Isolde);
        GiveEquipment(isolde);
        Accepted(Wear(isolde, 0));
        // Slot 0 is already filled, and slot 1 is not open at her present level. Level 10 opens
        // the other three.
        Refused(Wear(isolde, 0));
        Refused(Wear(isolde, 1));

        Change(Isolde, record => record["level"] = 10);
        for (var slot = 1; slot < 4; slot++)
        {
            // A rank is refused with one, two and three pieces on, and each further piece must
            // raise the skills at once.
            var before = SkillsOf(isolde);
            Refused(CrewMessages.RankUp(isolde.id));
            Accepted(Wear(isolde, slot));
            Assert.True(SkillsOf(isolde) > before);
        }

        var skills = SkillsOf(isolde);
        Accepted(CrewMessages.RankUp(isolde.id));
        // The pieces are used up by the rank, yet the sum is the same as when they were worn:
        // their bonuses have become part of her.
        Assert.Equal((1, 11, false, skills), (isolde.equipmentRank, isolde.equipmentSlots![0].level, isolde.equipment.Any(item => item != 0), SkillsOf(isolde)));
    }

    /// <summary>Each second rank asks for better things, and all together are worth what an archetype promises.</summary>
    [Fact]
    public void EquipmentGetsBetterWithTheRanks()
    {
        var world = new World();
        foreach (var archetype in world["crew"].AsArray().Select(archetype => archetype!.AsObject()))
        {
            // One list for each rank from 0 to 9, with the items in the order of the slots, so
            // that Zip below compares a slot with the same slot one rank earlier.
            var grades = Enumerable.Range(0, 10).Select(rank => LocalServer.Equipment.Slots(world, archetype, rank).Select(slot => world["items"].WithId((int)slot!["archetype"]!)!).ToList()).ToList();
            // Compares ranks 2, 4, 6 and 8 with 1, 3, 5 and 7. The step to an odd rank is not
            // checked, as nothing has to get better there.
            for (var rank = 2; rank < 10; rank += 2)
                Assert.All(grades[rank].Zip(grades[rank - 1]), pair => Assert.True(LocalServer.Equipment.BonusOf(world, pair.First).Bonus > LocalServer.Equipment.BonusOf(world, pair.Second).Bonus));
            var best = Immortals.Make(world, archetype, id: 1, zentrits: 0);
            Assert.All(archetype["skills"]!.AsObject(), skill => Assert.Equal((int)skill.Value!["core"]!, (int)best.Skills[skill.Key]!["core"]!));
        }
    }

    /// <summary>Every rank asked for the same once. Nobody loses anything by the change, and all can go on.</summary>
    [Fact]
    public void WhoWoreEquipmentBeforeThereWereGradesIsAsGoodAsBefore()
    {
        const int Level = 56, Rank = 5, Scanner = 3020, Sash = 3024;
        var (world, science) = (new World(), "science_skill");
        var archetype = world.Find("crew", "thalen_mourne")!;
        Server.Edit(player =>
        {
            // Without this mark the player counts as one from before the grades, and Renew has
            // something to convert.
            player.Hidden.Remove("equipment_grades");
            var member = new CrewRecord(player.Character["crew"]!.AsArray().Select(member => member!.AsObject()).First(member => (string)member["symbol"]! == "thalen_mourne"));
            var record = member.Json;
            (record["level"], record["equipment_rank"], record["equipment"]) = (Level, Rank, new JsonArray(new JsonArray(0, Scanner), new JsonArray(1, Sash)));
            // Two of the four slots were for science, and each piece was worth 5.
            var bare = CrewSkills.At(world, archetype, member.Rarity, Level)[science]!["core"]!.GetValue<int>() - LocalServer.Equipment.Bonuses(world, archetype, Rank * 4)[science] - (int)LocalServer.Equipment.MadeUpFor(archetype, science, Level);
            // Called twice on purpose. The sum below has room for one conversion only, so the
            // second call must change nothing.
            LocalServer.Equipment.Renew(world, player);
            LocalServer.Equipment.Renew(world, player);
            // Five finished ranks with two science pieces each make 10, and one of the two pieces
            // now worn makes 11, so 55 is added to the bare value.
            Assert.Equal(bare + 5 * (2 * Rank + 1), CrewSkills.For(world, member)[science]!["core"]!.GetValue<int>());
            // Slots that are already filled go on asking for the old pieces. The two empty ones
            // ask for what the rank asks for now.
            var asked = member.EquipmentSlots.Select(slot => (int)slot!["archetype"]!).ToList();
            Assert.Equal([Scanner, Sash], asked.Take(2));
            Assert.Equal(LocalServer.Equipment.Slots(world, archetype, Rank).Select(slot => (int)slot!["archetype"]!).Skip(2), asked.Skip(2));
        });
    }

    [Fact]
    public void NobodyIsImmortalWhoStillHasRanksToCome()
    {
        // All that there is to learn came at once, the equipment of the last two ranks did not.
        Change(Isolde, record => (record["rarity"], record["level"], record["equipment_rank"]) = (5, 100, 8));
        var isolde = Member(Isolde);
        GiveEquipment(isolde);
        // No RankUp is sent here. The fourth piece alone takes her from rank 8 to 9 and empties
        // the slots, and she is still not immortal.
        for (var slot = 0; slot < 4; slot++) Accepted(Wear(isolde, slot));
        Assert.Equal((9, false, false), (isolde.equipmentRank, isolde.IsImmortal, isolde.equipment.Any(item => item != 0)));

        // Rank 9 has slots of its own, so the stock is made anew for them. Once they are full the
        // rank stays at 9, and only then is she immortal.
        GiveEquipment(isolde);
        for (var slot = 0; slot < 4; slot++) Accepted(Wear(isolde, slot));
        Assert.Equal((9, true), (isolde.equipmentRank, isolde.IsImmortal));
    }

    [Fact]
    public void TrainingCountsWithTheCaptainsBuffsAndLeavesTheEquipment()
    {
        var isolde = Member(Isolde);
        var masterclass = Character.GetItem(ItemType.CrewExperienceTraining, 4)!;
        // The buff is applied to the 5,400 of one trainer, and rounding comes after doubling.
        // Rounding each trainer by itself could be off by one.
        var learned = (int)MathF.Round(2 * Character.Get.EvaluateBuff("crew_experience_training", 5_400));
        Refused(CrewMessages.UseExperienceTrainer(Isolde, masterclass.id, masterclass.Quantity + 1));
        Accepted(CrewMessages.UseExperienceTrainer(Isolde, masterclass.id, 2));
        Assert.Equal((learned, 15, 0), (isolde.xp, masterclass.Quantity, isolde.equipmentRank));
        Refused(CrewMessages.UseExperienceTrainer(Ilka, masterclass.id, 1));
    }

    [Fact]
    public void AFusionKeepsTheBestOfBoth()
    {
        Refused(CrewMessages.Fuse(Isolde, Isolde));
        Refused(CrewMessages.Fuse(Isolde, 38));
        var reply = Ask(CrewMessages.Fuse(Isolde, HerCopy));
        var isolde = Member(Isolde);
        // The one named first survives under her own id. Rank 7 comes from the copy, since she
        // herself has none yet.
        Assert.Equal((5, 80, 7, Isolde), (isolde.rarity, isolde.level, isolde.equipmentRank, Ephemeral.DeserializeResponse<EphemeralCrossFuseResponse>("cross_fuse_result", reply).crew_id));
        Assert.Null(Character.FindCrew(HerCopy));
        Refused(CrewMessages.FuseWithHonorableCitations(Isolde));
    }

    [Fact]
    public void WhoeverIsGoneMakesRoomForAnotherToBeLent()
    {
        // The second argument names the share to be replaced, and Single insists that there is
        // just one. Once the copy is used up in the fusion, Isolde can be lent without replacing
        // anybody.
        Accepted(CrewMessages.Share(HerCopy, Character.crewShares.Single().id));
        Accepted(CrewMessages.Fuse(Isolde, HerCopy));
        Accepted(CrewMessages.Share(Isolde));
        Assert.Equal(Isolde, Assert.Single(Character.crewShares).id);
    }

    [Fact]
    public void TwoWhoAreNoCopiesBecomeAThird()
    {
        Change(35, record => (record["active_status"], record["level"]) = ("Idle", 100));
        // Refused while 14 is still busy: both have to be idle, not only the first.
        Refused(CrewMessages.Fuse(35, 14));
        Change(14, record => record["active_status"] = "Idle");
        var reply = Ask(CrewMessages.Fuse(35, 14));
        var third = Member(Ephemeral.DeserializeResponse<EphemeralCrossFuseResponse>("cross_fuse_result", reply).crew_id);
        Assert.Equal(("rafe_ellingham", 1, 4), (third.symbol, third.rarity, third.maxRarity));
        // The expression is null only if neither of the two is found.
        Assert.Null(Character.FindCrew(35) ?? Character.FindCrew(14));
    }

    [Fact]
    public void WhoIsDismissedCanBeCalledBackForADay()
    {
        // Here isolde is the copy, 34, and not 33.
        var (isolde, honor) = (Member(HerCopy), Account.Instance.honor);
        var worth = Character.GetHonorValueOfCrew(isolde, isolde);
        Accepted(CrewMessages.SellMany([HerCopy, 38]));
        Assert.True(isolde.inBuyBackState);
        Refused(CrewMessages.Fuse(Isolde, HerCopy));
        var richer = Account.Instance.honor;
        // Member 38 was sold in the same request and may bring honour too, so only a lower bound
        // is certain. Buying back below costs exactly the worth of the one.
        Assert.True(richer >= honor + worth);

        Accepted(CrewMessages.BuyBack(HerCopy));
        Assert.Equal((false, false, richer - worth), (isolde.inBuyBackState, isolde.IsExpiring, Account.Instance.honor));
        // Within the day a member can be bought back but not expired. After the leap of 1.1 days
        // it is the other way round.
        Refused(ItemMessages.ExpireCrew(38));
        Time.Leap(TimeSpan.FromDays(1.1));
        Refused(CrewMessages.BuyBack(38));
        Accepted(ItemMessages.ExpireCrew(38));
        Assert.Null(Character.FindCrew(38));
    }

    [Fact]
    public void AnImmortalIsFrozenAndComesBackAsGoodAsBefore()
    {
        // She has to be idle, or the server would not let her go.
        Change(Ilka, record => record["passive_status"] = "Idle");
        var (skills, archetype) = (SkillsOf(Member(Ilka)), Member(Ilka).archetypeId);
        Accepted(CrewMessages.Sell(Ilka));
        // An immortal does not wait to be bought back: she leaves the crew at once and is counted
        // in storage by archetype.
        Assert.Equal((1, null), (Character.FindStoredImmortalQuantityForId(archetype), Character.FindCrew(Ilka)));

        var info = new ImmortalInfoResponse();
        Ask(StasisVaultMessages.Info("ilka_voss")).DeserializeInto(info);
        var merits = Account.Instance.premiumEarnable;
        var answer = new ImmortalRestoreResponse();
        Ask(StasisVaultMessages.Restore("ilka_voss")).DeserializeInto(answer);
        // The id comes from the reply, and the skills must match both the preview and what she had
        // before.
        var ilka = Member(answer.restored_crew_id);
        Assert.Equal((true, skills, skills, 300, merits - info.reviveCost!.amount), (ilka.IsImmortal, SkillsOf(info.crew!), SkillsOf(ilka), ilka.zentrits, Account.Instance.premiumEarnable));
        // The only one in storage has been taken out, so there is nobody left to restore.
        Refused(StasisVaultMessages.Restore("ilka_voss"));
    }

    [Fact]
    public void MoreBunksAreForThoseWhoWait()
    {
        var (lunet, cost) = (Member(36), Character.nextCrewLimitIncreaseCost!.amount);
        // The client is not reloaded. It learns of the limit from the replies, and two purchases
        // take it from 14 to 24.
        Server.Edit(player => player.Character["crew_limit"] = 14);
        Accepted(CrewMessages.PurchaseCrewLimitIncrease());
        Assert.True(lunet.InOverFlow);
        Accepted(CrewMessages.PurchaseCrewLimitIncrease());
        Assert.Equal((false, 24, cost + 20), (lunet.InOverFlow, Character.crewLimit, Character.nextCrewLimitIncreaseCost!.amount));
    }

    [Fact]
    public void BadgesFollowWhatCanBeDone()
    {
        var (badges, isolde, heard) = (CrewNotificationManager.instance, Member(Isolde), 0);
        var items = string.Join(", ", Character.items.Select(item => $"{{'id': {item.id}}}"));
        // Making the response is enough to apply it, so the result is dropped. It empties the
        // items on the client only; the server still has them.
        _ = new NetMsg.Response($"[{{'action': 'delete', 'character': {{'id': {Character.id}, 'items': [{items}]}}}}]".Replace('\'', '"'));
        // Added after the items are gone, so that only the sale is counted.
        badges.Changed.Add(() => heard++);

        // Her copy is the only thing that she can use.
        Assert.Equal((1, 1), (badges.CrewNotificationCount(isolde), badges.CrewNotificationCount(Member(HerCopy))));
        var (count, wanted) = (badges.NumCrewAlerts, isolde.equipmentSlots![0].archetypeId);
        Accepted(CrewMessages.Sell(HerCopy));
        // The alert of the copy goes with her, and Isolde loses hers because nobody is left to
        // fuse with: two fewer, told in a single notice.
        Assert.Equal((0, count - 2, 1), (badges.CrewNotificationCount(isolde), badges.NumCrewAlerts, heard));

        // With false an item is useful only once it is there, with true only as long as it is
        // missing. The arrival of item 9001 therefore swaps the two answers.
        Assert.Equal((CrewNotificationManager.ItemUse.None, CrewNotificationManager.ItemUse.Equip), (badges.ItemUsefulness(wanted, false), badges.ItemUsefulness(wanted, true)));
        Apply($"'character': {{'id': {Character.id}, 'items': [{{'id': 9001, 'type': 'Equipment', 'archetype_id': {wanted}, 'quantity': 1}}]}}");
        Assert.Equal((1, CrewNotificationManager.ItemUse.Equip, CrewNotificationManager.ItemUse.None),
            (badges.CrewNotificationCount(isolde), badges.ItemUsefulness(wanted, false), badges.ItemUsefulness(wanted, true)));
    }
}
