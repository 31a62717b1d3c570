using Core.GameServer.Net;
using Core.Reporting;
using Core.Service;
using Game;

namespace Tests.Model;

/// <summary>Crew members as the server changes them, and what follows from their values.</summary>
public class CrewTests : GameTest
{
    private const string Veteran = """
        'id': 7, 'symbol': 'voss', 'archetype_id': 70, 'level': 100, 'rarity': 5, 'max_rarity': 5, 'equipment': [[0, 1], [1, 2], [2, 3]]
        """;

    private static Character Character => Character.Get;

    private static OwnedCrew Member(int id) => Character.crew.Find(member => member.id == id)!;

    private static void ApplyCrew(params string[] members) =>
        Apply($"'player': {{'id': 1, 'character': {{'id': 5, 'crew': [{string.Join(", ", members.Select(member => $"{{{member}}}"))}]}}}}");

    private static void Delete(int id) =>
        Assert.False(new NetMsg.Response("""[{"action": "delete", "character": {"id": 5, "crew": [{"id": """ + id + "}]}}]").IsError);

    [Theory]
    [InlineData("en", "3/9/2026", "2:05\u202FPM")]
    [InlineData("de", "09.03.2026", "14:05")]
    public void DatesAndTimesAreWrittenAsTheGamesLanguageDoes(string language, string date, string time)
    {
        Time.Zone = TimeZoneInfo.Utc;
        LanguageManager.SetLanguage(language);
        var moment = new DateTime(2026, 3, 9, 14, 5, 0, DateTimeKind.Utc) - DateTime.UnixEpoch;
        Assert.Equal(date, new CrewCapAchievement { date = (long)moment.TotalSeconds }.FormatDate());
        Assert.Equal(time, new CorvaneEngine.ChatMsg(new Dictionary<string, object?>(), moment.Ticks).TimeReceivedStr);
    }

    [Fact]
    public void AReplyChangesTheObjectThatScreensHold()
    {
        ApplyCrew("'id': 7, 'level': 40, 'equipment': [[0, 11], [1, 12], [2, 13], [3, 14]], 'voice_over': 'voss', 'relikit': [[0, 5], [1, 6]], 'expires_in': 60");
        var member = Member(7);
        Assert.Equal((40, "voss_", true), (member.previousKnownLevel, member.voBundleName, member.InOverFlow));
        Assert.Same(member, NetMsg.GetInstanceById<OwnedCrew>(7));

        var heard = new List<string>();
        ServiceManager.Resolve<EventBuffer>().Subscribe(typeof(OwnedCrew), () => heard.Add("notice"));
        member.Changed.Add(() => heard.Add("changed"));
        member.OnSkillsValueChange.Add(() => heard.Add("skills"));
        Character.CrewCountChanged.Add(() => heard.Add("count"));

        ApplyCrew("'id': 7, 'equipment': [[2, 517], [9, 1], 3], 'relikit': [[1, 900]], 'voice_over': '', 'expires_in': null");
        Assert.Equal(["changed", "notice"], heard);
        Assert.Equal([11, 12, 517, 14], member.equipment);
        Assert.Equal([0, 900, 0, 0], member.relikit);
        Assert.Equal(("", true), (member.voBundleName, member.Available));

        heard.Clear();
        ApplyCrew("'id': 7, 'equipment': null, 'base_skills': {'command_skill': {'core': 3}}, 'in_buy_back_state': true", "'id': 8", "'id': 9");
        Assert.Equal(["skills", "changed", "count", "notice"], heard);
        Assert.Equal([0, 0, 0, 0], member.equipment);

        Crew? deleted = null;
        Character.CrewDeleted.Add(crew => deleted = crew);
        Delete(7);
        Assert.Same(member, deleted);
        Assert.Null(NetMsg.GetInstanceById<OwnedCrew>(7));
    }

    [Fact]
    public void OnlyARiseOfAKnownCrewMemberIsReported()
    {
        var (reporter, before) = (new LevelReporter(), Reporter.Current);
        (Reporter.Current, FirebaseDelegate.AnalyticsEnabled) = (reporter, true);
        try
        {
            foreach (var level in new[] { 40, 41, 41 }) ApplyCrew($"'id': 7, 'symbol': 'voss', 'level': {level}");
            Assert.Equal(["level_achieved voss 41"], reporter.Events);
        }
        finally
        {
            (Reporter.Current, FirebaseDelegate.AnalyticsEnabled) = (before, false);
        }
    }

