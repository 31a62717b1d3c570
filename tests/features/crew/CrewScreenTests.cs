/*
 * Drives the screens for fusing, reviving, training, pinning and finding crew by simulated
 * presses, against a local server whose player and faults the tests can change. A test brings up a
 * panel, presses buttons by object name or caption, and then lets RunUntil go on until the screen
 * or the player's data shows the outcome. Requests and tweens take time, so what depends on them
 * is waited for, while plain assertions cover what must hold at that very moment. The ids,
 * captions and totals written here have to agree with the player whom the server signs in.
 */
using System.Text.Json.Nodes;
using Game;
using Game.CrewQuarters;

namespace Tests.Features.Crews;

/// <summary>The screens beside the crew's quarters, as a player uses them.</summary>
public sealed class CrewScreenTests : GameTest
{
    /// <summary>
    /// Asked for at each use and not kept in a field, so a sign-in or reload within a test cannot
    /// leave it pointing at an earlier object.
    /// </summary>
    private static Character Character => Character.Get;

    [Fact]
    public void FusionLeadsBackToWhoeverIsThere()
    {
        Open<FusionPanel>().Close();
        Crew? result = null;
        var (target, copy) = (Character.FindCrew(33)!, Character.FindCrew(34)!);
        FusionPanel.Show(target, target.FindCrewToFuse(includeCrossFuse: true), crew => result = crew);
        var panel = UIMgr.Instance.FindPanel<FusionPanel>()!;
        RunUntil(() => panel.isEntered && Tweens.HaveArrived);
        // With the copy chosen, the forecast is five stars at level 80; on the step to citations
        // it drops to 2 and 1. Rarity and level must both be worked out again whenever the choice
        // changes.
        Assert.Equal((5, 80, false), (panel.ExpectedRarity, panel.ExpectedLevel, panel.ShowingFuseItem));

        // There is nobody else, so the next are citations, of which there are none for five stars.
        Press("rightBtn");
        Assert.Equal((2, 1, true), (panel.ExpectedRarity, panel.ExpectedLevel, panel.ShowingFuseItem));
        // Other panels may hold a BuyButton as well, so the path picks out the one that belongs to
        // this panel.
        Assert.False(SceneTree.FindAll<BuyButton>().First(button => button.Object.Path.Contains("FusionPanel")).Interactable);
        // The copy and the citations are the two choices, so a second step to the right comes
        // round to the copy again, which is what gets fused below.
        Press("rightBtn");

        // Whoever is refused can try again.
        Server.Switches.Faults["crew/fuse"] = LocalServer.Fault.Once(503);
        Press("Fuse");
        Answer("confirmBtn");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        UIMgr.Instance.ClosePanel<ErrorPanel>();
        Rest();

        // Nothing is chosen again between the two attempts. The fault is spent on the first
        // request, so this one succeeds if the panel has kept its target and copy through the
        // refusal.
        Press("Fuse");
        RunUntil(() => Sees("Isolde Vey becomes part of one crew member with 5 of 5 stars, at level 80.") || Sees("Isolde Vey has many stars already. Both become one crew member with 5 of 5 stars, at level 80."));
        Press("confirmBtn");
        RunUntil(() => result is not null);
        // The caller gets the target itself, the panel has closed by then, and the copy is used
        // up, so its id finds nobody.
        Assert.Equal((target, false, null), (result, panel.isEntered, Character.FindCrew(copy.id)));
    }

    [Fact]
    public void TheCitationsAreThoseForWhoeverStandsOnTheLeft()
    {
        Open<FusionPanel>().Close();
        FusionPanel.Show(Character.FindCrew(42)!, [Character.FindCrew(33)!, Character.FindCrew(34)!], null);
        var panel = Shown<FusionPanel>();
        // Both sides of the panel name their button "rightBtn", so position alone tells them
        // apart: index 0 changes who stands on the left, index 1 what is fused into them.
        var next = panel.Object.GetAllInChildren<Button>().FindAll(button => button.Object.Name == "rightBtn").OrderBy(button => button.Transform.Position.X).ToList();
        // Two candidates were handed over, 33 and 34, so the first step goes from one to the other
        // and the second reaches the citations.
        Press(next[1]);
        Press(next[1]);
        RunUntil(() => panel.ShowingFuseItem && Sees("250/90"));
        // There are none for the best.
        Press(next[0]);
        // Both halves matter: the notice has to appear, and no count may be left standing beside
        // it from whoever stood there before.
        RunUntil(() => Sees(LanguageManager.Get("FusionPanel_NoCitations")) && !Sees("0/50"));
    }

