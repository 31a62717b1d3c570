/*
 * Plays through the screen on which a captain looks after a single crew member: equipping,
 * training, fusing, dismissing, calling back and pinning. The constructor opens the panel, and
 * most tests choose somebody in its roster, press what a player would press and wait with RunUntil
 * until the server's answer has reached the client. Roster, item panel and training are children
 * of the one panel, so a test often checks which of them is entered. What happens behind the
 * player's back, such as updates, faults or time running out, is brought about through Apply,
 * Server and Time.
 */
using Game.CrewQuarters;
using Kelm.Scripts.UI.Panels;

namespace Tests.Features.Crews;

/// <summary>One crew member in full, and what a captain does for it.</summary>
public sealed class CrewDetailsTests : GameTest
{
    /// <summary>
    /// HerCopy is the weaker copy of Isolde, not of Ilka. Oro has been dismissed and is found only
    /// among those who can be called back.
    /// </summary>
    private const int Ilka = 30, HerCopy = 33, Isolde = 34, Rosalind = 35, Oro = 37, Thalen = 38;

    private readonly CrewDetailsPanel _panel;

    public CrewDetailsTests() => _panel = Open<CrewDetailsPanel>();

    /// <summary>
    /// Inactive children are searched too, since the list may be hidden behind another part of the
    /// panel.
    /// </summary>
    private SelectCrewPanel Roster => _panel.Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!;

    private EquipItemPanel ItemPanel => _panel.Object.GetInChildren<EquipItemPanel>(includeInactive: true)!;

    private static OwnedCrew Crew(int id) => Character.Get.FindCrew(id)!;

    /// <summary>
    /// Chooses as a player would, then lets thirty frames pass so that the panel has caught up
    /// before a test presses anything.
    /// </summary>
    private void Choose(int id)
    {
        Roster.SelectCrew(Crew(id), playerDriven: true);
        Frames(30);
    }

    [Fact]
    public void EachPieceOfEquipmentTakesOnePress()
    {
        Choose(Thalen);
        RunUntil(() => Sees("Equip Folding Telescope"));
        Press("Equip Folding Telescope");
        // Both are awaited: the first piece has arrived on the crew member, and the same button
        // already offers the next.
        RunUntil(() => Crew(Thalen).equipment[0] != 0 && Sees("Equip Surgeon's Loupe"));
        Assert.True(Roster.isEntered);
        // What it does for the ship is told at once, too.
        Assert.Contains(SceneTree.FindAll<Text>(), text => text.Object.IsActive && text.Value.Contains($"Accuracy:</b> +{Crew(Thalen).shipBonus!.accuracy} "));
    }

    [Fact]
    public void WhatIsNotInTheHoldIsBuiltAndPutOnWithTheSamePress()
    {
        // Looks for somebody whose next step is to build, instead of naming one, so the test holds
        // as long as the captain has any such member.
        var crew = NextStep.FindCrew(crew => NextStep.For(crew).What == NextStep.Kind.Build)!;
        // Slot and credits are noted before the press, because the next step changes once the item
        // is on.
        var (slot, credits) = (NextStep.For(crew).Slot, Account.Instance.money);
        Choose(crew.id);
        RunUntil(() => SceneTree.FindAll<Text>().Exists(text => text.Value.StartsWith("Put on at once", StringComparison.Ordinal) && text.Object.IsActive));
        Press("nextStepBtn");
        RunUntil(() => crew.equipment[slot] != 0);
        Assert.True(Account.Instance.money < credits);
    }

    [Fact]
    public void TheBackKeyClosesTheInnermostFirst()
    {
        Choose(Thalen);
        // Opens the item panel, and the training is then laid over it. The back key must undo this
        // in reverse order: first the training, then the items, then the gallery, and the screen
        // itself last.
        _panel.CrewQuartersEquipmentPanelsController.OnEquipmentSlotClick(Crew(Thalen), 0);
        Press("trainBtn");
        var training = _panel.Object.GetInChildren<TrainingPopUpPanel>(includeInactive: true)!;
        Assert.True(training.isEntered);
        _panel.OnEscapePressed();
        Assert.Equal((false, true), (training.isEntered, ItemPanel.isEntered));
        _panel.OnEscapePressed();
        Assert.False(ItemPanel.isEntered);
        _panel.OpenGallery();
        _panel.OnEscapePressed();
        Assert.True(_panel.isEntered);
        // The gallery needs a moment to leave before the next press can count for the screen
        // itself.
        Frames(30);
        _panel.OnEscapePressed();
        Assert.False(_panel.isEntered);

        // The one who was shown last is there again.
        _panel.Open();
        Assert.Equal(Crew(Thalen), _panel.SelectedCrew);
    }

