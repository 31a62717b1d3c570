/*
 * Plays the game as a simulated captain against a test server, on a clock that the code itself
 * moves on. SpendEveningAsync signs him in and repeats PlayAsync until bedtime; PlayAsync tries
 * the possible deeds in a fixed order and stops at the first that returns a text. The deeds read
 * the server's own player state and change it by requests, so the next decision sees what the last
 * one did. Spend lets time pass for a deed, and a minute goes by when there is none. Teams and
 * counts of repeated quests last for one evening, while wishes and defeats outlive it.
 */
using System.Text;
using System.Text.Json.Nodes;
using Core.Serialization.SmallerJSON;
using LocalServer;
using ShipBattle;
using Rules = LocalServer;

namespace Tests.Server;

/// <summary>
/// A new captain who plays sensibly. He looks at what the server keeps for him and changes it by requests only, and everything takes him
/// as long as it takes a player.
/// </summary>
internal sealed partial class NewCaptain
{
    /// <summary>How long somebody plays who has much time in the evenings, and somebody who looks in.</summary>
    public const int BusyMinutes = 75, CasualMinutes = 25;

    public static readonly DateTimeOffset FirstEvening = new(2031, 3, 1, 19, 0, 0, TimeSpan.Zero);

    // The client's numbers of currencies.
    private const int Merits = 2, Energy = 3;
    /// <summary>
    /// NightShift is in minutes before bedtime: in the last 5 he recalls a voyage and sends off
    /// shuttles that return after bedtime, and a new voyage needs more than twice as many left.
    /// TripSeconds is what any journey costs him.
    /// </summary>
    private const int CadetLevel = 5, NightShift = 5, TripSeconds = 20;
    /// <summary>
    /// Either bound brings a voyage home: hp below 600, or a log_index that has reached 540.
    /// </summary>
    private const int VoyageReserve = 600, LongVoyage = 3 * 180;

    // What the weakest of a team brings to a challenge, in parts of its difficulty, for a try to make sense; less will do when there is nothing else.
    private const double Confidence = 1, Courage = 0.85;

    // Whoever has played a quest so often wants to see another one that evening, and sooner when it only teaches the crew something.
    private const int MostRepeats = 4, MostLessons = 3;
    /// <summary>
    /// BestOfSkill limits who is considered for a conflict, and with it the number of teams to try.
    /// HarderIsBetter is added once per mastery level, so the highest of three gains 40, still less
    /// than the 100 of a star.
    /// </summary>
    private const int BestOfSkill = 2, HarderIsBetter = 20;

    /// <summary>
    /// Up to FewCrew everybody is a favourite; beyond that three for each of the six skills are, 18
    /// at most and fewer when somebody leads in several. EnergyADay counts exchanges, not units of
    /// energy.
    /// </summary>
    private const int FewCrew = 15, EnergyADay = 2, LessonsAtOnce = 3;

    private static readonly string[] _skills = ["command_skill", "diplomacy_skill", "engineering_skill", "security_skill", "medicine_skill", "science_skill"];

    /// <summary>
    /// Keeps what Promise has worked out. The value depends on the archetype, the stars and the
    /// skill alone, so it stays right for the captain's whole life; another star makes another key.
    /// </summary>
    private readonly Dictionary<(int Crew, int Stars, string Skill), double> _promises = [];
    private readonly TestServer _server;
    private readonly ManualTime _time;
    private readonly World _world = new();
    private readonly StringBuilder _diary = new();
    /// <summary>
    /// Maps a wish to the moment when his patience with it ends. Wish adds and removes the entries.
    /// </summary>
    private readonly Dictionary<string, DateTimeOffset> _wishes = [];
    /// <summary>
    /// Counts by quest, not by mastery level, so playing one level also uses up the tries of the
    /// others. Cleared at each sign-in.
    /// </summary>
    private readonly Dictionary<int, int> _repeats = [];
    /// <summary>
    /// The team last chosen for a quest and mastery. It spares the search through all trios when
    /// the same quest comes up again that evening.
    /// </summary>
    private readonly Dictionary<(int Quest, int Mastery), List<JsonObject>> _teams = [];
    /// <summary>
    /// The strength of the ship with which he gave a quest up. It isn't cleared in the evening,
    /// since only a stronger ship changes the outcome.
    /// </summary>
    private readonly Dictionary<(int Quest, int Mastery), int> _defeats = [];
    /// <summary>
    /// Battles lost once at a given strength. A second loss at the same strength moves on to the
    /// defeats.
    /// </summary>
    private readonly HashSet<(int Quest, int Mastery, int Strength)> _closeOnes = [];
    /// <summary>
    /// Set in the constructor and then kept. The reading properties go through it afresh at each
    /// use, so they show the state after the latest request.
    /// </summary>
    private PlayerState _player = null!;
    /// <summary>
    /// The end of the current evening, set at sign-in; the methods for voyages and shuttles plan by
    /// it.
    /// </summary>
    private DateTimeOffset _bedtime;
    private bool _isShort;

    public NewCaptain(TestServer server, ManualTime time)
    {
        (_server, _time) = (server, time);
        // He holds on to the very object that the server works with. That is why replies are
        // mostly ignored here: after a request the change is read from this state. Writing to it
        // directly would go round the server's rules, so he only reads.
        server.Game.Edit(player => _player = player);
    }

    public int Level => Character.Int("level");

    public int EnergyLeft => Rules.Energy.Balance(Character, Now);

    /// <summary>How often he plays again, on one level, what has no star left for him.</summary>
    public int MostRepetitions { get; init; } = int.MaxValue;

    /// <summary>Whether he looks who serves at the stations of his ship before a quest's battle.</summary>
    public bool ChoosesForBattles { get; init; }

    /// <summary>How often he has done so, by the level that he had.</summary>
    public Dictionary<int, int> Repetitions { get; } = [];

    /// <summary>Each level that he has reached, at the moment when he does.</summary>
    public event Action<PlayerState, int>? Rose;

    /// <summary>How long he has looked for something worth doing this evening, at the longest.</summary>
    public TimeSpan LongestPause { get; private set; }

    /// <summary>When he first had a legend of his choice, whom the shop gives to those who have spent enough there.</summary>
    public DateTimeOffset? Legend { get; private set; }

    /// <summary>What he has done, and what he owned then.</summary>
    public string Diary => _diary.ToString();

    public Purse Purse { get; } = new();

    /// <summary>What he would like to have and can't pay for yet, and how long he is ready to wait for it.</summary>
    public IReadOnlyDictionary<string, DateTimeOffset> Wishes => _wishes;