    [Fact]
    public void WhatIsReachedIsReportedOnce()
    {
        var (reporter, before) = (new LevelReporter(), Reporter.Current);
        Reporter.Current = reporter;
        Config.SetString("env", "production");
        AppsFlyerDelegate.Initialize();
        try
        {
            ApplyCrew(Veteran);
            ApplyCrew("'id': 7, 'equipment': [[3, 4]]");
            ApplyCrew("'id': 7, 'favorite': true");
            // Each start grants anew what the captain has.
            for (var i = 0; i < 2; i++) SkyvaultDelegate.grantAchievement("art_of_war");
            Assert.Equal([$"crew_immortalized {Member(7).symbol}", "af_achievement_unlocked art_of_war"], reporter.Events);
        }
        finally
        {
            Reporter.Current = before;
            Config.Reset("env");
            AppsFlyerDelegate.Initialize();
        }
    }

    [Fact]
    public void TheLastItemMakesImmortal()
    {
        ApplyCrew(Veteran);
        var member = Member(7);
        Assert.False(member.IsImmortal);
        ApplyCrew("'id': 7, 'equipment': [[3, 4]]");
        Assert.Equal((true, true, false), (member.IsImmortal, member.previousKnownIsImmortal, member.IsFrozen));
        ApplyCrew("'id': 7, 'level': 99");
        Assert.False(member.IsImmortal);
    }

    [Theory]
    [InlineData(0, 0, "100")]
    [InlineData(99, 0, "100")]
    [InlineData(100, 1, "100 +1")]
    [InlineData(999, 3, "100 +3")]
    [InlineData(1000, -1, "100 +4")]
    public void PointsOpenSlotsForContinuumEquipment(int points, int locked, string level)
    {
        Apply("'continuum_mission': {'id': 1, 'zentrit_cost_by_slot': [100, 250, 500, 1000]}");
        ApplyCrew($"{Veteran}, 'zentrits': {points}");
        Assert.Equal((locked, level), (Member(7).LockedRelikitSlotIndex, Member(7).DisplayedLevelString));
        Assert.Equal(0.6f, Crew.NormalizedZentrits(300, 2));
        ApplyCrew("'id': 7, 'level': 99");
        Assert.Equal("99", Member(7).DisplayedLevelString);
    }

    [Fact]
    public void SkillsAreListedByValueOrInTheirOwnOrder()
    {
        Apply("'config': {'id': 1, 'conflict': {'tired_crew_coefficient': 0.8}}");
        ApplyCrew("""
            'id': 7, 'skills': {'medicine_skill': {'core': 20}, 'command_skill': {'core': 500}, 'science_skill': {'core': 90}},
            'base_skills': {'medicine_skill': {'core': 900}, 'command_skill': {'core': 5}}
            """);
        var member = Member(7);
        Assert.Equal([new(Skill.command_skill, 500), new(Skill.science_skill, 90), new(Skill.medicine_skill, 20)], member.GetSkillEntries(true));
        Assert.Equal([new(Skill.command_skill, 5), new(Skill.medicine_skill, 900)], member.GetBaseSkillEntries());
        Assert.Same(member.GetSkillEntries(false), member.GetSkillEntries(true));
        Assert.Equal(20, member.GetLowestSkill()!.core);

        var changes = 0;
        member.Changed.Add(() => changes++);
        member.Tired = true;
        member.Tired = true;
        Assert.Equal((1, 400f, 500f, 0f), (changes, member.GetSkillValue(Skill.command_skill, true), member.GetSkillValue(Skill.command_skill, false), member.GetSkillValue(Skill.security_skill, true)));
        Assert.Equal(400, member.GetSkillEntries(true)[0].value);
    }

