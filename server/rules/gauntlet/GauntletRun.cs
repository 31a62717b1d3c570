using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// A captain's gauntlet at a moment. Five of the crew stand against those of the others, one against one, with two skills that change every
/// few hours. Who wins gets tired, who loses is out until everybody has rested.
/// </summary>
/// <param name="record">A copy, which the caller puts in the place of the old one.</param>
internal sealed class GauntletRun(World world, PlayerState player, DateTimeOffset now, Random chance, GauntletRecord record)
{
    public const string LostStreakKey = "gauntlet_lost_streak";

    public const int TeamSize = 5;

    private const int BaseWorth = 100;
    private const int MostStreakBonus = 10;
    private const double HarderPerWin = 0.03;

    private static readonly TimeSpan _length = TimeSpan.FromDays(1), _rest = TimeSpan.FromHours(4);

    /// <summary>How strong each of the opponents is, measured by the captain's best: there is always somebody to beat, and somebody to dare.</summary>
    private static readonly double[] _line = [1.2, 0.95, 0.8, 0.65, 0.5];

    private readonly Captains _captains = new(world, player, now);

    public GauntletRecord Record { get; private set; } = record;

    /// <summary>The wins in a row that the last contest has ended.</summary>
    public int LostStreak { get; private set; } = player.Hidden.Int(LostStreakKey, 0);

    public string State => Record.State;

    private GauntletRulesRecord Rules => Record.Rules;
    private Contest Ranking => new("gauntlet", Record.End - _length, Record.End, world["gauntlet"].Int("best"), Rules.FeaturedSkill);

    /// <summary>How strong the best of the five is when rested.</summary>
    private double Best => Rules.Team.Select(member => Contestants.Strength(Rules, member) / Contestants.ShareOf(member.Tiredness)).Where(strength => strength > 0).DefaultIfEmpty(BaseWorth).Max();

    /// <summary>Brings it to the present: it begins, has everybody rest, ends, and gives way to the next.</summary>
    /// <returns>Whether anything has changed.</returns>
    public bool GoOn()
    {
        if (State == GauntletStage.Open && Record.LastCall <= now || State == GauntletStage.Closed)
        {
            var next = GauntletDays.Open(world, player, now);
            if (next.State == State && next.Number == Record.Number)
                return false;
            Record = next;
            return true;
        }
        if (State is not (GauntletStage.Waiting or GauntletStage.Running))
            return false;
        if (Record.End <= now)
        {
            Finish();
            return true;
        }
        if (Record.NextRest > now && (State == GauntletStage.Waiting || Record.Rivals.Count > 0))
            return false;
        if (Record.NextRest <= now)
            Rest();
        Record.State = GauntletStage.Running;
        DrawOpponents();
        return true;
    }

    /// <summary>Enters with five of the crew.</summary>
    public void Enter(IReadOnlyList<int> crew)
    {
        if (State != GauntletStage.Open)
            throw new GameError(400, "This gauntlet can't be joined any more");
        var team = crew.Distinct().Select(Find).OfType<CrewRecord>().Where(member => !member.IsDismissed).ToList();
        if (team.Count != TeamSize)
            throw new GameError(400, "The gauntlet takes five of your crew");
        Rules.Team = [.. team.Select(member => Contestants.Make(Rules, member))];
        Record.State = GauntletStage.Waiting;
        LostStreak = 0;
        GoOn();
        Place();
    }

    /// <summary>Plays one contest, and tells how it went.</summary>
    public GauntletContestRecord Play(int crew, int captain, bool mustWin)
    {
        if (State != GauntletStage.Running)
            throw new GameError(400, "The gauntlet isn't running");
        var own = Member(crew);
        if (own.IsOut)
            throw new GameError(400, "This crew member has to rest first");
        var rival = Record.Rivals.FirstOrDefault(each => each.CaptainId == captain) ?? throw new GameError(400, "This opponent has gone");

        var (ownRolls, rolls) = (Contestants.Roll(Rules, own, chance), Contestants.Roll(Rules, rival.Contestant, chance));
        if (mustWin && ownRolls.Sum <= rolls.Sum)
            ownRolls.Rolls[^1] += rolls.Sum - ownRolls.Sum + 1;
        var hasWon = ownRolls.Sum > rolls.Sum;
        var (worth, streak) = (hasWon ? rival.Worth : 0, Record.Streak);
        LostStreak = hasWon ? 0 : streak;
        Record.Streak = hasWon ? streak + 1 : 0;
        Record.Score += worth;
        if (hasWon)
            Contestants.Tire(world, player, own, own.Tiredness + Contestants.Effort);
        else
            own.IsOut = true;

        // Somebody of about the same strength takes the place.
        var share = Contestants.Strength(Rules, rival.Contestant) / Best / (1 + HarderPerWin * Math.Min(streak, MostStreakBonus));
        Record.Replace(rival, Pick(Candidates(), _line.MinBy(each => Math.Abs(each - share))));
        SetWorth();
        Place();
        return new(ownRolls, rolls, hasWon, worth, _captains.Find(captain)!.Points(Ranking), hasWon ? BoxAfter(streak) : 1);
    }

    /// <summary>Lets somebody rest at once, and gives back the wins in a row when they are to be saved.</summary>
    /// <returns>What it costs.</returns>
    public JsonObject Revive(int crew, bool savesStreak)
    {
        var member = Member(crew);
        if (State != GauntletStage.Running || !member.IsOut && member.Tiredness == 0)
            throw new GameError(400, "This crew member is rested already");
        if (savesStreak && (LostStreak == 0 || Record.Streak > 0))
            throw new GameError(400, "There are no wins in a row to save");
        member.IsOut = false;
        Contestants.Tire(world, player, member, 0);
        if (savesStreak)
        {
            Record.Streak = LostStreak;
            LostStreak = 0;
        }
        SetWorth();
        return savesStreak ? Record.SavePrice : Record.RevivePrice;
    }