    /// <summary>The missions that he has brought to their end.</summary>
    public IEnumerable<string> Told => Missions.Where(mission => mission.Text("state") == "Completed").Select(mission => mission.Text("symbol"));

    private JsonObject Character => _player.Character;
    private DateTimeOffset Now => _time.GetUtcNow();
    private int Credits => _player.Account.Int("money");
    /// <summary>
    /// Those who could still be bought back are in the list but no longer serve, so they are left
    /// out of each count and choice.
    /// </summary>
    private IEnumerable<JsonObject> Crew => Character["crew"].Objects().Where(member => !member.Is("in_buy_back_state"));
    /// <summary>
    /// Looks at the active status alone. Whoever fuses or dismisses somebody has to check the
    /// passive status as well.
    /// </summary>
    private IEnumerable<JsonObject> Idle => Crew.Where(member => member.Text("active_status") == "Idle");
    private IEnumerable<JsonObject> Missions => Character["accepted_missions"].Objects().Where(mission => mission.Text("state") != "Unstarted");
    private JsonObject Ship => Character["ships"].WithId(Character.Int("current_ship_id"))!;

    /// <summary>Plays for so long, and comes back at the same hour of the next day.</summary>
    public async Task SpendEveningAsync(int minutes)
    {
        // The end is fixed before he signs in, so the time that the first deeds take counts
        // towards the evening.
        var (begin, end) = (Now, Now.AddMinutes(minutes));
        await SignInAsync(until: end);
        (var pause, LongestPause) = (TimeSpan.Zero, TimeSpan.Zero);
        while (Now < end)
        {
            // Taken before the deed, so that each level gained by it is reported on its own: going
            // from 4 to 6 raises Rose for 5 and for 6.
            var level = Level;
            if (await PlayAsync())
            {
                pause = TimeSpan.Zero;
                while (++level <= Level) Rose?.Invoke(_player, level);
                continue;
            }
            // Nothing was worth doing, so a minute passes and he looks again, as energy may have
            // regrown or a shuttle landed. The pause adds up over such minutes and starts anew
            // with the next deed.
            _time.Advance(TimeSpan.FromMinutes(1));
            pause += TimeSpan.FromMinutes(1);
            if (pause > LongestPause) LongestPause = pause;
        }
        // Reckoned from the beginning and not from the end, so a last deed that runs over doesn't
        // shift the next evening. Begun at 19:00 and over at 20:17, it leaves 22 hours and 43
        // minutes to pass.
        _time.Advance(begin.AddDays(1) - Now);
    }

    private async Task SignInAsync(DateTimeOffset until)
    {
        _bedtime = until;
        // An evening of up to 25 minutes counts as short. This turns on new quests first and
        // leaving quests to the crew, and changes when a voyage is called home.
        _isShort = until - Now <= TimeSpan.FromMinutes(CasualMinutes);
        _repeats.Clear();
        _done.Clear();
        _teams.Clear();
        // Counted before the requests, because the first evening is recognised below by the number
        // 1.
        _evenings++;
        _server.SignIn();
        await _server.GetAsync("player?lang=en");
        // He needs no lessons.
        if (_evenings == 1) await _server.PostAsync("character/skip_npe_content");
        await _server.GetAsync("mailbox/mail_count");
        await _server.GetAsync("cadet");
        await _server.PostAsync("cryo_collections/calculate_collections");
        if (IsOpen("gf_objective_events")) await _server.GetAsync("objective_event/refresh?id=0");
    }

    /// <summary>Does the next thing that is worth doing; false when there is none.</summary>
    private async Task<bool> PlayAsync()
    {
        // The diary and the purse note the moment when a deed began, and the deed itself moves the
        // clock.
        var begin = Now;
        // The order is the plan: what waits to be collected comes first, then what costs nothing
        // but time, then purchases and play. A null passes on to the next. Quests appear twice: he
        // tries with a full chance, then buys energy, and only when that does nothing accepts a
        // team as weak as Courage allows.
        var done = await CollectAsync() ?? await FetchShuttleAsync() ?? await MeetVoyageAsync() ?? await TellAsync() ?? await DecideAsync() ?? await SendShuttleAsync() ?? await PlayNewQuestAsync() ?? await TrainAsync() ?? await EquipAsync()
            ?? await BuyAsync() ?? await LeaveToCrewAsync() ?? await ReplicateAsync() ?? await SpendAsync() ?? await CompeteAsync() ?? await PlayQuestAsync(Confidence) ?? await BuyEnergyAsync() ?? await PlayQuestAsync(Courage);
        Purse.Note(_player, begin);
        _diary.Append($"\n{begin:ddd HH:mm} {done ?? "Nothing"} (level {Level}, {Credits} credits, {_player.Account["premium_earnable"]} merits, {EnergyLeft} energy)");
        return done is not null;
    }

    /// <summary>
    /// Lets the time for a deed pass and hands its description back, so that a method can end with
    /// one expression. Call it after the requests, as everything that depends on the clock changes
    /// with it.
    /// </summary>
    private string Spend(double seconds, string onWhat)
    {
        _time.Advance(TimeSpan.FromSeconds(seconds));
        return onWhat;
    }

    /// <summary>Keeps a wish in mind until it can be paid for; tells whether that is so.</summary>
    private bool Wish(string what, bool canPay, int days = 4)
    {
        // TryAdd keeps the first date, so asking again doesn't prolong the wait: a wish made on
        // day 1 with 4 days runs to day 5, even when he asks again on day 3. Being able to pay
        // removes it, and a later lack starts a new wait.
        if (canPay) _wishes.Remove(what);
        else _wishes.TryAdd(what, Now.AddDays(days));
        return canPay;
    }

    private async Task<string?> FetchShuttleAsync()
    {
        // Looks through the shuttles of all adventures for one under way whose time is over. One
        // is fetched per call; PlayAsync comes back for the next.
        var shuttle = Character["shuttle_adventures"].Objects().SelectMany(adventure => adventure["shuttles"].Objects())
            .FirstOrDefault(shuttle => shuttle.Text("state") == "InProcess" && Moment.Read(shuttle["expires_in"]!) <= Now);
        if (shuttle is null) return null;
        var name = shuttle.Text("name");
        await _server.PostAsync("shuttle/complete", ("id", $"{shuttle.Int("id")}"));
        return Spend(20, $"{name}: welcome back");
    }

