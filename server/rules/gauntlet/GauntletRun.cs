using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// A captain's gauntlet at a moment. Five of the crew stand against those of the others, one against one, with two skills that change every
/// few hours. Who wins gets tired, who loses is out until everybody has rested.
/// </summary>
/// <param name="record">A copy, which the caller puts in the place of the old one.</param>
internal sealed class GauntletRun(World world, PlayerState player, DateTimeOffset now, Random chance, JsonObject record)
{
    public const string Open = "NONE", Waiting = "UNSTARTED", Running = "STARTED", Over = "ENDED", Won = "ENDED_WITH_REWARDS", Closed = "UNAVAILABLE";

    public const string LostStreakKey = "gauntlet_lost_streak";

    public const int TeamSize = 5;

    private const int BaseWorth = 100;
    private const int MostStreakBonus = 10;
    private const double HarderPerWin = 0.03;

    private static readonly TimeSpan _length = TimeSpan.FromDays(1), _rest = TimeSpan.FromHours(4);

    /// <summary>How strong each of the opponents is, measured by the captain's best: there is always somebody to beat, and somebody to dare.</summary>
    private static readonly double[] _line = [1.2, 0.95, 0.8, 0.65, 0.5];

    private readonly Captains _captains = new(world, player, now);

    public JsonObject Record { get; private set; } = record;

    /// <summary>The wins in a row that the last contest has ended.</summary>
    public int LostStreak { get; private set; } = player.Hidden.Int(LostStreakKey, 0);

    public string State => Record.Text("state");
    public IEnumerable<JsonObject> Team => Contest["selected_crew"].Objects();

    private JsonObject Contest => Record["contest_data"]!.AsObject();
    private int Streak => Record.Int("consecutive_wins");
    private DateTimeOffset End => Moment.Read(Record["seconds_to_end"]!);
    private DateTimeOffset NextRest => Moment.Read(Record["seconds_to_next_crew_refresh"]!);
    private Contest Ranking => new("gauntlet", End - _length, End, world["gauntlet"].Int("best"), Contest.Text("featured_skill"));

    /// <summary>How strong the best of the five is when rested.</summary>
    private double Best => Team.Select(member => Contestants.Strength(Contest, member) / Contestants.ShareOf(member.Int("debuff"))).Where(strength => strength > 0).DefaultIfEmpty(BaseWorth).Max();

    /// <summary>Brings it to the present: it begins, has everybody rest, ends, and gives way to the next.</summary>
    /// <returns>Whether anything has changed.</returns>
    public bool GoOn()
    {
        if (State == Open && Moment.Read(Record["seconds_to_join"]!) <= now || State == Closed)
        {
            var next = GauntletDays.Open(world, player, now);
            if (next.Text("state") == State && next.Int("gauntlet_id") == Record.Int("gauntlet_id"))
                return false;
            Record = next;
            return true;
        }
        if (State is not (Waiting or Running))
            return false;
        if (End <= now)
        {
            Finish();
            return true;
        }
        if (NextRest > now && (State == Waiting || Record["opponents"]!.AsArray().Count > 0))
            return false;
        if (NextRest <= now)
            Rest();
        Record["state"] = Running;
        DrawOpponents();
        return true;
    }

    /// <summary>Enters with five of the crew.</summary>
    public void Enter(IReadOnlyList<int> crew)
    {
        if (State != Open)
            throw new GameError(400, "This gauntlet can't be joined any more");
        var team = crew.Distinct().Select(Find).OfType<CrewRecord>().Where(member => !member.IsDismissed).ToList();
        if (team.Count != TeamSize)
            throw new GameError(400, "The gauntlet takes five of your crew");
        Contest["selected_crew"] = new JsonArray([.. team.Select(member => Contestants.Make(Contest, member))]);
        Record["state"] = Waiting;
        LostStreak = 0;
        GoOn();
        Place();
    }