    [Fact]
    public void ACollectionIsClaimedOpenedAndLeft()
    {
        SignInWithFewImmortals();
        Open<SpecialRewardPopup>().Close();
        Open<StasisVaultPanel>();
        var vault = UIMgr.Instance.FindPanel<StasisVaultPanel>()!;
        var songs = Character.cryoCollections.Find(collection => collection.name == "Strange Songs")!;
        RunUntil(() => songs.TotalCollectionCrew > 0 && Sees("Strange Songs"));
        Assert.Equal((2, 2), (Character.ClaimableMilestones, songs.TotalCrewOwned));
        // Taken before the claim, because the reward is checked further down as a difference of
        // 200.
        var honor = Account.Instance.honor;
        // Names the tiles from left to right. The pinned slot holds a tile of its own, which would
        // spoil the order and is left out.
        string[] Places() => [.. SceneTree.FindAll<CollectionItemPrefab>().Where(place => place.Object.Parent != vault.Object.Find("pinnedSlot")).OrderBy(place => place.Transform.Position.X).Select(place => place.Collection.name)];
        Assert.Equal(["Strange Songs", "The Lamplighters"], Places()[..2]);

        // Whoever is refused can try again.
        Server.Switches.Faults["cryo_collections/claim_milestone"] = LocalServer.Fault.Once(503);
        Press("Claim");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        UIMgr.Instance.ClosePanel<ErrorPanel>();
        // The refusal also has to end the reveal. The second press waits until the tiles are at
        // rest, so that it meets a button that can be pressed.
        RunUntil(() => !vault.IsRevealing && Tweens.HaveArrived);
        Press("Claim");
        // What is revealed is what has been claimed, not what comes next, and until then nobody changes places.
        RunUntil(() => Sees("Flight Simulator Hour"));
        Assert.Equal("Strange Songs", Places()[0]);
        RunUntil(() => Sees("Honour"));
        RunUntil(() => !SpecialRewardPopup.Get().isEntered && Character.ClaimableMilestones == 1);
        Assert.Equal((honor + 200, 2), (Account.Instance.honor, songs.currentMilestone.goal));
        RunUntil(() => Places()[0] == "The Lamplighters");

        vault.PinCollection(SceneTree.FindAll<CollectionItemPrefab>().First(tile => tile.Collection == songs));
        RunUntil(() => Tweens.HaveArrived);
        Assert.Equal(songs, vault.pinnedState);
        // A pinned collection lists its members whether they are aboard or not, so the picker is
        // measured against the whole collection and not against those owned.
        Assert.Equal(songs.TotalCollectionCrew, vault.Object.GetInChildren<SelectCrewPanel>()!.AllCrew.Count);

        // The back key leaves the innermost thing first.
        Press("Lunet");
        var details = vault.Object.GetInChildren<StasisVaultDetails>()!;
        RunUntil(() => details.isEntered && Sees("Bring back"));
        vault.OnEscapePressed();
        Assert.False(details.isEntered);

        // Whoever is back is aboard, also among the members.
        Answer("Lunet");
        Answer("Bring back");
        // Lunet was in this list before being brought back, so the symbol alone would match at
        // once. The positive id tells a member who is aboard from a mere entry.
        RunUntil(() => vault.Object.GetInChildren<SelectCrewPanel>()!.AllCrew.Exists(crew => crew is { symbol: "lunet_isk", id: > 0 }));
        RunUntil(() => !SpecialRewardPopup.Get().isEntered);

        // The details are gone, so this call undoes the pin and leaves the vault open; it takes
        // one more to close the vault itself.
        vault.OnEscapePressed();
        Assert.Equal((null, true), (vault.pinnedState, vault.isEntered));
        vault.OnEscapePressed();
        Assert.False(vault.isEntered);
    }