    [Fact]
    public void ItemsFitTheEmptySlotThatTakesThem()
    {
        ApplyCrew("""
            'id': 7, 'level': 20, 'equipment': [[0, 31], [1, 32], [2, 33]],
            'equipment_slots': [{'level': 1, 'archetype': 31}, {'level': 1, 'archetype': 32}, {'level': 1, 'archetype': 33}, {'level': 25, 'archetype': 34}]
            """);
        var member = Member(7);
        Assert.Equal((25, -1), (member.CanEquipLevel(34), member.CanEquipLevel(31)));
        ApplyCrew("'id': 7, 'level': 25");
        Assert.Equal(0, member.CanEquipLevel(34));

        var items = new HashSet<int> { 31, 34, 99 };
        member.RemoveUsefulEquipment(items);
        Assert.Equal([99], items);
    }

    [Fact]
    public void CopiesFuseUntilTheyAreFullAndThenWithOthers()
    {
        const string Copy = "'symbol': 'voss', 'archetype_id': 70, 'max_rarity': 5";
        ApplyCrew(
            $"'id': 1, {Copy}, 'rarity': 4, 'cross_fuse_targets': ['hale']",
            $"'id': 2, {Copy}, 'rarity': 2",
            $"'id': 3, {Copy}, 'rarity': 1, 'xp': 9",
            $"'id': 4, {Copy}, 'rarity': 1, 'xp': 5",
            $"'id': 5, {Copy}, 'rarity': 1, 'in_buy_back_state': true",
            "'id': 6, 'symbol': 'hale', 'archetype_id': 71, 'rarity': 1, 'max_rarity': 4");
        Assert.Equal([4, 3, 2], Member(1).FindCrewToFuse(true).Select(member => member.id));
        Assert.Empty(Member(5).FindCrewToFuse(true));
        Assert.Equal(Crew.Uniqueness.UNIQUE, Member(6).GetUniqueness());

        ApplyCrew("'id': 1, 'rarity': 5");
        Assert.Equal([6], Member(1).FindCrewToFuse(true).Select(member => member.id));
        Assert.Empty(Member(1).FindCrewToFuse(false));
        ApplyCrew("'id': 1, 'cross_fuse_targets': []");
        // Lists of texts are rebuilt, so there is nobody left to fuse with.
        Assert.Equal(Crew.Uniqueness.DUPLICATE, Member(1).GetUniqueness());
    }

    [Fact]
    public void ExperienceIsShownAsTheWayToTheNextLevel()
    {
        ApplyCrew("'id': 7, 'xp': 150, 'xp_for_current_level': 100, 'xp_for_next_level': 300, 'max_xp': 150");
        var member = Member(7);
        Assert.Equal((0.25f, 0.1f, true), (member.NormalizedXp, member.NormalizedXpRelative(20), member.XpSaturated));
        ApplyCrew("'id': 7, 'xp': 300, 'xp_for_current_level': 300, 'xp_for_next_level': 300");
        Assert.Equal((1f, 0f, 0.75f), (member.NormalizedXp, member.NormalizedXpRelative(20), member.PreviousNormalizedXp(250)));
    }

    [Fact]
    public void CrewIsListedInFourOrders()
    {
        ApplyCrew(
            "'id': 1, 'symbol': 'a', 'max_rarity': 4, 'rarity': 4, 'xp': 1, 'skills': {'command_skill': {'core': 5, 'range_max': 9}}",
            "'id': 2, 'symbol': 'b', 'max_rarity': 5, 'rarity': 1, 'xp': 8, 'skills': {'command_skill': {'core': 5, 'range_max': 1}, 'science_skill': {'core': 5, 'range_max': 1}}",
            "'id': 3, 'symbol': 'c', 'max_rarity': 5, 'rarity': 1, 'xp': 8",
            "'id': 4, 'symbol': 'd', 'max_rarity': 5, 'rarity': 1, 'xp': 9");

        string Order(Comparison<OwnedCrew> comparison)
        {
            var crew = Character.crew.ToList();
            crew.Sort(comparison);
            return string.Concat(crew.Select(member => member.symbol));
        }

        Assert.Equal("dcba", Order(Crew.CompareByRarity));
        Assert.Equal("badc", Order(Crew.CompareByCoreSum));
        Assert.Equal("abdc", Order(Crew.CompareByMaxRangeSum));
        Assert.Equal("da", Order(Crew.CompareCrewByRarityThenXP)[2..]);
        Assert.Equal(0, Crew.CompareByRarity(Member(1), Member(1)));
    }