    /// <summary>Sends those on a voyage whom he needs least, and sees to it in the evenings.</summary>
    private async Task<string?> MeetVoyageAsync()
    {
        if (!IsOpen("gf_voyages")) return null;
        var voyage = Character["voyage"].Objects().FirstOrDefault(voyage => new VoyageRecord(voyage).IsCommon);
        // Without a voyage he sends one only with more than 10 minutes left. The last 5 are for
        // recalling, so a ship that left later would soon be called back.
        if (voyage is null) return _bedtime - Now > TimeSpan.FromMinutes(2 * NightShift) ? await SendVoyageAsync() : null;
        Task<JsonNode> Do(string action, params (string, string)[] more) => _server.PostAsync($"voyage/{action}", [("voyage_status_id", $"{voyage.Int("id")}"), .. more]);
        if (voyage["dilemma"] is JsonObject dilemma && dilemma.Text("state") == "unresolved")
        {
            // Takes the first answer that isn't locked. The index counts the locked ones too: if
            // the first is locked and the second open, 1 is sent.
            await Do("resolve_dilemma", ("dilemma_id", $"{dilemma.Int("id")}"), ("resolution_index", $"{dilemma["resolutions"].Objects().ToList().FindIndex(answer => !answer.Is("locked"))}"));
            return Spend(40, $"{dilemma.Text("title")}: a dilemma");
        }
        // A voyage under way is recalled when it is weak or long enough, or when bedtime is less
        // than 5 minutes off. On a short evening that last reason holds only if the next
        // interaction is Dying; otherwise it stays out overnight.
        switch (voyage.Text("state"))
        {
            // Whoever has little time leaves a ship out there that waits for a decision, until it brings something to choose from.
            case "started" when voyage.Int("hp") < VoyageReserve || voyage.Int("log_index") >= LongVoyage
                || (!_isShort || voyage.Text("next_interaction") == VoyageNews.Dying) && _bedtime - Now < TimeSpan.FromMinutes(NightShift):
                // They may have had to decide something meanwhile, or be lost.
                await Do("refresh", ("new_only", "true"));
                // The refresh has changed the voyage in place. If it is no longer under way, a
                // recall would be wrong, so he starts over and the new state picks another branch.
                if (voyage.Text("state") != "started") return await MeetVoyageAsync();
                await Do("recall", ("last_index", "0"), ("last_hp", "0"));
                return Spend(10, "The voyage is called home");
            case "recalled" when Moment.Read(voyage["recall_time_left"]!) <= Now:
                // The voyage has to be completed before its rewards are claimed.
                await Do("complete");
                await Do("claim");
                return Spend(30, Meet("gf_voyages", "The voyage is home"));
            case "failed":
                await Do("complete_as_failed");
                return Spend(20, "The voyage is lost");
            default:
                return null;
        }
    }

    private async Task<string?> SendVoyageAsync()
    {
        // The seats come from the first voyage on offer, while the request names
        // the_long_way_round, so that one has to stand first.
        if (CrewFor(Character["voyage_descriptions"]![0]!.AsObject()) is not { } crew) return null;
        await _server.PostAsync("voyage/start", ("voyage_symbol", "the_long_way_round"), ("ship_id", $"{Ship.Int("id")}"), ("crew_ids_string", Ids(crew)));
        return Spend(60, "A voyage begins");
    }

    /// <summary>Those whom he needs least, as far as they suit.</summary>
    private List<JsonObject>? CrewFor(JsonObject voyage)
    {
        // Sorted by ability, the least first, so that the search for each seat meets those first
        // whom he can best do without.
        var (left, crew) = (Idle.OrderBy(Ability).ToList(), new List<JsonObject>());
        foreach (var seat in voyage["crew_slots"].Objects())
        {
            // Whoever is taken leaves the list, so nobody sits twice, and the crew stays in the
            // order of the seats. The choice isn't revised: a seat that finds nobody left gives
            // null, even if another distribution would have worked.
            if (left.Find(member => member["skills"]!.AsObject().ContainsKey(seat.Text("skill"))) is not { } member) return null;
            left.Remove(member);
            crew.Add(member);
        }
        return crew;
    }

    private async Task<string?> SendShuttleAsync()
    {
        // Tokens go first, since redeeming one adds a mission that the next call can then send
        // off.
        if (Character["items"].Objects().FirstOrDefault(item => item.Text("type") == "ShuttleToken") is { } token)
        {
            await _server.PostAsync("shuttle/redeem_token", ("id", $"{token.Int("id")}"));
            return Spend(10, $"{token.Text("name")}: one more mission");
        }
        foreach (var offer in Character["shuttle_adventures"].Objects().ToList())
        {
            var shuttle = offer["shuttles"]![0]!.AsObject();
            if (shuttle.Text("state") == "Revealed" && Moment.Read(shuttle["expires_in"]!) <= Now)
            {
                // The faction offers something else by now.
                await _server.GetAsync($"shuttle?id={shuttle.Int("id")}");
                // The request has replaced the offer, so the list in hand is out of date and he
                // begins again with the new one.
                return await SendShuttleAsync();
            }
            // Counted afresh for the comparison with the bays: with two bays and two shuttles
            // under way, nothing more leaves.
            var away = Character["shuttle_adventures"].Objects().Count(other => other["shuttles"]![0]!.AsObject().Text("state") == "InProcess");
            if (shuttle.Text("state") != "Revealed" || away >= Character.Int("shuttle_bays")) continue;
            // What takes longer than the evening flies overnight.
            if (Now.AddSeconds(offer.Int("completes_in_seconds")) > _bedtime && _bedtime - Now > TimeSpan.FromMinutes(NightShift)) continue;
            // Offers that get this far are either back before bedtime or leave in the last 5
            // minutes. One that can't be manned is passed over, and the next is tried.
            if (Seat(shuttle, offer.Int("challenge_rating")) is not { } crew) continue;
            await _server.PostAsync("shuttle/start", ("id", $"{shuttle.Int("id")}"), ("crew", Ids(crew)), ("consumable", "0"), ("displayed_percent_success", "50%"), ("is_rental", "false"));
            return Spend(45, $"{shuttle.Text("name")}: a shuttle leaves");
        }
        return null;
    }