    public void DrawOpponents()
    {
        var candidates = Candidates();
        var line = _line.ToArray();
        chance.Shuffle(line);
        Record.Rivals = [.. line.Select(share => Pick(candidates, share))];
        SetWorth();
    }

    /// <summary>What the captain's rank has won.</summary>
    public GauntletPrizeRecord? Prize() => Rules.PrizeOf(Record.Rank);

    public IEnumerable<PlaceRecord> Rank() => _captains.Rank(Ranking, Record.Score);

    /// <summary>Ends it now. Without a single point there is nothing to collect.</summary>
    public void Finish()
    {
        Place();
        Record.State = Record.Score > 0 ? GauntletStage.Won : GauntletStage.Over;
        if (Record.End > now)
            Record.End = now;
    }

    /// <summary>Ends it without anything to collect, for developers.</summary>
    public void Expire()
    {
        Finish();
        Record.State = GauntletStage.Over;
    }

    /// <summary>Brings the next rest closer, for developers.</summary>
    public void Skip(TimeSpan time)
    {
        if (State != GauntletStage.Running)
            throw new GameError(400, "The gauntlet isn't running");
        Record.NextRest -= time;
        GoOn();
    }

    /// <summary>Puts the captain into the midst of one that runs.</summary>
    public void Fill(JsonObject sample)
    {
        var team = sample["crew"].Objects().ToList();
        Record = GauntletDays.Make(world, GauntletDays.All(world)[0], Record.Number, now, now.AddHours(10));
        Rules.Team = [.. team.Select(each => Contestants.Make(Rules, Find(each.Int("id"))!))];
        foreach (var (member, each) in Rules.Team.Zip(team))
        {
            Contestants.Tire(world, player, member, Contestants.Effort * each.Int("wins", 0));
            member.IsOut = each.Is("lost");
        }
        (Record.State, Record.Score, Record.Streak) = (GauntletStage.Running, sample.Int("score"), sample.Int("wins"));
        Record.NextRest = Record.NextOpponents = now.AddHours(3);
        DrawOpponents();
        Place();
    }

    private CrewRecord? Find(int crew) => CrewRecord.Of(player.Character).FirstOrDefault(member => member.Id == crew);

    private ContestantRecord Member(int crew) =>
        Rules.Team.FirstOrDefault(member => member.CrewId == crew) ?? throw new GameError(400, "This crew member isn't in the gauntlet");

    /// <summary>Everybody is well again, and other skills count.</summary>
    private void Rest()
    {
        var shift = new Random((int)(Record.NextRest.ToUnixTimeSeconds() / 60));
        var skills = CrewSkills.All.ToArray();
        shift.Shuffle(skills);
        // The featured skill counts more often than the others, and always for those who have chosen their five for it and have no other round.
        var next = Record.NextRest + _rest * (Math.Floor((now - Record.NextRest) / _rest) + 1);
        var first = shift.Next(2) == 0 || State == GauntletStage.Waiting && next >= Record.End ? Rules.FeaturedSkill : skills[0];
        Rules.Skills = (first, skills.First(skill => skill != first));
        foreach (var member in Rules.Team)
        {
            member.IsOut = false;
            Contestants.Tire(world, player, member, 0);
        }
        Record.NextRest = Record.NextOpponents = next;
    }

    /// <summary>The rarity of the box for a win after so many in a row.</summary>
    public int BoxAfter(int streak) => Rules.BoxFor(streak + 1);

    /// <summary>Finds out the captain's rank.</summary>
    private void Place() => Record.Rank = Rank().First(place => place.Who == player.Id).Rank;

    /// <summary>All captains with those of their crew who can do anything here, without the captains who stand in line already.</summary>
    private List<(Captain Captain, ContestantRecord Contestant)> Candidates()
    {
        var inLine = Record.Rivals.Select(rival => rival.CaptainId).ToHashSet();
        return [.. from captain in _captains.All
                   where !inLine.Contains(captain.Id)
                   from member in captain.Crew
                   let contestant = Contestants.Make(Rules, member, isSelected: true)
                   where Contestants.Strength(Rules, contestant) > 0
                   select (captain, contestant)];
    }

    /// <summary>Picks one of those who are closest to a share of the captain's best.</summary>
    private RivalRecord Pick(List<(Captain Captain, ContestantRecord Contestant)> candidates, double share)
    {
        // Whoever wins again and again meets stronger ones.
        var wanted = share * Best * (1 + HarderPerWin * Math.Min(Record.Streak, MostStreakBonus));
        var close = candidates.OrderBy(each => Math.Abs(Contestants.Strength(Rules, each.Contestant) - wanted)).Take(4).ToList();
        var (captain, contestant) = close[chance.Next(close.Count)];
        candidates.RemoveAll(each => each.Captain.Id == captain.Id || each.Contestant.Symbol == contestant.Symbol);
        var rank = _captains.Rank(Ranking, Record.Score).First(place => place.Who == captain.Id).Rank;
        return new(captain, contestant, rank, new Fleets(world, player, _captains));
    }

    /// <summary>A win is worth more against the strong, and with each one before it.</summary>
    private void SetWorth()
    {
        var streak = 1 + Math.Min(Record.Streak, MostStreakBonus) / 10.0;
        foreach (var rival in Record.Rivals)
            rival.Worth = (int)(BaseWorth * Math.Clamp(Contestants.Strength(Rules, rival.Contestant) / Best, 0.3, 2) * streak);
    }
}
