/*
 * Signs a captain in at a given level, brings him to the home screen and collects what the game
 * proposes to him there, on the map, in events and in the mail. The constructor does the whole
 * set-up; after it, a visit either proposes, follows one proposal, or looks around or plays
 * stories and hands the captain back as a KeptCaptain. That state goes into the constructor of a
 * later visit, which is how changes outlive a sign-in. The names given to proposals here are
 * looked up again by Follow in another visit, so they have to come out the same after a new
 * sign-in.
 */
using App;
using Core.Service;
using Game.Archetype;
using Game.Continuum;
using LocalServer;
using static Tests.Features.Proposals.Proposal;

namespace Tests.Features.Proposals;

/// <summary>One sign-in of a captain who rose by playing. He is at home, and sees what is proposed.</summary>
internal sealed partial class ProposalVisit : GameTest
{
    /// <summary>
    /// The first bounds how many distinct ids LookAround looks up, as recipes keep refilling its
    /// queue; the second is how many characters SaidBy keeps.
    /// </summary>
    private const int ThingsSought = 20, Longest = 90;

    private static readonly World _world = new();

    /// <summary>
    /// Golden() ranks these paths behind others, so that a press goes first to what has become
    /// golden since the sign-in.
    /// </summary>
    private readonly HashSet<string> _goldenAtHome;

