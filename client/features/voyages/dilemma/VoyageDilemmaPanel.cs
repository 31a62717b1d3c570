/*
 * Shows the unresolved dilemma of the player's common voyage, sends the chosen answer to the
 * server and then shows the outcome and its rewards. OnEnter picks voyage and dilemma,
 * SetUpOptions gives each answer a crew member and a callback, and ChooseAsync does the rest once
 * an answer is picked. The two fields for voyage and dilemma are set only while the panel is in
 * use; OnExit clears them, which is how a choice still waiting for a reply notices that it must
 * stop.
 */
using ServerState.Voyage;
using Voyages;

/// <summary>A choice that the voyage waits for. Beside each answer stands who would see to it.</summary>
public sealed class VoyageDilemmaPanel : UIPanel
{
    private readonly VoyageSky sky = null!;
    private readonly DilemmaPanelAnimation panelAnimation = null!;
    private readonly List<WebSprite> narrativeVignettes = [];
    private readonly Text dilemmaHeaderTxt = null!;
    private readonly Text dilemmaSynopsisTxt = null!;
    private readonly Text resolutionSynopsisTxt = null!;
    private readonly List<DilemmaOption> options = [];
    private readonly WebSprite character2Sprite = null!;
    private readonly Button okButton = null!;

    private Voyage? _voyage;
    private Dilemma? _dilemma;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>Has the voyage come to one, which takes the rights of the sample captain.</summary>
    public override async void OpenSample()
    {
        if (await SampleVoyage.UnderWayAsync() is not { } voyage) return;
        if (voyage.dilemma is not { state: Dilemma.State.unresolved })
        {
            // The dilemma is queued first, then the voyage is moved on by the time of one
            // narrative event, cut to whole seconds.
            await VoyageMessages.QueueDilemma(voyage.id, "the_last_orchard").SendAsync(lockUI: true);
            await VoyageMessages.FastForward(voyage.id, (int)VoyageService.Instance.VoyagesSecondsPerNarrativeEvent).SendAsync(lockUI: true);
        }
        Open();
    }

    protected override void OnEnter()
    {
        _voyage = VoyageService.Instance.FindActiveCommon();
        _dilemma = _voyage?.dilemma;
        // Without a voyage or an open dilemma there is nothing to ask, so the panel gives way to
        // the HUD before anything is filled in.
        if (_voyage is null || _dilemma is not { state: Dilemma.State.unresolved } dilemma)
        {
            UIMgr.Instance.ReturnToHUD();
            return;
        }
        sky.Show(Character.Get.FindShip(_voyage.shipId));
        foreach (var vignette in narrativeVignettes) vignette.ImageRef = new($"narrative_vignettes/{dilemma.icon}");
        dilemmaHeaderTxt.Value = dilemma.title ?? "";
        dilemmaSynopsisTxt.Value = dilemma.intro ?? "";
        character2Sprite.ImageRef = Character.Get.crewAvatar?.fullBody ?? _voyage.crewSlots.FirstOrDefault()?.crew?.full_body;
        SetUpOptions(_voyage, dilemma);
        // Stays locked until ChooseAsync has shown the outcome and the last reward.
        okButton.Interactable = false;
        StartRoutine(panelAnimation.DilemmaAnimTiming(options.ConvertAll(static option => option.Object)));
    }

    protected override void OnExit()
    {
        StopRoutines();
        panelAnimation.CancelAnimation();
        (_voyage, _dilemma) = (null, null);
    }

    /// <summary>Nobody stands beside two answers; and where nobody is left, nobody does.</summary>
    private void SetUpOptions(Voyage voyage, Dilemma dilemma)
    {
        var taken = new HashSet<OwnedCrew>();
        for (var i = 0; i < options.Count; i++)
        {
            var answer = dilemma.resolutions.ElementAtOrDefault(i);
            options[i].IsUsed = answer is not null;
            if (answer is null) continue;
            // Takes the seated crew whose post, not whose own skills, has the skill of the answer;
            // empty posts drop out. If two answers need the same skill and one such member is
            // aboard, the first answer gets that member and the second gets null.
            var free = voyage.crewSlots.Where(slot => SkillUtil.ToString(slot.skill) == answer.skill).Select(slot => slot.crew).OfType<OwnedCrew>().Where(member => !taken.Contains(member)).ToList();
            var chosen = free.Count > 0 ? free[Chance.Range(0, free.Count)] : null;
            if (chosen is not null) taken.Add(chosen);
            // The callback needs its own copy, since a for loop shares one i among its lambdas and
            // each would later see options.Count.
            var index = i;
            options[i].Set(answer, chosen, () => ChooseAsync(index).Forget());
        }
    }

    private async Task ChooseAsync(int index)
    {
        if (_voyage is not { } voyage || _dilemma is not { } dilemma) return;
        var answer = dilemma.resolutions[index];
        var reply = await VoyageMessages.ResolveDilemma(voyage.id, dilemma.id, index).SendAsync(lockUI: true);
        // The panel may have been left, or entered for another dilemma, during the wait. Comparing
        // with the local copy keeps an old reply from touching the new content.
        if (ErrorPanel.TryHandleError(reply) || _dilemma != dilemma) return;

        // Only the first symbol of the outro crew counts. If it is missing or matches nobody
        // aboard, actor is null and the animation leaves the character hidden.
        var actor = answer.outro_crew.FirstOrDefault() is { } symbol ? voyage.crewSlots.Find(slot => slot.crew?.symbol == symbol)?.crew : null;
        character2Sprite.ImageRef = actor?.full_body;
        resolutionSynopsisTxt.Value = answer.outro ?? "";
        StartRoutine(panelAnimation.ResolutionAnimTiming(hasCharacter: actor is not null));
        // Rewards are shown one at a time, each awaited before the next; a reply without loot
        // skips the loop.
        foreach (var reward in reply.ConvertTo<Rewards.EphemeralResponse>().rewards?.loot ?? [])
        {
            if (reward.type == Reward.Type.behold) await Game.BeholdPanel.OpenAsync(reward);
            else
            {
                await SpecialRewardPopup.RevealAsync(popup => UpdateRewardsCommand.Reveal(popup, reward));
                reward.claimed = true;
            }
            // Checked after each reward, because every reveal is another wait in which the panel
            // can close.
            if (_dilemma != dilemma) return;
        }
        var tokens = new Game.SeasonalEventShop.SeasonalEventClaimedTokens();
        reply.DeserializeInto("conquest_tokens_rewards", tokens);
        if (tokens.ConquestTokensAdded > 0) await SpecialRewardPopup.RevealAsync(popup => popup.ShowSeasonalEventTokenReward(tokens, displayTime: 1));
        okButton.Interactable = true;
    }

    private void Leave()
    {
        // The voyage is handed over before Return, because OnExit sets the field to null.
        VoyageDetailsPanel.PassBy(_voyage);
        Return();
    }

    private void GoBackToLog() => UIMgr.Instance.GotoPanel<VoyageDetailsPanel>();
}
