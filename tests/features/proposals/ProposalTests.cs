using LocalServer;

namespace Tests.Features.Proposals;

/// <summary>
/// Never a locked door: whatever the game proposes to a captain who rose by playing can be done now, and the button for it is there. Each
/// proposal is followed after a sign-in of its own, and whatever is golden there is pressed until he plays.
/// </summary>
/// <remarks>
/// The ways lie in <c>artifacts/proposals/</c>, a line for each. REACH_PROPOSALS=2,5,31 has captains of these levels follow all that there is,
/// for half a minute each; without it there are some at two levels.
/// </remarks>
[TakesLong]
public sealed class ProposalTests
{
    private static readonly int[]? _levels = Environment.GetEnvironmentVariable("REACH_PROPOSALS")?.Split(',').Select(int.Parse).ToArray();
    private static readonly string _ways = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "..", "..", "..", "proposals"));

    /// <summary>When the captain follows what is proposed.</summary>
    public enum Moment
    {
        /// <summary>When he returns.</summary>
        Morning,
        /// <summary>When he has looked at each screen, and asked where things are found.</summary>
        Curious,
        /// <summary>When he has played all stories that waited.</summary>
        Evening,
    }

    /// <summary>The level, the moment, and which share of the proposals is followed: each one, or each third.</summary>
    public static TheoryData<int, Moment, int> Captains => _levels is null
        ? new() { { 8, Moment.Curious, 3 }, { 17, Moment.Evening, 1 }, { 25, Moment.Morning, 9 } }
        : [.. _levels.SelectMany(static level => Enum.GetValues<Moment>().Select(moment => (level, moment, 1)))];

    [Theory]
    [MemberData(nameof(Captains))]
    public void WhatIsProposedCanBeDone(int level, Moment moment, int share)
    {
        KeptCaptain? captain = null;
        if (moment is not Moment.Morning)
        {
            using var visit = new ProposalVisit(level, null);
            captain = moment is Moment.Curious ? visit.LookAround() : visit.PlayStories();
        }
        var proposals = ProposedTo(level, captain);
        // What he would have been led to without that is followed in the morning.
        if (moment is not Moment.Morning) proposals = [.. proposals.Except(ProposedTo(level, null)).Concat(proposals.Where(static proposal => proposal.Kind is Proposal.Source.Home)).Distinct()];

        List<string> ways = [], faults = [];
        foreach (var proposal in proposals.Where((_, i) => i % share == 0))
        {
            using var visit = new ProposalVisit(level, captain);
            var (way, fault) = visit.Follow(proposal);
            ways.Add($"{fault ?? "ok",-9} {proposal} => {way}");
            if (fault is not null) faults.Add(ways[^1]);
        }
        Directory.CreateDirectory(_ways);
        File.WriteAllLines(Path.Combine(_ways, $"{level} {moment}.txt"), ways);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    private static List<Proposal> ProposedTo(int level, KeptCaptain? captain)
    {
        using var visit = new ProposalVisit(level, captain);
        return visit.Propose();
    }
}