    [Fact]
    public void WhoeverIsRestoredIsShownAndGivenToTheCaller()
    {
        Open<SpecialRewardPopup>().Close();
        Crew? restored = null;
        var lunet = CryoCollection.MakeMockCrew(Run(Game.Archetype.ArchetypeCache.Get.FetchBySymbolAsync<Game.Archetype.CrewArchetype>("lunet_isk"))!, isImmortal: true);
        var limit = Character.crewLimit;
        // The limit is lowered on the client's own object to force the refusal, and has to be put
        // back before the second attempt can get past it.
        Character.crewLimit = 3;
        // Not waited for: the call goes on when the dialogs are answered, and that happens further
        // down in this same test.
        StasisVaultDetails.RestoreCrew(lunet, crew => restored = crew).Forget();
        RunUntil(() => Sees("There is no bunk free in the crew quarters. Make room first."));
        Press("OK");
        Character.crewLimit = limit;
        StasisVaultDetails.RestoreCrew(lunet, crew => restored = crew).Forget();
        RunUntil(() => Sees("You have 2,350."));
        Press("confirmBtn");
        RunUntil(() => restored is not null);
        Assert.Equal((true, "lunet_isk"), (restored!.IsImmortal, restored.symbol));
    }

    [Fact]
    public void TrainingOffersAsMuchAsCanBeLearnt()
    {
        LoadConfig();
        SignInAsVeteran();
        LoadContent();
        var popup = Templates.Create<TrainingPopUpPanel>("TrainingPopup", UIMgr.Root);
        var isolde = Character.FindCrew(33)!;
        popup.Open(isolde);
        RunUntil(() => popup.isEntered && Sees("Choose what to learn from. Shuttle missions bring more."));
        Press(popup.Object.GetAllInChildren<Toggle>().Last());
        // Choosing a trainer proposes as many as can be used, here 17 of 17. One less makes 16,
        // the caption of the button follows, and 17 - 16 leaves the one seen as "0/1" after
        // training.
        RunUntil(() => Sees("17/17"));
        Press("minus");
        Assert.True(Sees("16/17"));
        Press("Train ×16");
        RunUntil(() => isolde.xp > 0 && Sees("0/1"));
        // The second press of a double-click spends nothing.
        Assert.Null(App.Pressable.Find("Train"));
        // The experience is raised to its maximum on the server and fetched by LoadPlayer, so the
        // open popup has to notice a change that it did not cause.
        Server.Edit(player => player.Character["crew"]!.AsArray().Select(member => member!.AsObject()).First(member => (int)member["id"]! == 33)["xp"] = JsonValue.Create(isolde.maxXp));
        LoadPlayer();
        Novelty.Time = 0.3;
        RunUntil(() => Sees("There is nothing left to learn here."));
        Assert.Equal(0, popup.MaxTrainersToApply);
        // Nor does it lead into the shop, whose button has taken the place of the other.
        Frames(40);
        // The shop's button is held back for a while after it appears: not yet to be pressed after
        // 40 frames, but ready after 60 more.
        Assert.Null(App.Pressable.Find("Hall of Honour"));
        Frames(60);
        Assert.NotNull(App.Pressable.Find("Hall of Honour"));
    }

