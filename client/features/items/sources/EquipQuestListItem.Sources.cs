/*
 * Fills a row for a quest or a faction's token and holds what following it does. SetQuest and
 * SetToken are called by SetSource, which has just reset the lock, texts and action, and which
 * picks the reward icon from _locked afterwards. The action they leave in _gotoSource runs later,
 * from a press on the row or from the details pane.
 */
using Game;

/// <remarks>What stands in the row, and whether the player can go there.</remarks>
public sealed partial class EquipQuestListItem
{
    private void SetQuest(ItemSource.QuestSource source)
    {
        var (mission, overview) = (_displayRec!.mission, _displayRec.questOverview);
        questInfoTxt.SetTextLocalized(source.type.ToString());
        questIconImg.ImageRef = new(source.type == ItemSource.Type.ShipBattle ? "ship_icon" : "halvorn_icon", Atlas);
        masteryImg.ImageRef = MasteryUtils.ToIconRef((int)source.mastery);
        ShowStars(overview?.Stars(source.mastery, starDisplay.Count) ?? 0);
        questEpisodeTxt.Value = "";

        var isStory = source.dispute == -1;
        // The player must not read of places that the story has not come to.
        var isSecret = source.PlaceUnknown && mission is not { IsContinuum: true } || overview is null;
        // A completed dispute hides the row only while its mission has not begun; a started or
        // completed mission stays listed.
        var isOver = !isStory && source.DisputeHistory is { completed: true } && !HasBegun(mission);
        Object.SetActive(!isSecret && !isOver);
        // Beyond this point the overview is not null, because a missing one counts as secret;
        // SetPlayOrShowMe relies on that.
        if (isSecret || isOver) return;

        // No action is set on this path, so _gotoSource stays null and the button in the details
        // pane rests.
        if (!HasBegun(mission))
        {
            // With an opening level of 12, a player at level 10 reads "MissionOpensAtLevel" with
            // 12, and one at level 12 reads "DisputeUndiscovered". A mission without a symbol
            // gives 0.
            _opensAt = mission?.symbol is { } symbol ? FeatureUnlocks.LevelFor(symbol) : 0;
            (_locked, _lockedText) = (true, _opensAt > Character.Get.level ? "MissionOpensAtLevel" : "DisputeUndiscovered");
            questEpisodeTxt.SetTextLocalized(_lockedText, _opensAt);
            return;
        }
        if (!isStory && source.DisputeHistory is { episode: not -1 } history && !mission!.IsContinuum) questEpisodeTxt.SetTextLocalized("EpisodeN", history.episode);
        else questEpisodeTxt.Value = mission!.episode_title ?? "";
        SetPlayOrShowMe(source.mastery);
    }

    private void SetPlayOrShowMe(Quest.MasteryLevel mastery)
    {
        var overview = _displayRec!.questOverview!;
        var isUndiscovered = overview.locked;
        // A level that the overview doesn't list comes back as null and so doesn't lock the row.
        _locked = isUndiscovered || overview.masteryLevels?.ElementAtOrDefault((int)mastery) is { locked: true };
        (_goText, _lockedText, _gotoSource) = !_locked ? ("Engage", "", GotoMission) : ("ShowMe", isUndiscovered ? "UndiscoveredMission" : "QuestLocked", (Action)ShowMission);
    }

    private void ShowMission()
    {
        OnFollow.Raise();
        var source = (ItemSource.QuestSource)_displayRec!.source!;
        if (source.Dispute is { } dispute) DisputePanel.Open(dispute, source.id, source.mastery);
        else if (_displayRec.mission is { } mission) DisputePanel.Open(mission, source.id, source.mastery);
    }

    private void GotoMission()
    {
        // Taken into locals so that the popup's callbacks keep this quest even if the row is given
        // another source meanwhile.
        var (overview, level, context) = (_displayRec!.questOverview!, ((ItemSource.QuestSource)_displayRec.source!).mastery, _context ?? NullQuestContext.Instance);
        QuestPopup.Build().CurrentQuest(overview).MasteryLevel(level)
            .OnSelected(quest =>
            {
                OnFollow.Raise();
                quest?.AtItsPlace(() => quest.OpenUI(context, level));
            })
            .OnWarp(() =>
            {
                UIMgr.Instance.FindPanel<QuestPopup>()?.CloseForGood();
                OnFollow.Raise();
            })
            .OnWarpComplete(context.Resume)
            .Show();
    }

    private void SetToken(ItemSource.TokenSource source)
    {
        questIconImg.ImageRef = new("shuttle_icon", Atlas);
        questInfoTxt.SetTextLocalized("ShuttleToken");
        questEpisodeTxt.Value = "";
        _locked = !source.HasTokens;
        (_goText, _lockedText, _gotoSource) = _locked ? ("ShowMe", "NoFactionTransmission", (Action)ShowTokenSource) : ("Engage", "", RedeemToken);
    }

    /// <summary>A missing charter is sold by its faction.</summary>
    private void ShowTokenSource()
    {
        if (ConfigFromServer.Instance.GetTokenInfo(_displayRec!.source!.id) is not { } token || Character.Get.FindFactionById(token.factionId) is not { } faction) return;
        FactionStorePanel.OfferToOpen(faction, token.symbol, _context);
    }

    private void RedeemToken() => FeatureUnlocks.CheckShuttleAdventure(async () =>
    {
        // The stack is looked up at the press, since tokens may have been spent after the row was
        // filled; with none left nothing is sent.
        if (Character.Get.FindSmallestStack(_displayRec!.source!.id) is not { } token) return;
        var reply = await ShuttleMessages.RedeemToken(token.id, _eventInstanceId).SendAsync(lockUI: true);
        // After an error OnFollow is not raised, so whoever shows the list is not told that the
        // player has left.
        if (ErrorPanel.TryHandleError(reply)) return;
        OnFollow.Raise();
        Item.ShowShuttle(reply);
    });

    private void ShowStars(int count)
    {
        for (var i = 0; i < starDisplay.Count; i++) starDisplay[i].SetActive(i < count);
    }

    private static bool HasBegun(Mission? mission) => mission is { state: Mission.State.Started or Mission.State.Completed };
}