    /// <summary>What the screen showed is kept only for a player who comes straight back.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheDetailsButtonOfACardLeadsThereAndBack(bool comesBack)
    {
        var origin = new SceneObject("Origin", isRect: true).Add<OriginPanel>();
        RunUntil(() => origin.isInitialized);
        origin.Open();
        var card = Templates.Create<CrewCard>("CrewRowCard", origin.Object);
        // Without a screen to return to, the button is hidden; with one, it appears.
        card.detailsButton!.Setup(null, Crew(Isolde));
        Assert.False(card.detailsButton.Object.IsActive);
        card.detailsButton.Setup(typeof(OriginPanel), Crew(Isolde));
        card.detailsButton.Object.GetInChildren<Button>()!.OnClick.Raise();
        RunUntil(() => _panel.isEntered && _panel.PanelToReturn is not null);
        Assert.Equal((Crew(Isolde), false), (_panel.SelectedCrew, origin.isEntered));

        // The back key returns to the origin, whereas Close only leaves. Both forget the way back,
        // but only the return keeps the snapshot.
        if (comesBack) _panel.OnEscapePressed();
        else _panel.Close();
        Assert.Equal((false, comesBack, null), (_panel.isEntered, origin.isEntered, _panel.PanelToReturn));
        Assert.Equal(comesBack, UIMgr.Instance.TryGetSnapshot(origin, out _));
    }