    [Fact]
    public void WhoeverIsOnAShuttleCanBeFoundThere()
    {
        Open<FusionPanel>().Close();
        // Member 39 is the one candidate and is away on a shuttle, hence the button that leads
        // there. Following it must also close the fusion panel.
        FusionPanel.Show(Character.FindCrew(33)!, [Character.FindCrew(39)!], null);
        Shown<FusionPanel>();
        Press("To the shuttle");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ShuttlePanel>());
        Assert.False(UIMgr.Instance.IsPanelOpen<FusionPanel>());
    }

    /// <summary>Nobody has those of another skill, also not those who are in storage or not met yet.</summary>
    [Fact]
    public void ACollectionIsSortedOutBySkill()
    {
        var members = Run(CollectionMessages.FetchCrewAsync(lockUI: false))!;
        var toggles = new Toggle[] { new SceneObject("skill").Add<Toggle>() };
        // The filter works on toggles, so a bare one is made and tied to the skill; no panel is
        // needed.
        var filter = new Kelm.Scripts.UI.Utility.SelectCrewPanelFilter.TogglesCrewFilter(new Dictionary<Toggle, Skill> { [toggles[0]] = Skill.medicine_skill }, 1);
        filter.SetSkill(Skill.medicine_skill);
        // The expected ids come straight from the fetched members. A candidate carries such an id
        // as its archetypeId, and sequences are compared in order, so the candidate list must keep
        // the order of the members.
        Assert.Equal(members.Where(member => member.Skills.Contains("medicine_skill")).Select(member => member.id),
            CryoCollection.CompileCandidateList(members).Where(filter.Filter).Select(crew => crew.archetypeId));
    }

    /// <summary>Also while something waits to be claimed, with which the vault begins otherwise.</summary>
    [Fact]
    public void WhoeverLooksElsewhereComesBackToTheSamePartOfTheVault()
    {
        var vault = Open<StasisVaultPanel>();
        Press("Crew");
        Rest();
        LookAway(vault);
        RunUntil(() => vault.Object.GetInChildren<SelectCrewPanel>() is { Object.IsActive: true });
        Press("Collections");
        Rest();
        vault.PinCollection(vault.Object.GetInChildren<CollectionItemPrefab>()!);
        // Noted before looking away. The count is compared too, because a pin that came back
        // without its list of members would otherwise pass.
        var (pinned, crew) = (vault.pinnedState, vault.Object.GetInChildren<SelectCrewPanel>()!.AllCrew.Count);
        LookAway(vault);
        RunUntil(() => vault.pinnedState == pinned && vault.Object.GetInChildren<SelectCrewPanel>()!.AllCrew.Count == crew);
    }

    [Fact]
    public void APinInTheVaultShowsAtOnce()
    {
        Open<StasisVaultPanel>();
        var vault = UIMgr.Instance.FindPanel<StasisVaultPanel>()!;
        Press("Crew");
        Rest();
        var picker = vault.Object.GetInChildren<SelectCrewPanel>()!;
        var last = picker.AllCrew.Last(crew => crew.id > 0);
        // Were the chosen member first already, the pin would move nobody and the test would prove
        // nothing.
        Assert.NotSame(last, picker.AllCrew[0]);
        Do(Game.PinnedCrew.PinnedCrewMessages.StasisPin(last.archetypeId));
        // Earlier pins may stand ahead of the new one, so it is looked for among as many places as
        // there are pins, and not in the first place.
        RunUntil(() => picker.AllCrew.Take(StasisPins).Contains(last));
    }

    private static int StasisPins => Game.PinnedCrew.StasisPinsRoot.Get.GetArchetypeList().Count;

    [Fact]
    public void EachWayToACrewMemberLeadsToItsPlace()
    {
        LoadConfig();
        // Nothing else waits for the captain on the way.
        SignInAsVeteran(player => (player.Character["behold_reward_rolls"], player.Character["voyage"]) = (new JsonArray(), new JsonArray()));
        Open<HUD>();
        foreach (var (source, panel) in new (CrewSource, Type)[]
        {
            (new("crafting"), typeof(Game.CrewCrafting.CrewCraftingPanel)), (new("voyage"), typeof(VoyageSelectPanel)), (new("collections"), typeof(StasisVaultPanel)),
            (new("achievement"), typeof(CharacterPanel)), (new("captains_bridge"), typeof(Game.CaptainsBridge.UI.CaptainsBridgePanel)),
        })
        {
            CrewSourceService.GoToSource(source);
            RunUntil(() => UIMgr.Instance.FindPanelByName(panel.Name) is { isEntered: true }, source.Key);
            Rest();
            // Each round starts from the HUD, so a panel left open by one source cannot pass for
            // the goal of the next.
            UIMgr.Instance.ReturnToHUD();
            Rest();
        }
    }

    [Fact]
    public void ACrewMemberIsHadWhereTheServerSays()
    {
        LoadConfig();
        SignInAsVeteran();
        var service = Run(CrewSourceService.InitializeAsync(2));
        // Builds a member from nothing but the symbol and the id under which the server's world
        // knows it, and joins the keys of its sources. The first expectation thus names two
        // sources, "event" and "crafting", in that order.
        string Sources(string symbol) => string.Join(" ", service.SourcesForCrew(new OwnedCrew { symbol = symbol, archetypeId = (int)new LocalServer.World().Find("crew", symbol)!["id"]! }).Select(source => source.Key));
        Assert.Equal(["event crafting", "crafting", "voyage", "captains_bridge"], new[] { "corin_asher", "rafe_ellingham", "thalen_mourne", "sigrun_ashfell" }.Select(Sources));
    }
}