    /// <summary>The best for each seat, unless all of them together bring too little.</summary>
    private List<JsonObject>? Seat(JsonObject shuttle, int rating)
    {
        var (crew, skill) = (new List<JsonObject>(), 0);
        foreach (var seat in shuttle["slots"].Objects())
        {
            // Those who can get no better have a road of their own.
            var best = Idle.Where(member => !crew.Contains(member) && !Immortals.IsImmortal(new(member)) && ShuttleChance.Suits(new(seat), new(member))).Select(member => (Member: member, Skill: seat["skills"]!.AsArray()
                .SelectMany(group => ((string)group!).Split(',')).Max(name => member["skills"]![name]?["core"]?.GetValue<int>() ?? 0))).DefaultIfEmpty().MaxBy(one => one.Skill);
            // With nobody suitable, DefaultIfEmpty supplies an empty tuple, so the missing member
            // shows here. For the others the skill is the best single core value among the names a
            // seat lists, also where a group joins several with commas.
            if (best.Member is null) return null;
            crew.Add(best.Member);
            skill += best.Skill;
        }
        // On average each seat has to bring half the rating. Three seats at a rating of 1000 need
        // 1500 together, so a strong member can make up for a weak one.
        return skill >= crew.Count * rating / 2 ? crew : null;
    }

    private async Task<string?> TellAsync()
    {
        // A current quest with compiled paths is a story that is told by choices, without a
        // conflict or a battle.
        var story = Missions.Select(mission => mission["current_quest"]).OfType<JsonObject>().FirstOrDefault(quest => quest["compiled_paths"] is not null);
        if (story is null) return null;
        var (id, name) = (story.Int("id"), story.Text("name"));
        await TravelAsync(story);
        await _server.GetAsync($"quest/start?id={id}&continuum=false");
        // The path is one string of screens and buttons in turn, and the first path is taken. A
        // pair such as 3,x1 means screen 3 and button 1, as the first character of the button is
        // cut off.
        foreach (var step in ((string)story["compiled_paths"]![0]!).Split(',').Chunk(2))
        {
            await _server.GetAsync($"quest/choose?id={id}&event_instance_id=-1&screen={step[0]}&button={step[1][1..]}");
            // The text isn't needed here; the call is made for the 20 seconds that each screen
            // takes to read.
            Spend(20, name);
        }
        return $"{name}: a story";
    }

    private async Task<string?> DecideAsync()
    {
        foreach (var dispute in Character["disputes"].Objects())
        {
            // He takes the side of the first faction each time, so the outcome of a dispute is the
            // same in every run.
            var (id, name, way) = (dispute.Int("id"), dispute.Text("name"), dispute["factions"]![0]!.AsObject().Int("resolution_mission_id"));
            if (!dispute["started"]!.GetValue<bool>())
            {
                await _server.PostAsync("dispute/accept", ("id", $"{id}"));
                return Spend(30, $"{name}: a dispute");
            }
            // The choice is open only after the dispute's first mission is completed. Once the
            // chosen mission is among his own, the dispute is settled for him and must not be
            // resolved again.
            if (Character["accepted_missions"].WithId(dispute.Int("first_mission"))?.Text("state") != "Completed" || Missions.Any(mission => mission.Int("id") == way)) continue;
            await _server.PostAsync("dispute/start_resolution", ("id", $"{id}"), ("mission_id", $"{way}"));
            return Spend(30, $"{name}: a decision");
        }
        return null;
    }

    private async Task TravelAsync(JsonObject quest)
    {
        var (here, place) = (Character["location"]!.AsObject(), (string?)quest["place"]);
        // A quest without a place, or at the place where he is, costs neither a request nor time.
        if (place is null || place == here.Text("place")) return;
        await _server.GetAsync($"player/navigate_to_place?place={place}");
        // Within a system the ship is there at once.
        if (_world["places"]["places"].Objects().First(known => known.Text("symbol") == place).Text("system") != here.Text("system")) await _server.GetAsync($"player/arrive_at_place?place={place}");
        // A journey takes the same time whether or not it leads to another system; only the second
        // request depends on that.
        Spend(TripSeconds, place);
    }

    /// <summary>Those whom he relies on: the most promising for each skill.</summary>
    private List<JsonObject> Favourites() => Crew.Count() <= FewCrew ? [.. Crew] : [.. _skills.SelectMany(skill => Crew.OrderByDescending(member => Promise(member, skill)).Take(3)).Distinct()];

    /// <summary>
    /// The core value that somebody will have at the highest level with the stars of today, or 0
    /// without the skill. Judging by this and not by the present value keeps lessons and equipment
    /// with those who will be best later.
    /// </summary>
    private double Promise(JsonObject member, string skill)
    {
        var key = (member.Int("archetype_id"), member.Int("rarity"), skill);
        if (!_promises.TryGetValue(key, out var promise))
            _promises[key] = promise = CrewSkills.At(_world, _world["crew"].WithId(member.Int("archetype_id"))!, member.Int("rarity"), CrewRecord.HighestLevel)[skill]?["core"]?.GetValue<int>() ?? 0;
        return promise;
    }

    private async Task<string?> TrainAsync()
    {
        if (Character["items"].Objects().FirstOrDefault(item => item.Text("type") == "CrewExperienceTraining") is not { } training) return null;
        // The least experienced favourite learns first, so that they rise evenly.
        var pupil = Favourites().Where(member => member.Int("xp") < member.Int("max_xp")).MinBy(member => member.Int("xp"))!;
        await _server.PostAsync("crew/use_experience_training", ("crew_id", $"{pupil.Int("id")}"), ("training_id", $"{training.Int("id")}"), ("quantity", $"{Math.Min(training.Int("quantity"), LessonsAtOnce)}"));
        return Spend(10, $"{pupil.Text("short_name")} learns something");
    }

    private async Task<string?> EquipAsync()
    {
        foreach (var member in Favourites())
        {
            // A new rank comes before further equipment and ends the call; the slots are looked at
            // again next time.
            if (Equipment.IsFull(member) && member.Int("equipment_rank") < member.Int("max_equipment_rank"))
            {
                await _server.PostAsync("crew/rank_up", ("id", $"{member.Int("id")}"));
                return Spend(15, $"{member.Text("short_name")} has a new rank");
            }
            foreach (var (index, piece) in OpenSlots(member))
            {
                // A piece that already lies in the hold is put on at once. Only a missing one is
                // made, for credits.
                if (Find(piece) is null)
                {
                    var (price, missing) = Reckon(piece);
                    // Parts that nobody can make pass the piece over without a wish, as saving
                    // wouldn't help. Only a lack of credits becomes a wish.
                    if (missing.Count > 0 || !Wish(piece.Text("name"), Credits >= price)) continue;
                    await _server.PostAsync("item/craft", ("id", $"{piece.Int("id")}"), ("recipe_valid", Recipes.Describe(_world, piece).Text("validity_hash")), ("one_tap", "true"));
                    Spend(20, piece.Text("name"));
                }
                // Searched again, because a piece made just now wasn't in the hold at the first
                // search. The request wants the id of the owned item, not of its archetype.
                await _server.PostAsync("item/equip", ("crew", $"{member.Int("id")}"), ("equipment", $"{Find(piece)!.Int("id")}"), ("index", $"{index}"));
                return Spend(10, $"{member.Text("short_name")} gets a {piece.Text("name")}");
            }
        }
        return null;
    }