    /// <summary>Plays one contest, and tells how it went.</summary>
    public JsonObject Play(int crew, int opponent, bool mustWin, out int box)
    {
        if (State != Running)
            throw new GameError(400, "The gauntlet isn't running");
        var own = Member(crew);
        if (own.Is("disabled"))
            throw new GameError(400, "This crew member has to rest first");
        var opponents = Record["opponents"]!.AsArray();
        var other = opponents.Objects().FirstOrDefault(each => each.Int("player_id") == opponent) ?? throw new GameError(400, "This opponent has gone");
        var rival = other["crew_contest_data"]!["crew"].Objects().Single();

        var (ownRolls, ownCriticals) = Contestants.Roll(Contest, own, chance);
        var (rolls, criticals) = Contestants.Roll(Contest, rival, chance);
        if (mustWin && ownRolls.Sum() <= rolls.Sum())
            ownRolls[^1] += rolls.Sum() - ownRolls.Sum() + 1;
        var hasWon = ownRolls.Sum() > rolls.Sum();
        var (value, streak) = (hasWon ? other.Int("value") : 0, Streak);
        LostStreak = hasWon ? 0 : streak;
        Record["consecutive_wins"] = hasWon ? streak + 1 : 0;
        Record["score"] = Record.Int("score") + value;
        if (hasWon)
            Contestants.Tire(world, player, own, own.Int("debuff") + Contestants.Effort);
        else
            own["disabled"] = true;
        box = hasWon ? BoxAfter(streak) : 0;

        // Somebody of about the same strength takes the place.
        var share = Contestants.Strength(Contest, rival) / Best / (1 + HarderPerWin * Math.Min(streak, MostStreakBonus));
        opponents[opponents.IndexOf(other)] = Pick(Candidates(), _line.MinBy(each => Math.Abs(each - share)));
        SetWorth();
        Place();
        return new()
        {
            ["player_rolls"] = new JsonArray([.. ownRolls.Select(roll => (JsonNode)roll)]),
            ["opponent_rolls"] = new JsonArray([.. rolls.Select(roll => (JsonNode)roll)]),
            ["player_crit_rolls"] = new JsonArray([.. ownCriticals.Select(isCritical => (JsonNode)isCritical)]),
            ["opponent_crit_rolls"] = new JsonArray([.. criticals.Select(isCritical => (JsonNode)isCritical)]),
            ["win"] = hasWon,
            ["value"] = value,
            ["opponent_value"] = 0,
            ["opponent_score"] = _captains.Find(opponent)!.Points(Ranking),
            ["loot_box_rarity"] = Math.Max(1, box),
        };
    }

    /// <summary>Lets somebody rest at once, and gives back the wins in a row when they are to be saved.</summary>
    /// <returns>What it costs.</returns>
    public JsonObject Revive(int crew, bool savesStreak)
    {
        var member = Member(crew);
        if (State != Running || !member.Is("disabled") && member.Int("debuff") == 0)
            throw new GameError(400, "This crew member is rested already");
        if (savesStreak && (LostStreak == 0 || Streak > 0))
            throw new GameError(400, "There are no wins in a row to save");
        member["disabled"] = false;
        Contestants.Tire(world, player, member, 0);
        if (savesStreak)
        {
            Record["consecutive_wins"] = LostStreak;
            LostStreak = 0;
        }
        SetWorth();
        return Record[savesStreak ? "revive_and_save_cost" : "revive_cost"]!.AsObject();
    }

    public void DrawOpponents()
    {
        var candidates = Candidates();
        Record["opponents"] = new JsonArray();
        var line = _line.ToArray();
        chance.Shuffle(line);
        foreach (var share in line)
            Record["opponents"]!.AsArray().Add(Pick(candidates, share));
        SetWorth();
    }

    /// <summary>What the captain's rank has won.</summary>
    public JsonObject? Bracket() => Contest["ranked_rewards"].Objects().FirstOrDefault(each => each.Int("first") <= Record.Int("rank") && Record.Int("rank") <= each.Int("last"));

    public IEnumerable<PlaceRecord> Rank() => _captains.Rank(Ranking, Record.Int("score"));

    /// <summary>Ends it now. Without a single point there is nothing to collect.</summary>
    public void Finish()
    {
        Place();
        Record["state"] = Record.Int("score") > 0 ? Won : Over;
        if (End > now)
            Record["seconds_to_end"] = Moment.CountDown(now);
    }

    /// <summary>Ends it without anything to collect, for developers.</summary>
    public void Expire()
    {
        Finish();
        Record["state"] = Over;
    }

    /// <summary>Brings the next rest closer, for developers.</summary>
    public void Skip(TimeSpan time)
    {
        if (State != Running)
            throw new GameError(400, "The gauntlet isn't running");
        Record["seconds_to_next_crew_refresh"] = Moment.CountDown(NextRest - time);
        GoOn();
    }

    /// <summary>Puts the captain into the midst of one that runs.</summary>
    public void Fill(JsonObject sample)
    {
        var team = sample["crew"].Objects().ToList();
        Record = GauntletDays.Make(world, GauntletDays.All(world)[0], Record.Int("gauntlet_id"), now, now.AddHours(10));
        Contest["selected_crew"] = new JsonArray([.. team.Select(each => Contestants.Make(Contest, Find(each.Int("id"))!))]);
        foreach (var (member, each) in Team.Zip(team))
        {
            Contestants.Tire(world, player, member, Contestants.Effort * each.Int("wins", 0));
            member["disabled"] = each.Is("lost");
        }
        (Record["state"], Record["score"], Record["consecutive_wins"]) = (Running, sample.Int("score"), sample.Int("wins"));
        Record["seconds_to_next_crew_refresh"] = Moment.CountDown(now.AddHours(3));
        Record["seconds_to_next_opponent_refresh"] = Moment.CountDown(now.AddHours(3));
        DrawOpponents();
        Place();
    }