    /// <param name="captain">How he was left after another visit; null for the morning after he has come to this level.</param>
    public ProposalVisit(int level, KeptCaptain? captain)
    {
        LoadConfig();
        LoadPlatform();
        // The kept state replaces the risen player during the sign-in itself, before any panel is
        // loaded; with null he stays as he has risen.
        SignInAsRisen(level, player => captain?.Replace(player, Time.GetUtcNow()));
        SignInToShops();
        ServiceManager.ProvideWithDefaultContainer(new ContinuumService());
        LoadPanels();
        Open<HUD>();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<HUDHideable>());
        Run(UIMgr.Instance.EnsurePanelAsync<SectorMapUIPanel>());
        Rest();
        _goldenAtHome = [.. Goldens().Select(static what => what.Path)];
        // Both logs are emptied last, because Follow reports whatever stands in them as REFUSED or
        // LOGGED, and noise from the set-up would count against the proposal.
        Logged.Clear();
        ServerLog.Clear();
    }

    private static CallToActionManager Calls => CallToActionManager.instance;

    /// <summary>Opens each screen that has a place, and asks where the things are found that the crew lacks.</summary>
    public KeptCaptain LookAround()
    {
        foreach (var place in GamePlaces.All.Where(static place => place is { Exists: true, IsLocked: false, Panel: not null }))
        {
            place.Open();
            Rest();
            GoHome();
        }
        // A slot is empty where the equipment at the same index is 0: with equipment 0, 7, 0 the
        // first and third slots are sought. Members without slots add nothing.
        var sought = new Queue<int>(Character.Get.crew.SelectMany(static member => member.equipmentSlots?.Where((slot, i) => member.equipment[i] == 0) ?? []).Select(static slot => slot.archetypeId).Distinct());
        var seen = new HashSet<int>();
        while (sought.TryDequeue(out var id) && seen.Count < ThingsSought)
        {
            // An id is marked before it is fetched, so recipes that share a part or lead back to
            // each other can't keep the loop going. Ids without an archetype count towards the
            // limit too.
            if (!seen.Add(id) || Run(ArchetypeCache.Get.FetchByIdAsync<ItemArchetype>(id)) is not { } item) continue;
            if (item is IGettableItemArchetype gettable) Run(gettable.EnrichSourcesAsync());
            // Parts join the end of the queue, so what the crew itself lacks is looked up before
            // what it is made of.
            if (item is ICraftableItemArchetype { Recipe: { } recipe }) foreach (var part in recipe.demands) sought.Enqueue(part.archetypeId);
        }
        Assert.Empty(ServerLog);
        return Leave();
    }

    /// <summary>Does as if he had played all that waits.</summary>
    public KeptCaptain PlayStories() => Leave(static player =>
    {
        foreach (var story in player.Character["accepted_missions"].Objects())
        {
            // What has never been played can't be repeated for its stars.
            if (story.Int("stars_earned", 0) == 0) story["stars_earned"] = story.Int("total_stars", 0);
            // The stars above are filled in just for stories with none: 0 of 12 becomes 12, while
            // 5 of 12 stays 5.
            story["state"] = "Completed";
            story.Remove("current_quest");
            foreach (var quest in story["quests"].Objects()) quest["locked"] = false;
        }
        foreach (var list in new[] { "freestanding_quests", "disputes" }) player.Character[list]!.AsArray().Clear();
        // Whoever calls next does so tomorrow.
        player.Hidden.Remove("awaited");
    });

    /// <summary>All that is proposed to him now.</summary>
    public List<Proposal> Propose()
    {
        Calls.SetSortedCallsToAction();
        // The list is filled at once, while home is still on top; AtHome asks what can be pressed,
        // and the visits below open other screens.
        List<Proposal> found =
        [
            .. AtHome().Select(static what => new Proposal(Source.Home, NameOf(what), SaidBy(what))),
            .. GamePlaces.All.Where(static place => place is { Home: not null, Weight: > 0 } and not HomeMenu).Select(static place => new Proposal(Source.Badge, place.GetType().Name, place.Text)),
            .. Calls.all.Where(static call => !call.IsOver).Select(static call => new Proposal(Source.Map, NameOf(call), $"{call.state}")),
            .. Areas().Distinct().Where(NavigationHelper.LeadsSomewhere).Select(static area => new Proposal(Source.Area, area, "Go there")),
            .. _world["campaigns"].Objects().Where(static campaign => campaign.Text("event", "") == "level_up.captain" && int.Parse(campaign.Text("payload")) <= Character.Get.level)
                .SelectMany(static campaign => campaign["buttons"].Objects()).Select(static button => new Proposal(Source.Message, button.Text("leads_to"), button.Text("text"))),
        ];
        if (GamePlaces.Get<EventsPlace>() is { Exists: true, IsLocked: false } events)
        {
            Visit(events);
            // An event is named by its position among the cards, which Begin parses and hands to
            // ElementAt. Both must go through Cards(), or the number points at another event.
            found.AddRange(Cards().Select(static (card, i) => new Proposal(Source.Event, $"{i}", SaidBy(card.Object))));
            GoHome();
        }
        Visit(GamePlaces.Get<MailPlace>());
        found.AddRange(Letters().Select(static letter => new Proposal(Source.Letter, NameOfLetter(letter), SaidBy(letter))));
        return [.. found.Distinct()];
    }

    /// <summary>Where his tasks lead, and those of any other day that ask for nothing special.</summary>
    private static IEnumerable<string> Areas()
    {
        var level = Character.Get.level;
        foreach (var task in Character.Get.dailyActivities.Where(static task => task is { Showable: true, HasRewards: true, Claimable: false, area.Length: > 0 })) yield return task.area!;
        foreach (var task in _world["tasks"].AsObject().SelectMany(static list => list.Value.Objects()).Where(task => !task.ContainsKey("needs") && task.Int("min_level", 1) <= level)) yield return task.Text("area");
        if (!Account.Instance.InFleet) yield break;
        // A goal drops out if the place of its feature is known and locked; one whose feature has
        // no place stays.
        foreach (var goal in _world["fleetgoals"].Objects().Where(static goal => !goal.ContainsKey("feature") || GamePlaces.OfFeature(goal.Text("feature")) is not { IsLocked: true })) yield return goal.Text("area");
    }

    /// <summary>
    /// The change comes before the snapshot, within the same edit, so what is kept already contains
    /// it. The time is kept along with the player, and Replace is given the later one.
    /// </summary>
    private KeptCaptain Leave(Action<PlayerState>? change = null)
    {
        KeptCaptain? kept = null;
        Server.Edit(player =>
        {
            change?.Invoke(player);
            kept = new(player, Time.GetUtcNow());
        });
        return kept!;
    }

    private static IEnumerable<SceneObject> AtHome() => Pressable.All().Where(static what => what.GetInParents<QuestNotifier>() is not null || what.GetInParents<NextGoalCall>() is not null
        || what.GetInParents<HomeSlot>() is { Area: HomeArea.Rows } || what.Get<Button>() is { Shine: > 0 });

    private static IEnumerable<SceneObject> Letters() => Pressable.All().Where(static what => what.Name == "envelope");

    /// <summary>The events that can be taken part in; others are only looked at.</summary>
    private static IEnumerable<EventHUBCard> Cards() => SceneTree.FindAll<EventHUBCard>().Where(static card => card.Object.IsVisibleInHierarchy()
        && card.Object.GetAllInChildren<Button>().Exists(static button => button.Label?.Key is { } key and not ("Review" or "Preview")));

    private static IEnumerable<SceneObject> Goldens() => Pressable.All().Where(static what => what.Get<Button>() is { Shine: > 0 });

    /// <summary>
    /// A quest goes by its symbol, anything else by its path in the scene.
    /// </summary>
    private static string NameOf(SceneObject what) => what.GetInParents<QuestNotifier>() is { } quest ? $"quest {quest.GetQuest().symbol}" : what.Path;

    private static string NameOf(NavMapCallToAction call) => $"{call.externalType} {call.externalId}";

    /// <summary>Who has written it, and about what. When it expires changes.</summary>
    private static string NameOfLetter(SceneObject letter) => string.Join(" / ", TextsOf(letter).Take(2));

    /// <summary>
    /// Something without a readable text is called by its object's name, so a proposal still says
    /// something in the report.
    /// </summary>
    private static string SaidBy(SceneObject what) => Cut(string.Join(" / ", TextsOf(what).DefaultIfEmpty(what.Name)), Longest);

    private static IEnumerable<string> TextsOf(SceneObject what) =>
        what.GetAllInChildren<Text>().Where(static text => text.Object.IsVisibleInHierarchy() && text.Value.Length > 1).Select(static text => text.Value).Distinct();

    /// <summary>
    /// The ellipsis comes on top of the length: 95 characters cut to 90 give 91. Line breaks become
    /// spaces to keep each way on one line of the report.
    /// </summary>
    private static string Cut(string text, int length) => (text.Length <= length ? text : text[..length] + "…").Replace('\n', ' ');

    private static void Visit(GamePlace place)
    {
        place.Open();
        Rest();
    }

    private static void GoHome()
    {
        // The map has to be left first, since IsHome doesn't hold in map mode even when the HUD is
        // on top.
        if (HUD.IsMapMode) GamePlaces.Get<SystemViewPlace>().Open();
        UIMgr.Instance.ReturnToHUD();
        Rest();
    }
}