    /// <summary>
    /// A slot is open when the member's level has reached it and no worn piece names its index.
    /// Worn pieces are lists whose first element is that index, so the position in the list says
    /// nothing.
    /// </summary>
    private IEnumerable<(int Index, JsonObject Piece)> OpenSlots(JsonObject member) => member["equipment_slots"].Objects().Index()
        .Where(slot => slot.Item.Int("level") <= member.Int("level") && !member["equipment"]!.AsArray().Any(worn => worn![0]!.GetValue<int>() == slot.Index))
        .Select(slot => (slot.Index, _world["items"].WithId(slot.Item.Int("archetype"))!));

    private JsonObject? Find(JsonObject archetype) => Character["items"].Objects().FirstOrDefault(item => item.Int("archetype_id") == archetype.Int("id"));

    /// <summary>What it costs to make something with all its parts, and what lacks for it that nobody can make.</summary>
    private (int Price, Dictionary<int, int> Missing) Reckon(JsonObject item)
    {
        var (price, missing) = (0, new Dictionary<int, int>());
        // A copy of the quantities, so that a part in the hold is used only once within one
        // reckoning and nothing changes for the player. It needs a single entry per archetype,
        // since a duplicate key would throw.
        var hold = Character["items"].Objects().ToDictionary(own => own.Int("archetype_id"), own => own.Int("quantity"));
        Make(item);
        return (price, missing);

        // Adds the price of making one thing, then goes through its parts down to those without a
        // recipe. Price and missing parts gather in the variables of the outer method.
        void Make(JsonObject made)
        {
            var prices = _world["config"]["craft_config"]![made.Text("type") == "Equipment" ? "cost_by_rarity_for_equipment" : "cost_by_rarity_for_component"]!;
            price += prices[made.Int("rarity")]!["amount"]!.GetValue<int>();
            // Each part is repeated as often as the recipe asks, so that every single one is taken
            // from the hold, made or noted as missing. Three of a part without a recipe, with one
            // in the hold, leave two missing.
            foreach (var part in made["recipe"]!.AsObject().SelectMany(part => Enumerable.Repeat(_world.Find("items", part.Key)!, (int)part.Value!)))
            {
                var id = part.Int("id");
                if (hold.GetValueOrDefault(id) > 0) hold[id]--;
                else if (part["recipe"] is not null) Make(part);
                else missing[id] = missing.GetValueOrDefault(id) + 1;
            }
        }
    }

    /// <summary>The parts that the crew's next equipment lacks.</summary>
    private Dictionary<int, int> Wanted() => Favourites().SelectMany(OpenSlots).SelectMany(slot => Reckon(slot.Piece).Missing)
        .GroupBy(part => part.Key, part => part.Value).ToDictionary(part => part.Key, part => part.Sum());

    /// <summary>A second shuttle, and the next level of the ship or a better one.</summary>
    private async Task<string?> BuyAsync()
    {
        // The number of bays is tested first, so with two of them the wish is no longer made.
        if (Character.Int("shuttle_bays") < 2 && Wish("A second shuttle", _player.Account.Int("premium_earnable") >= Character["next_shuttle_bay_cost"]!.AsObject().Int("amount")))
        {
            await _server.PostAsync("shuttle/purchase_shuttle_bay");
            return Spend(20, "A second shuttle");
        }
        // Nobody builds on at the old ship once there is a better one.
        var better = _world["ships"].Objects().Where(archetype => archetype.Int("rarity") > Ship.Int("rarity") || archetype.Int("id") == Ship.Int("archetype_id"))
            .FirstOrDefault(archetype => CostOf(archetype) is > 0 and var cost && Find(PlansOf(archetype))?.Int("quantity") >= cost);
        // Ships take longer the further he is.
        if (!Wish("A better ship", better is not null, 10 + Level)) return null;
        // Gaining a ship takes its plans, and the request names the owned item. The same request
        // serves a new ship and the next level of the present one.
        await _server.PostAsync("ship_schematic/gain_ship", ("id", $"{Find(PlansOf(better!))!.Int("id")}"));
        var best = Character["ships"].Objects().MaxBy(ship => ship.Int("rarity"))!;
        // A new ship doesn't become the current one by itself. After a mere new level the best is
        // usually the one he flies, and the request is left out.
        if (best != Ship) await _server.PostAsync("ship/switch", ("id", $"{best.Int("id")}"));
        return Spend(30, $"A better ship, the {Ship.Text("name")}");

        // A ship that he owns costs what its next level asks, one that he lacks its full number of
        // plans. A cost of 0 is refused by the caller, so there is nothing to gain for such a
        // ship.
        int CostOf(JsonObject archetype) => Character["ships"].Objects().FirstOrDefault(ship => ship.Int("archetype_id") == archetype.Int("id"))?.Int("schematic_gain_cost_next_level") ?? archetype.Int("schematic_cost");
    }

    private JsonObject PlansOf(JsonObject ship) => _world.Find("items", ship.Text("schematic"))!;