    [Fact]
    public void PlayersFindCrewByWhatTheyRead()
    {
        Apply("'config': {'id': 1, 'trait_names': {'ostran': 'From Ostra', 'medic': 'Medic'}}");
        ApplyCrew("'id': 7, 'name': 'Ilka Voss', 'short_name': 'Captain', 'traits': ['ostran', 'medic'], 'traits_hidden': ['secret'], 'active_status': 'PendingOnVoyage'");
        var member = Member(7);
        Assert.All(["", null, "VOSS", "from o"], text => Assert.True(member.MatchesByNameOrTrait(text)));
        Assert.All(["ostran", "captain", "secret"], text => Assert.False(member.MatchesByNameOrTrait(text)));

        Assert.Equal((false, true, false), (member.HasTrait("secret", false), member.HasTrait("secret", true), member.HasTrait("Medic", true)));
        Assert.Equal("From Ostra, <#FF0000>Medic</color>", member.LocalizedTraitsArray(["medic"], new(1, 0, 0), false));
        Assert.Equal("", member.LocalizedTraitsArray([], new(1, 0, 0), true));
        Assert.Equal("On a voyage", member.LocalizedActiveStatus());
    }

    [Fact]
    public void AComparisonTellsWhatToAnimate()
    {
        var diff = new Crew.Snapshot.Diff();
        Assert.Equal((false, false, false, -1), (diff.SameCrew, diff.LeveledUp, diff.Immortalized, diff.SlotEquipped));

        ApplyCrew($"{Veteran}, 'equipment_rank': 3, 'xp': 5, 'skills': {{'command_skill': {{'core': 5, 'range_max': 4}}}}", "'id': 8");
        var member = Member(7);
        diff.Take(member);
        diff.Backup();
        ApplyCrew("'id': 7, 'equipment_rank': 4, 'xp': 6, 'equipment': [[3, 9]], 'ship_battle': {'evasion': 5, 'crit_bonus': 10}, 'skills': {'command_skill': {'core': 9, 'range_max': 5}}");
        diff.Take(member);
        Assert.True(diff.SameCrew && diff.Immortalized && diff.EquipmentRankUp && diff.XpChangedWithNoLevelUp && diff.HasProficiencyChange(Skill.command_skill));
        Assert.Equal((3, 2, 4, 0, 10), (diff.SlotEquipped, diff.NewRankBoarderIndex, diff.SkillDiff(Skill.command_skill), diff.SkillDiff(Skill.diplomacy_skill), diff.ShipCritBonusDiff));
        Assert.Equal(" evasion: 5, critBonus: 10", member.shipBonus!.ToString());

        diff.Backup();
        ApplyCrew("'id': 7, 'equipment_rank': 5");
        diff.Take(member);
        Assert.Equal((true, -1), (diff.EquipmentRankUp, diff.NewRankBoarderIndex));
        diff.Take(Member(8));
        Assert.False(diff.SameCrew);
    }

    [Fact]
    public void PortraitsOpenWithTheAccountsAgeOrByRight()
    {
        Apply("'player': {'id': 1, 'entitlements': {'granted': [{'symbol': 'founder'}]}}");
        var manifest = Read<CharacterMessages.AvatarManifestResponse>("""
            {'account_age_in_days': 10, 'avatars': [
              {'archetype_id': 1},
              {'archetype_id': 2, 'unlock_after_account_days_old': 11},
              {'archetype_id': 3, 'unlock_after_account_days_old': 11, 'override_entitlement': 'founder'},
              {'archetype_id': 4, 'require_entitlement': 'founder', 'unlock_after_account_days_old': 10},
              {'archetype_id': 5, 'require_entitlement': 'admiral', 'override_entitlement': 'founder'},
              null]}
            """);
        Assert.Equal([1, 3, 4], manifest.Avatars.Select(avatar => avatar.ArchetypeId));
    }

    private sealed class LevelReporter : IReporter
    {
        public List<string> Events { get; } = [];

        public void SetUser(string id) { }
        public void SetKey(string key, string value) { }
        public void Error(Exception exception) { }

        public void Event(string name, params ReadOnlySpan<(string Key, object Value)> values) =>
            Events.Add($"{name} {string.Join(' ', values.ToArray().Select(value => value.Value))}");
    }
}