    private CrewRecord? Find(int crew) => CrewRecord.Of(player.Character).FirstOrDefault(member => member.Id == crew);

    private JsonObject Member(int crew) =>
        Team.FirstOrDefault(member => member.Int("crew_id") == crew) ?? throw new GameError(400, "This crew member isn't in the gauntlet");

    /// <summary>Everybody is well again, and other skills count.</summary>
    private void Rest()
    {
        var shift = new Random((int)(NextRest.ToUnixTimeSeconds() / 60));
        var skills = CrewSkills.All.ToArray();
        shift.Shuffle(skills);
        // The featured skill counts more often than the others.
        var first = shift.Next(2) == 0 ? Contest.Text("featured_skill") : skills[0];
        (Contest["primary_skill"], Contest["secondary_skill"]) = (first, skills.First(skill => skill != first));
        foreach (var member in Team)
        {
            member["disabled"] = false;
            Contestants.Tire(world, player, member, 0);
        }
        var next = NextRest + _rest * (Math.Floor((now - NextRest) / _rest) + 1);
        (Record["seconds_to_next_crew_refresh"], Record["seconds_to_next_opponent_refresh"]) = (Moment.CountDown(next), Moment.CountDown(next));
    }

    /// <summary>The rarity of the box for a win after so many in a row.</summary>
    public int BoxAfter(int streak)
    {
        var prizes = Contest["contest_rewards"].Objects().Where(prize => prize.Int("win_interval") is var interval && streak + 1 >= prize.Int("streak_required")
            && (interval > 0 ? streak + 1 > prize.Int("streak_required") && (streak + 1 - prize.Int("streak_required")) % interval == 0 : streak + 1 == prize.Int("streak_required")));
        return prizes.Select(prize => prize.Int("loot_box_rarity")).DefaultIfEmpty(1).Max();
    }

    /// <summary>Finds out the captain's rank.</summary>
    private void Place() => Record["rank"] = Rank().First(place => place.Who == player.Id).Rank;

    /// <summary>All captains with those of their crew who can do anything here, without the captains who stand in line already.</summary>
    private List<(Captain Captain, JsonObject Contestant)> Candidates()
    {
        var inLine = Record["opponents"].Objects().Select(opponent => opponent.Int("player_id")).ToHashSet();
        return [.. from captain in _captains.All
                   where !inLine.Contains(captain.Id)
                   from member in captain.Crew
                   let contestant = Contestants.Make(Contest, member, isSelected: true)
                   where Contestants.Strength(Contest, contestant) > 0
                   select (captain, contestant)];
    }

    /// <summary>Picks one of those who are closest to a share of the captain's best.</summary>
    private JsonObject Pick(List<(Captain Captain, JsonObject Contestant)> candidates, double share)
    {
        // Whoever wins again and again meets stronger ones.
        var wanted = share * Best * (1 + HarderPerWin * Math.Min(Streak, MostStreakBonus));
        var close = candidates.OrderBy(each => Math.Abs(Contestants.Strength(Contest, each.Contestant) - wanted)).Take(4).ToList();
        var (captain, contestant) = close[chance.Next(close.Count)];
        candidates.RemoveAll(each => each.Captain.Id == captain.Id || each.Contestant.Text("archetype_symbol") == contestant.Text("archetype_symbol"));
        var fleets = new Fleets(world, player, _captains);
        var avatar = captain.Avatar;
        return new()
        {
            ["player_id"] = captain.Id,
            ["rank"] = _captains.Rank(Ranking, Record.Int("score")).First(place => place.Who == captain.Id).Rank,
            ["squad"] = fleets.NameOf(captain.Squad),
            ["fleet"] = fleets.NameOf(captain.Fleet),
            ["value"] = 0,
            ["level"] = captain.Level,
            ["name"] = captain.Name,
            ["icon"] = avatar["icon"]!.DeepClone(),
            ["background"] = null,
            ["material"] = null,
            ["crew_contest_data"] = new JsonObject { ["crew"] = new JsonArray(contestant) },
        };
    }

    /// <summary>A win is worth more against the strong, and with each one before it.</summary>
    private void SetWorth()
    {
        var streak = 1 + Math.Min(Streak, MostStreakBonus) / 10.0;
        foreach (var opponent in Record["opponents"].Objects())
        {
            var strength = Contestants.Strength(Contest, opponent["crew_contest_data"]!["crew"].Objects().Single());
            opponent["value"] = (int)(BaseWorth * Math.Clamp(strength / Best, 0.3, 2) * streak);
        }
    }
}