    /// <summary>Burns rations, and parts that lie about in heaps, for one that somebody waits for.</summary>
    private async Task<string?> ReplicateAsync()
    {
        // So many of each component stay behind, as a later piece of equipment may need them.
        // Rations are used up to the last.
        const int Heap = 10;
        var (wanted, config) = (Wanted(), _world["config"]["replicator_config"]!);
        if (wanted.Count == 0 || _player.Account.Int("replicator_uses_today") >= _player.Account.Int("replicator_limit")) return null;
        // The part that is lacking most often across all open slots.
        var part = _world["items"].WithId(wanted.MaxBy(part => part.Value).Key)!;
        var (lacking, burnt) = (Fuel("fuel_costs", part), new List<(string, string)>());
        foreach (var item in Character["items"].Objects().Where(item => item.Int("rarity") == 1 && item.Text("type") is "ReplicatorRation" or "Component" && !wanted.ContainsKey(item.Int("archetype_id"))))
        {
            var (value, spare) = (Fuel("fuel_values", item), item.Int("quantity") - (item.Text("type") == "Component" ? Heap : 0));
            // Rounded up, so that the rest is covered: 25 units of fuel with items worth 10 take
            // 3, if so many can be spared.
            var count = Math.Min(spare, (lacking + value - 1) / value);
            // Covers a heap of 10 or fewer, which has nothing to spare, and fuel that is already
            // enough, for which the count comes out as 0 or less.
            if (count <= 0) continue;
            lacking -= count * value;
            burnt.Add(($"fuels[{item.Int("archetype_id")}]", $"{count}"));
        }
        // Up to here the fuel is only a list, so giving up burns nothing. The wish comes second:
        // without enough fuel, saving credits wouldn't help.
        if (lacking > 0 || !Wish("The replicator", Credits >= config["currency_costs"]![part.Int("rarity")]!["amount"]!.GetValue<int>())) return null;
        await _server.PostAsync("item/replicate", [("id", $"{part.Int("id")}"), .. burnt]);
        return Spend(30, $"{part.Text("name")}: replicated");

        int Fuel(string list, JsonObject item) => config[list].Objects().First(entry => entry.Text("item_type") == item.Text("type") && entry.Int("rarity") == item.Int("rarity")).Int("fuel");
    }

    private async Task<string?> BuyEnergyAsync()
    {
        var exchange = _player.Account["currency_exchanges"]![0]!.AsObject();
        // The number of exchanges made today is also the index of the next price in the schedule,
        // so the first costs entry 0 and the second entry 1. After two he stops, and with 4 energy
        // or more he doesn't start.
        if (EnergyLeft >= 4 || exchange.Int("exchanges_today") is var today && (today >= EnergyADay || _player.Account.Int("premium_earnable") < exchange["schedule"]![today]!.GetValue<int>())) return null;
        await _server.PostAsync("player/exchange_currency", ("source", $"{Merits}"), ("target", $"{Energy}"), ("count", "1"));
        return Spend(10, "Energy for merits");
    }

    private async Task<string?> PlayQuestAsync(double confidence)
    {
        if (Level >= CadetLevel && Character["cadet_tickets"]!.AsObject().Int("current") > 0)
        {
            var today = Character[Cadets.Schedule]!.AsObject().Int("current");
            // The mission of the day has to be entered once before its quest appears among his
            // missions; later calls that day find it there.
            if (Missions.All(mission => mission.Int("id") != today)) await _server.PostAsync("mission/enter_cadet", ("id", $"{today}"));
            var drill = Missions.First(mission => mission.Int("id") == today)["quests"]![0]!.AsObject();
            // The hardest open level comes first, and an easier one only when no team is strong
            // enough. The list is made beforehand because playing changes the state it is read
            // from.
            foreach (var (mastery, _) in drill["mastery_levels"].Objects().Index().Where(level => !level.Item.Is("locked") && IsOpenAt(level.Index)).Reverse().ToList())
                if (await PlayConflictAsync(drill, confidence, mastery) is { } drilled) return Meet(FeatureOf(mastery) ?? "gf_cadet_challenge", drilled);
        }
        var wanted = Wanted();
        // The next level of the ship wants plans.
        var plans = PlansOf(_world["ships"].WithId(Ship.Int("archetype_id"))!);
        // Plans count like any part that somebody waits for: with 50 needed and 30 owned, 20 are
        // wanted. With enough of them it is 0, never less.
        wanted[plans.Int("id")] = Math.Max(0, Ship.Int("schematic_gain_cost_next_level") - (Find(plans)?.Int("quantity") ?? 0));
        // Rates each level he can play. A locked quest is admitted only as the current one of its
        // mission, and its 1000 puts it first. Otherwise a star, wanted rewards and mastery add
        // up, and each repetition this evening takes off 3: a level with a star to win at mastery
        // 1 is worth 120, and after two plays 114. At a worth of 0 he plays three times at most,
        // otherwise four.
        var open = from mission in Missions
                   where mission.Text("type") == "Standard"
                   from quest in mission["quests"].Objects()
                   let isNew = quest["locked"]!.GetValue<bool>()
                   where !isNew || mission["current_quest"]?["id"]?.GetValue<int>() == quest.Int("id")
                   from level in quest["mastery_levels"].Objects().Index()
                   where !level.Item.Is("locked") && IsOpenAt(level.Index)
                   let worth = isNew ? 1000 : WorthOf(level.Item, wanted) + (HarderIsBetter * level.Index)
                   let repeats = _repeats.GetValueOrDefault(quest.Int("id"))
                   let isRepetition = new MasteryRecord(level.Item).IsMastered
                   where !isRepetition || Repetitions.GetValueOrDefault(Level) < MostRepetitions
                   where repeats < (worth > 0 ? MostRepeats : MostLessons) && level.Item.Int("energy_cost") <= EnergyLeft
                   orderby worth - 3 * repeats descending
                   select (Quest: quest, Mastery: level.Index, isRepetition);
        // The order is fixed before the first attempt, since playing changes the repeats, the
        // energy and the levels that the query reads.
        foreach (var (quest, mastery, isRepetition) in open.ToList())
        {
            // The quest may raise his level, and the repetition belongs to the level at which he
            // began it.
            var level = Level;
            // A null means that no team is strong enough or that the ship has lost here before.
            // Nothing was spent, so the next best is tried.
            if ((quest.Text("quest_type") == "ConflictQuest" ? await PlayConflictAsync(quest, confidence, mastery) : await FightAsync(quest, mastery)) is not { } played) continue;
            _repeats[quest.Int("id")] = _repeats.GetValueOrDefault(quest.Int("id")) + 1;
            if (isRepetition) Repetitions[level] = Repetitions.GetValueOrDefault(level) + 1;
            return FeatureOf(mastery) is { } feature ? Meet(feature, played) : played;
        }
        return null;
    }

    /// <summary>Whoever has little time wants to see first what he doesn't know yet.</summary>
    private async Task<string?> PlayNewQuestAsync()
    {
        if (!_isShort) return null;
        foreach (var next in Missions.Where(mission => mission.Text("type") == "Standard").Select(mission => mission["quests"].WithId(mission["current_quest"].Int("id", 0))).OfType<JsonObject>().ToList())
        {
            // Only the first mastery level matters for a quest that he doesn't know yet.
            if (next["mastery_levels"].Objects().FirstOrDefault() is not { } level || level.Int("energy_cost") > EnergyLeft) continue;
            if (await (next.Text("quest_type") == "ConflictQuest" ? PlayConflictAsync(next, Confidence) : FightAsync(next, mastery: 0)) is { } played) return played;
        }
        return null;
    }