    [Fact]
    public void WhoIsShownForAnotherScreenLeadsBackToIt()
    {
        // The constructor has opened the screen already, so it is left first; the test is about
        // entering it from elsewhere.
        UIMgr.Instance.ReturnToHUD();
        Run(CrewDetailsPanel.OpenAsDetails(Crew(Isolde), clearLastSelectedCrew: true));
        Assert.True(ItemPanel.isEntered);
        _panel.PanelToReturn = typeof(VipPanel);
        // A single press suffices here, although the item panel is open: with a screen to return
        // to, both close together instead of the innermost first.
        _panel.OnEscapePressed();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<VipPanel>());
        Assert.False(_panel.isEntered || ItemPanel.isEntered);
        _panel.PanelToReturn = null;
    }

    [Theory]
    [InlineData(Ilka, "DismissErrorBattlestation")]
    [InlineData(Rosalind, "DismissErrorVoyage")]
    [InlineData(32, "DismissErrorShuttle")]
    [InlineData(Thalen, "DismissErrorFavorite")]
    public void WhoIsBusyOrDearStays(int id, string reason)
    {
        // Each of them is made a favourite, the busy ones too. They must still hear of the
        // station, the voyage or the shuttle, so that reason goes before the favourite.
        Apply($"'crew': {{'id': {id}, 'favorite': true}}");
        Choose(id);
        Press("dismissBtn");
        RunUntil(() => Sees(LanguageManager.Get(reason, Crew(id).shortName)));
    }

    [Fact]
    public void TheOneGoesForWhomThePlayerWasAskedAndCanBeCalledBack()
    {
        Choose(Thalen);
        Press("dismissBtn");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>());
        // The list has changed behind the question.
        Roster.SelectCrew(Crew(Isolde), playerDriven: false);
        Answer("Dismiss");
        RunUntil(() => Crew(Thalen).inBuyBackState);
        // The question was about Thalen. Isolde, who was selected when it was answered, must stay.
        Assert.False(Crew(Isolde).inBuyBackState);

        Frames(400);
        Press("Recall");
        Choose(Thalen);
        // The price is worked out by the client and then awaited on the screen, so the button is
        // pressed only when the offer has been drawn.
        var honour = Character.Get.GetHonorValueOfCrew(Crew(Thalen), Crew(Thalen));
        RunUntil(() => Sees($"{FormatUtil.FormatAmount(honour)} Honour"));
        Press("buyBackBtn");
        Shown<PurchasePopupPanel>();
        Press("OK");
        RunUntil(() => !Crew(Thalen).inBuyBackState);
    }

    [Fact]
    public void WhoIsDismissedAsTheLastOfASearchMakesRoomForTheOthers()
    {
        Roster.Object.GetInChildren<SearchBar>(includeInactive: true)!.Open(Crew(Thalen).name);
        Choose(Thalen);
        // Makes sure that the search leaves nobody else, or the dismissal would not empty the
        // list.
        Assert.Single(Roster.AllCrew);
        Press("dismissBtn");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>());
        Answer("Dismiss");
        // The emptied search has to give way: the list holds others again, and the panel shows one
        // who is still aboard.
        RunUntil(() => Crew(Thalen).inBuyBackState && Roster.AllCrew.Count > 1 && _panel.SelectedCrew is Crew { inBuyBackState: false });
    }

    [Fact]
    public void WhatIsLookedForAboardHidesNobodyWhoCanBeCalledBack()
    {
        // By points, which lists only immortals.
        var orders = Roster.Object.GetInChildren<DropDown>(includeInactive: true)!;
        orders.Value = orders.Keys.Count - 1;
        Roster.Object.GetInChildren<SearchBar>(includeInactive: true)!.Open(Crew(Ilka).name);
        Assert.Equal([Crew(Ilka)], Roster.AllCrew);
        // Neither the order nor the search made for those aboard may narrow this list, or nobody
        // would be selected.
        Press("Recall");
        RunUntil(() => _panel.SelectedCrew is Crew { inBuyBackState: true });
    }

    [Fact]
    public void WhoeverRunsOutOfTimeBeforeThePlayersEyesIsGone()
    {
        Press("Recall");
        RunUntil(() => _panel.SelectedCrew is Crew { inBuyBackState: true });
        Time.Leap(TimeSpan.FromDays(2));
        // The leap alone does not remove anybody here; the message that the time is up is sent by
        // hand, as the screen would otherwise have to do it.
        ItemMessages.ExpireCrew(_panel.SelectedCrew!.InstanceId).Send();
        RunUntil(() => !Character.Get.HasCrewInBuyBack && _panel.SelectedCrew is null);
    }

    [Fact]
    public void SomebodyCanBeShownAfterNobody()
    {
        // With nobody to call back, the first press shows an empty list and the second returns to
        // the crew aboard. The log is read at the end, because an error on the way need not stop
        // the selection.
        Character.Get.crew.RemoveAll(crew => crew.inBuyBackState);
        Press("Recall");
        RunUntil(() => _panel.SelectedCrew is null);
        Frames(30);
        Press("Recall");
        RunUntil(() => _panel.SelectedCrew is not null);
        Assert.DoesNotContain(Logged, entry => entry.Level >= LogLevel.Error);
    }

    [Fact]
    public void WhoHasNoTwinIsLedToTheCitations()
    {
        // Wanted is somebody who can still rise, up to four, and for whom no copy is at hand even
        // when cross fusion is allowed.
        var alone = Character.Get.crew.Find(crew => crew is { Available: true, maxRarity: 4, rarity: < 4 } && crew.FindCrewToFuse(includeCrossFuse: true).Count == 0)!;
        // One item is put into the hold, which is the 1 in the count that the panel shows below.
        Merge(alone.FindCompatibleFuseItem()!, """{"quantity": 1}""");
        Choose(alone.id);
        Press("fuseBtn");
        Assert.True(Shown<FusionPanel>().ShowingFuseItem);
        Assert.True(Sees($"1/{alone.FuseItemCost}"));
    }

    [Fact]
    public void ARefusedHeartIsTakenBack()
    {
        Choose(Thalen);
        var heart = _panel.Object.GetAllInChildren<Toggle>().First(toggle => toggle.Name == "favoriteToggle");
        // The fault is set before the press, so the request fails after the heart has already been
        // switched. Both the toggle and the crew member must then go back.
        Server.Switches.Faults["crew/set_favorite"] = LocalServer.Fault.Error(503);
        Press(heart);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        Assert.False(heart.IsOn);
        Assert.False(Crew(Thalen).isFavorite);
    }

    /// <summary>Before somebody leaves for want of a bunk, the captain learns what else could become of them.</summary>
    [Fact]
    public void WhoMayLeaveCanBeFused()
    {
        // Only somebody with an expiration is told of fusion. Isolde's copy gets one here; Thalen
        // has none and sees no such hint.
        Crew(HerCopy).expiration = Timestamp.FromOffset(1000);
        Choose(HerCopy);
        Assert.True(Sees("Can be fused"));
        Choose(Thalen);
        Assert.False(Sees("Can be fused"));
    }

    [Fact]
    public void TheRosterBeginsWithThoseWhoStayAndAreDear()
    {
        Assert.Equal(Ilka, Roster.AllCrew[0].id);
        Assert.True(Roster.AllCrew[^1].InOverFlow);
        Assert.DoesNotContain(Crew(Oro), Roster.AllCrew);
        // Compared with herself she must come out equal, as a sort relies on it.
        Assert.Equal(0, CrewDetailsPanel.CompareCrew(Crew(Isolde), Crew(Isolde)));
    }

    /// <summary>A captain was to dress the copy at home while the one whom he trains was on a voyage.</summary>
    [Fact]
    public void NothingIsSpentOnASpareCopyAlsoWhileTheOtherIsAway()
    {
        var (better, spare) = (Crew(Isolde), Crew(HerCopy));
        // Which one is spare is asked before the states are changed, as it must not depend on who
        // is away.
        Assert.Equal((false, true), (better.IsSpare, spare.IsSpare));
        (better.activeLocation.status, spare.activeLocation.status) = (CrewActiveStatus.Idle, CrewActiveStatus.Idle);
        // With both at home the copy can be fused. With Isolde on a voyage that has to wait, and
        // the answer is to do nothing rather than to equip the copy.
        Assert.Equal(NextStep.Kind.Fuse, NextStep.For(spare).What);
        better.activeLocation.status = CrewActiveStatus.OnVoyage;
        Assert.Equal(NextStep.Kind.None, NextStep.For(spare).What);
        Choose(HerCopy);
        Assert.Equal((true, false), (Sees("There is a better twin"), Sees("Nothing to do here for now")));
        // A negative result puts the better one before her copy in the roster.
        Assert.True(CrewDetailsPanel.CompareCrew(better, spare) < 0);
    }

    [Fact]
    public void WhoeverIsPinnedComesFirstAndTheCardsSayWithWhomSomethingCanBeDone()
    {
        Choose(Isolde);
        var badges = CrewNotificationManager.instance;
        string Badge(int id) => CardOf(id).Object.GetAllInChildren<Text>().Single(text => text.Name == "countTxt").Value;
        // Thalen is second in the list, and the number on his card is the one that the
        // notification manager counts.
        Assert.Equal(("30 38", $"{badges.CrewNotificationCount(Crew(Thalen))}"), (First(2), Badge(Thalen)));

        Press("pinButton");
        // The pinned one joins the front group behind the two who were there, so Isolde comes
        // third.
        RunUntil(() => First(3) == "30 38 34");
        Frames(2);
        Assert.Contains(CardOf(Isolde).Object.GetAllInChildren<Box>(), mark => mark.Name == "imageDisplay");
        // Whoever comes next in the list is found from the new place.
        Roster.SelectPrevCandidate();
        // From the third place the previous one is Thalen in the second. Had the old place been
        // used, somebody else would be shown.
        Assert.Equal(Crew(Thalen), _panel.SelectedCrew);

        var before = badges.CrewNotificationCount(Crew(Thalen));
        Press("nextStepBtn");
        // One step done takes one from the count, and the card has to follow without being chosen
        // anew.
        RunUntil(() => badges.CrewNotificationCount(Crew(Thalen)) == before - 1);
        Assert.Equal($"{before - 1}", Badge(Thalen));
    }

    [Fact]
    public void ANewCaptainSeesFirstWhatMattersFirst()
    {
        Choose(Thalen);
        Account.Instance.SetNPEComplete(false);
        Frames(2);
        Assert.False(Sees("On the bridge"));
        // Find gives null for what cannot be pressed at the moment. The next step stays within
        // reach, while recalling, filtering and dismissing wait until the introduction is
        // complete.
        Assert.Equal([null, null, null], new[] { "Recall", "filter", "dismissBtn" }.Select(App.Pressable.Find));
        Assert.NotNull(App.Pressable.Find("nextStepBtn"));
        Account.Instance.SetNPEComplete(true);
        Frames(2);
        Assert.True(Sees("On the bridge"));
        Assert.NotNull(App.Pressable.Find("Recall"));
    }

    [Fact]
    public void TheTrainingSaysWhereThereIsMore()
    {
        Choose(Thalen);
        Press("trainBtn");
        Frames(30);
        // The toggle is kept, as it is the same object that is checked after the way to the
        // shuttles and back.
        var kind = _panel.Object.GetInChildren<CrewExperienceTrainingDisplay>()!.Toggle;
        Press(kind);
        Press("Shuttle missions");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ShuttleBayPanel>() && !_panel.isEntered);
        // Whoever comes back with some of it chooses it with one press.
        UIMgr.Instance.FindPanel<ShuttleBayPanel>()!.Return();
        RunUntil(() => _panel.isEntered);
        Press("trainBtn");
        Frames(30);
        // The choice made before leaving is not kept: on the return the toggle is off again.
        Assert.False(kind.IsOn);
    }

    [Fact]
    public void WhoHasLeftIsNoFavouriteWaitsForNothingAndIsNotShownAgain()
    {
        Press("Recall");
        Choose(Oro);
        Assert.Null(App.Pressable.Find("favoriteToggle"));
        Assert.False(Sees("Ready to equip"));
        ReadInEachLanguage();
        _panel.Close();
        _panel.Open();
        Frames(30);
        // Normally the last one shown is there again after reopening. Somebody who has been
        // dismissed is the exception, so another is selected.
        Assert.NotEqual(Crew(Oro), _panel.SelectedCrew);
    }

    [Fact]
    public void ASearchWithoutAHitSaysSoAndEndsWithTheFinder()
    {
        Press("filter");
        Press("search");
        Player.Type("zzz");
        Frames(5);
        Assert.True(Sees("Nobody aboard fits."));
        // The same button closes the finder, and the search must end with it, or the list would
        // stay empty with no sign of why.
        Press("filter");
        Assert.NotEmpty(Roster.AllCrew);
    }

    /// <summary>The ordinary item would be of no use to somebody who wears the equipment of the continuum.</summary>
    [Fact]
    public void TheSlotsOfAnImmortalTakeContinuumGear()
    {
        // The service must be there before Ilka is chosen, since her slots depend on the
        // continuum.
        Core.Service.ServiceManager.ProvideWithDefaultContainer(new Game.Continuum.ContinuumService());
        Choose(Ilka);
        var slots = _panel.Object.GetAllInChildren<EquipmentSlotPrefab>();
        Press(slots[0].button!);
        // The first slot is taken, so its item can be taken off; the second is empty and offers no
        // such thing. The panel for ordinary items stays shut for both.
        RunUntil(() => Sees("Hourglass Band") && Sees("Take off"));
        Assert.False(ItemPanel.isEntered);
        Press(slots[1].button!);
        RunUntil(() => Sees("Continuum gear") && !Sees("Take off"));
        Press("Borrowed Hour");
        RunUntil(() => Sees("Lasts 24 hours") && Sees("+70"));
        Press("_actionButton");
        RunUntil(() => Crew(Ilka).relikit[1] == 3414 && Sees("All"));
        // Its slot needs more points.
        Press(slots[3].button!);
        // The band is already worn in the first slot. Trying to put it into the fourth must end
        // with the notice that the slot is locked.
        RunUntil(() => Sees("Worn"));
        Press("Hourglass Band");
        Press("_actionButton");
        RunUntil(() => Sees("This slot is locked"));
    }

    [Fact]
    public void GainsWaitUntilThePlayerHasLeftTheMomentOfImmortality()
    {
        Server.Edit(player =>
        {
            var thalen = player.Character["crew"]!.AsArray().First(member => (int)member!["id"]! == Thalen)!;
            (thalen["level"], thalen["max_level"]) = (100, 100);
            // Thalen is set on the server to the highest level with nothing on, so that only the
            // four items are wanting. The client has to load the player again to see it.
            thalen["equipment"] = new System.Text.Json.Nodes.JsonArray();
        });
        LoadPlayer();
        Choose(Thalen);
        Frames(60);
        // Brings all four items and a higher skill in one update, so that immortality and a gain
        // to be shown coincide.
        Apply($"'crew': {{'id': {Thalen}, 'equipment': [[0, 3019], [1, 3024], [2, 3021], [3, 3019]], 'skills': {{'science_skill': {{'core': 9999, 'range_min': 1, 'range_max': 2}}}}}}");
        RunUntil(() => Sees("Immortal"));
        Assert.Empty(SceneTree.FindAll<CrewUpgradeEffect>());
        // The back key ends only the moment of immortality. The screen stays, and the effect that
        // was held back now appears.
        _panel.OnEscapePressed();
        Assert.True(_panel.isEntered);
        RunUntil(() => SceneTree.FindAll<CrewUpgradeEffect>().Any());
        // From now on the bar counts what the continuum gives.
        RunUntil(() => Sees("0 / 100"));
    }

    /// <summary>
    /// Finds the card by the crew member it holds now, so the result changes when the roster is
    /// sorted anew.
    /// </summary>
    private CrewCard CardOf(int id) => Roster.Object.GetAllInChildren<CrewCard>().First(card => card.crew?.id == id);

    private string First(int count) => string.Join(" ", Roster.AllCrew.Take(count).Select(crew => crew.id));

    /// <summary>
    /// A bare screen to come from. Its snapshot is empty, because the test asks only whether one is
    /// kept, not what is in it.
    /// </summary>
    private sealed class OriginPanel : UIPanel, ISnapshotable
    {
        public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

        public ISnapshot CreateSnapshot() => new Snapshot();
        public void RestoreSnapshot(ISnapshot snapshot)
        {
        }

        private sealed class Snapshot : ISnapshot;
    }
}