    /// <summary>Before energy lies about, he leaves to the crew what he has mastered, for the parts that somebody waits for or else for money.</summary>
    private async Task<string?> LeaveToCrewAsync()
    {
        // He waits until the energy exceeds replay_energy_max, as more would go to waste, and
        // plays himself as long as it doesn't.
        if (!_isShort || EnergyLeft <= Character.Int("replay_energy_max")) return null;
        var wanted = Wanted();
        // Compares what a level yields for each unit of energy: a worth of 3 for 6 energy gives
        // 0.5 and loses to 2 for 2. The cast keeps the fraction, and on equal terms the harder
        // level wins.
        var (quest, mastery, cost) = (from mission in Missions
                                      where mission.Text("type") == "Standard"
                                      from known in mission["quests"].Objects()
                                      from level in known["mastery_levels"].Objects().Index()
                                      where new MasteryRecord(level.Item).IsMastered && IsOpenAt(level.Index) && level.Item.Int("energy_cost") <= EnergyLeft
                                      orderby (double)WorthOf(level.Item, wanted) / level.Item.Int("energy_cost") descending, level.Index descending
                                      select (known, level.Index, level.Item.Int("energy_cost"))).FirstOrDefault();
        if (quest is null) return null;
        // With the needed VIP level he sends as many runs as the energy pays for, up to ten: 45
        // energy at a cost of 6 make 7. Without it there is one.
        var times = _player.Account.Int("vip_level") >= _world["config"]["vip"]!["unlocks"]!["warp_10"]!.AsObject().Int("level") ? Math.Min(10, EnergyLeft / cost) : 1;
        await _server.GetAsync($"quest/warp?id={quest.Int("id")}&mastery_level={mastery}&factor={times}");
        return Spend(15, $"{quest.Text("name")} {mastery}: left to the crew, {times} times");
    }

    /// <summary>
    /// The lowest mastery has no feature of its own and so is open at once.
    /// </summary>
    private bool IsOpenAt(int mastery) => FeatureOf(mastery) is not { } feature || IsOpen(feature);

    private static string? FeatureOf(int mastery) => mastery switch { 1 => "gf_elitemastery", 2 => "gf_epicmastery", _ => null };

    /// <summary>A star is worth most. Then there are the parts that somebody waits for.</summary>
    private static int WorthOf(JsonObject level, Dictionary<int, int> wanted) => (new MasteryRecord(level).Stars < MasteryRecord.MostStars ? 100 : 0)
        + level["rewards"].Objects().Where(reward => reward.Text("type") is "item" or "schematic").Sum(reward => Math.Min(reward.Int("quantity"), wanted.GetValueOrDefault(reward.Int("id"))));

    private async Task<string?> PlayConflictAsync(JsonObject quest, double confidence, int mastery = 0, Func<JsonObject, bool>? who = null)
    {
        var id = quest.Int("id");
        // The quest comes from the player's state, the board with its challenges from the world.
        var board = _world["quests"].WithId(id)!;
        // Without a condition in who everybody idle passes, since null isn't false.
        var able = Able(board, Idle.Where(member => who?.Invoke(member) != false));
        int[] offered = [board.Int("starting_challenge_id")];
        // A known team is taken again only if each of its members is still available and among the
        // best. Its strength is worked out anew, as training may have raised it; otherwise all
        // trios are tried.
        var (strength, team) = _teams.TryGetValue((id, mastery), out var known) && known.TrueForAll(able.Contains) ? (Plan(board, mastery, offered, [.. known], null).Strength, [.. known]) : Choose(board, mastery, able);
        // Kept even when it is too weak for now, so that the later try with less confidence
        // doesn't repeat the search.
        if (team is not null) _teams[(id, mastery)] = [.. team];
        // Nothing has been sent so far, so giving up costs neither energy nor time.
        if (strength < confidence) return null;

        await TravelAsync(board);
        await _server.GetAsync($"quest/start_conflict?id={id}&crew={Ids(team!)}&mastery_level={mastery}&continuum=false");
        Spend(45, "The way there");
        var status = "Started";
        // Each step asks the server for one challenge and reads from the state whether the
        // conflict goes on. Nobody is tired before the first.
        for (JsonObject? tired = null; status == "Started"; status = Character["active_conflict"]!.AsObject().Text("status"))
        {
            // Planned afresh at each step with what was really won, since a failed challenge may
            // leave a lock shut that the first plan counted on.
            var (_, challenge, member) = Plan(board, mastery, offered, team!, tired, [.. Character["active_conflict"]!["results"].Objects().Where(result => result.Is("success")).Select(result => result.Int("id"))]);
            await _server.GetAsync($"quest/choose_challenge?id={id}&challenge={challenge.Int("id")}&crew={member.Int("id")}&continuum=false");
            Spend(25, challenge.Text("name"));
            (offered, tired) = (Next(challenge), member);
        }
        // Needed after a defeat as well; the status in the text tells how it went.
        await _server.GetAsync($"quest/complete_conflict?id={id}&continuum=false");
        return Spend(20, $"{quest.Text("name")} {mastery}: {status}");
    }

    /// <summary>Whether he has people who can win a conflict, if they all were at home.</summary>
    public bool CanWin(JsonObject board) => Choose(board, 0, Able(board, Crew)).Strength >= Courage;

    /// <summary>Nobody but the best of each skill comes into question.</summary>
    private static List<JsonObject> Able(JsonObject board, IEnumerable<JsonObject> crew)
    {
        var fit = crew.Where(member => Meets(board["crew_requirement"], member)).ToList();
        // Two for each skill that occurs, without duplicates. Three skills give six people at most
        // and so 20 trios, which keeps the full search in Choose short.
        return [.. board["challenges"].Objects().Select(challenge => challenge.Text("skill")).Distinct().SelectMany(skill => fit.OrderByDescending(member => SkillOf(member, skill)).Take(BestOfSkill)).Distinct()];
    }

    /// <summary>
    /// The rising ids let each trio through once and keep anybody from standing in it twice. With
    /// fewer than three people the strength is 0 and the team null, which is below any confidence
    /// asked for here.
    /// </summary>
    private (double Strength, JsonObject[]? Team) Choose(JsonObject board, int mastery, List<JsonObject> able) =>
        (from a in able
         from b in able
         from c in able
         where a.Int("id") < b.Int("id") && b.Int("id") < c.Int("id")
         select (Plan(board, mastery, [board.Int("starting_challenge_id")], [a, b, c], null).Strength, Team: new[] { a, b, c })).DefaultIfEmpty().MaxBy(plan => plan.Strength);

    /// <summary>The best way on. It is as strong as its weakest step, and nobody goes twice in a row.</summary>
    private (double Strength, JsonObject Challenge, JsonObject Member) Plan(JsonObject board, int mastery, int[] offered, JsonObject[] team, JsonObject? tired, params int[] won)
    {
        // Begins at -1, so that any possible step is better. If nobody may take a challenge on, -1
        // remains and marks a dead end, which the steps before it inherit.
        var best = (Strength: -1.0, Challenge: board["challenges"].WithId(offered[0])!, Member: team[0]);
        foreach (var challenge in offered.Select(id => board["challenges"].WithId(id)!))
        {
            foreach (var member in team.Where(member => member != tired && IsOpen(challenge, member, won)))
            {
                // The share of the difficulty that the member brings: 450 against 500 is 0.9.
                var strength = SkillOf(member, challenge.Text("skill")) / (double)challenge["difficulty_by_mastery"]![mastery]!;
                // Looks further only if this step alone would beat the best so far, because what
                // follows can lower the strength but not raise it: 1.2 followed by 0.9 gives 0.9.
                // The plan assumes that the step is won, and the member has to rest in the next
                // one.
                if (strength > best.Strength && Next(challenge) is { Length: > 0 } next) strength = Math.Min(strength, Plan(board, mastery, next, team, member, [.. won, challenge.Int("id")]).Strength);
                if (strength > best.Strength) best = (strength, challenge, member);
            }
        }
        return best;
    }

    /// <summary>
    /// The core value plus the middle of the range: 300 with a range from 50 to 150 counts 400.
    /// Without the skill it is 0.
    /// </summary>
    private static double SkillOf(JsonObject member, string name) =>
        member["skills"]![name] is { } skill ? skill.Int("core") + (skill.Int("range_min") + skill.Int("range_max")) / 2.0 : 0;

    private static int[] Next(JsonObject challenge) => [.. challenge["children"]!.AsArray().Select(next => (int)next!)];

    /// <summary>
    /// One lock that fits is enough, but within it each condition that is present must hold: the
    /// trait, the challenge won before and the reputation. A challenge without locks is open to
    /// everybody.
    /// </summary>
    private bool IsOpen(JsonObject challenge, JsonObject member, int[] won) => !challenge["locks"].Objects().Any() || challenge["locks"].Objects().Any(condition =>
        (condition["trait"] is not { } trait || Has(member, trait)) && (condition["success_on_node_id"] is not { } before || won.Contains((int)before))
        && (condition["faction"] is not { } faction || Character["factions"].WithId((int)faction).Int("reputation", 0) >= condition.Int("reputation")));

    /// <summary>
    /// Compares the highest number of stars that somebody can reach, not the present one. Missing
    /// bounds mean 0 and 5, and each trait in the list is required.
    /// </summary>
    private static bool Meets(JsonNode? requirement, JsonObject member) => requirement is null
        || member.Int("max_rarity") is var stars && stars >= requirement.Int("min_stars", 0) && stars <= requirement.Int("max_stars", 5) && requirement["traits"]?.AsArray().All(trait => Has(member, trait!)) != false;

    /// <summary>
    /// Compared by content, because two JSON nodes with the same text are different objects.
    /// </summary>
    private static bool Has(JsonObject member, JsonNode trait) => member["traits"]!.AsArray().Any(own => JsonNode.DeepEquals(own, trait));

    private static string Ids(IEnumerable<JsonObject> crew) => string.Join(',', crew.Select(member => member.Int("id")));

    private async Task<string?> FightAsync(JsonObject quest, int mastery)
    {
        // Whoever has lost twice comes back with a better ship.
        var strength = 100 * Ship.Int("rarity") + Ship.Int("level");
        // Only a strength above that of the defeat allows another try. Rarity 2 at level 3 is 203,
        // so either one more level or a rarer ship will do.
        if (_defeats.TryGetValue((quest.Int("id"), mastery), out var lost) && strength <= lost) return null;
        await TravelAsync(_world["quests"].WithId(quest.Int("id"))!);
        (string, string)[] roster = ChoosesForBattles ? [("roster_ids", string.Join(',', Man(Ship, int.MaxValue).Select(seat => seat.Item2)))] : [];
        var result = await FightAsync(await _server.PostAsync("ship_battles/start_for_quest", [("id", $"{quest.Int("id")}"), ("mastery_level", $"{mastery}"), .. roster]));
        // Add tells whether this is the first loss with this strength. If so it is only
        // remembered; the second time it returns false and the quest is closed until the ship is
        // stronger.
        if (result != "player_won" && !_closeOnes.Add((quest.Int("id"), mastery, strength))) _defeats[(quest.Int("id"), mastery)] = strength;
        return $"{quest.Text("name")} {mastery}: {result}";
    }

    private async Task<string> FightAsync(JsonNode reply)
    {
        var battle = new Battle();
        // The reply is a list of parts, and the battle is in the first that has one. It goes
        // through text, because the deserializer of the battle reads another kind of JSON object.
        var sent = reply.AsArray().Select(part => part!["ship_battle"]).First(sent => sent is not null)!.ToJsonString();
        JsonSerializable.Deserialize(battle, (IDictionary<string, object?>)Json.Deserialize(sent)!, ListMode.kMerge);
        // The battle is fought here and not on the server. The fixed seed and the steps of a
        // thirtieth of a second make the same battle run the same way each time.
        var fight = new BattleSimulation(battle, new Random(1), BattleSide.Unseen, BattleSide.Unseen) { IsAutomatic = true };
        while (fight.IsOngoing) fight.Update(1 / 30f);
        // The server learns the result, the whole seconds and the log, and settles the battle by
        // them. This has to come before the time is spent and before the caller reads the outcome.
        await _server.PostAsync("ship_battles/complete", ("result", fight.Result), ("seconds", $"{(int)fight.Seconds}"), ("version", "14"), ("log", Encoding.ASCII.GetString(fight.BuildLog())));
        // The battle takes him as long as it lasted, with 45 seconds for what surrounds it.
        return Spend(45 + fight.Seconds, fight.Result);
    }
}
