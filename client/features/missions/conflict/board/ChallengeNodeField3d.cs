/*
 * Puts a coin on the conflict board for each challenge that fits, and keeps coins, links and
 * lights in step with the run. ShowChallenges comes first: it rebuilds the coins and resets the
 * offered set, the reachable future and the preview flag. Later calls change that state or a node
 * and end in Refresh, where StateOf turns it all into one state per node for both the coin and the
 * board. OnLateFrame then holds each coin above its place.
 */
namespace Conflict;

/// <summary>The board of a conflict with all its challenges, before a run and during it.</summary>
public sealed class ChallengeNodeField3d : Component
{
    public const int MAX_GRID_WIDTH = 8;
    public const int MAX_GRID_HEIGHT = 3;

    private const float CoinHeight = 1.45f;
    private const float GlowAlpha = 0.5f;

    private readonly ConflictBoard board = null!;
    private readonly CanvasGroup backgroundGlow = null!;
    private readonly List<Box> glows = null!;
    private readonly SceneObject coins = null!;
    private readonly Dictionary<Challenge, ChallengeNode3d> nodeByChallenge = [];
    private readonly HashSet<Challenge> _offered = [];
    /// <summary>
    /// Null until HideUnreachableLines has run, and then StateOf closes nothing. An empty set is
    /// different: it closes each node that no earlier case of StateOf catches.
    /// </summary>
    private HashSet<Challenge>? _future;
    private bool _isPreview;
    private bool _isTeamComplete;
    private Tween? _glow;

    public Signal<ChallengeNode3d> OnNodeClicked { get; } = new();
    public IReadOnlyCollection<ChallengeNode3d> Nodes => nodeByChallenge.Values;

    public void ShowConflictProgress(ConflictProgress conflict)
    {
        ShowChallenges(conflict, conflict.crew, crewSelect: false);
        HideUnreachableLines(conflict, showResults: true);
    }

    public void ShowChallenges(ChallengeContainer container, IReadOnlyList<Crew?> crew, bool crewSelect)
    {
        foreach (var node in nodeByChallenge.Values) node.Object.Destroy();
        nodeByChallenge.Clear();
        _offered.Clear();
        (_future, _isPreview, _isTeamComplete) = (null, crewSelect, IsComplete(crew));
        foreach (var challenge in container.Challenges)
        {
            // Columns 0 to 7 and rows 0 to 2 exist. A challenge outside them is logged and gets no
            // node, so GetNode throws for it and FindNodeById returns null.
            if (challenge.grid_x is < 0 or >= MAX_GRID_WIDTH || challenge.grid_y is < 0 or >= MAX_GRID_HEIGHT)
            {
                Log.Error($"The challenge {challenge.id} has no place on the board");
                continue;
            }
            var node = Templates.Create<ChallengeNode3d>("ChallengeNode", coins);
            node.Init(challenge, crew);
            node.OnClick.Add(OnNodeClicked.Raise);
            nodeByChallenge[challenge] = node;
        }
        Refresh();
    }

    /// <summary>Leaves what can still be reached from the last challenge that was played. Before the first one that is all.</summary>
    public void HideUnreachableLines(ConflictProgress conflict, bool showResults)
    {
        _future = [];
        // The last played challenge needs no entry, as its result already decides its state. The
        // starting challenge hasn't been played, so it must be in the set itself or it would look
        // closed.
        if (conflict.GetLastCompletedResult()?.GetChallenge() is { } last) CompileFutureChallengesRecursive(last, _future, addSelf: false);
        else if (conflict.StartingChallenge is { } start) CompileFutureChallengesRecursive(start, _future, addSelf: true);
        if (showResults)
        {
            // A result whose crew is 0 is passed over, and its node keeps the look it had.
            foreach (var result in conflict.results.Where(result => result.crew != 0)) FindNodeById(result.id)?.ShowResult(result);
        }
        Refresh();
    }

    /// <summary>Frames the challenges on offer; none takes the frame away.</summary>
    public void SelectChallenges(params IEnumerable<Challenge> challenges)
    {
        _offered.Clear();
        _offered.UnionWith(challenges);
        // This also refreshes, so the new offers are drawn without a further call.
        UnselectAllNodes();
    }

    public void SelectNode(ChallengeNode3d node)
    {
        foreach (var other in nodeByChallenge.Values) other.isSelected = other == node;
        Refresh();
    }

    public void UnselectAllNodes()
    {
        foreach (var node in nodeByChallenge.Values) node.isSelected = false;
        Refresh();
    }

    public void UpdateChallengeIcons(IReadOnlyList<Crew?> crew)
    {
        foreach (var node in nodeByChallenge.Values) node.UpdateIcon(crew);
        // Must be set before the refresh, since StateOf reads it to tell Hard from Future.
        _isTeamComplete = IsComplete(crew);
        Refresh();
    }

    /// <summary>Shows how a challenge has just gone, on its node and behind the board.</summary>
    public void ShowResult(ChallengeResult result)
    {
        if (FindNodeById(result.id) is { } node)
        {
            node.ShowResult(result);
            node.PlayResult();
        }
        ResultBackgroundFX(result.success);
        Refresh();
    }

    /// <summary>The look of the board, and what lies behind it.</summary>
    public void SetupBackground(ChallengeContainer container, bool isContinuum)
    {
        board.IsContinuum = isContinuum;
        board.SetupBackground(container.StarBackground, container.MaterialBundle);
        board.ShowShip(Character.Get.CurrentShip?.model);
    }

    public ChallengeNode3d GetNode(Challenge challenge) => nodeByChallenge[challenge];
    public ChallengeNode3d? FindNodeById(int id) => nodeByChallenge.Values.FirstOrDefault(node => node.challenge.id == id);

    /// <summary>Draws the board as its nodes are now.</summary>
    public void Refresh()
    {
        // Children without a node are left out, so that no way leads to a place where nothing
        // stands.
        var nodes = nodeByChallenge.Values.Select(node => new BoardNode(node.challenge.grid_x, node.challenge.grid_y, StateOf(node),
            [.. node.challenge.childChallenges.Where(nodeByChallenge.ContainsKey).Select(child => (child.grid_x, child.grid_y))])).ToList();
        // Zip pairs by position. That holds because both sides walk the same dictionary, which
        // doesn't change in between.
        foreach (var (node, shown) in nodeByChallenge.Values.Zip(nodes)) node.ShowState(shown.State, board.Tint(shown.State));
        // The width is the highest column plus one: nodes in columns 0 to 4 give 5. An empty board
        // counts as 1 column, as Max would throw without nodes.
        board.Show(nodes, nodes.Count == 0 ? 1 : nodes.Max(node => node.X) + 1, hasFrame: !_isPreview);
    }

    protected override void OnLateFrame()
    {
        foreach (var node in nodeByChallenge.Values)
            node.Rect.AnchoredPosition = board.ToScreen(node.challenge.grid_x, node.challenge.grid_y, CoinHeight);
    }

    private void ResultBackgroundFX(bool success)
    {
        // A glow still running would go on changing the same alpha, so it ends before the new one
        // starts.
        _glow?.Kill();
        var color = Theme.Color(success ? "good" : "count");
        foreach (var side in glows) (side.Color, side.To) = (color, color.WithAlpha(0));
        _glow = new Sequence().Append(backgroundGlow.TweenAlpha(GlowAlpha, 0.3)).Append(backgroundGlow.TweenAlpha(0, 1));
    }

    private static void CompileFutureChallengesRecursive(Challenge challenge, HashSet<Challenge> future, bool addSelf)
    {
        // Add returns false for a challenge that is already in the set. Branches that meet again
        // are thus followed once, and a loop in the links can't recurse forever.
        if (addSelf && !future.Add(challenge)) return;
        foreach (var child in challenge.childChallenges) CompileFutureChallengesRecursive(child, future, addSelf: true);
    }

    /// <summary>
    /// An empty team is not complete, so a preview without crew shows Future rather than Hard.
    /// </summary>
    private static bool IsComplete(IReadOnlyList<Crew?> crew) => crew.Count > 0 && !crew.Contains(null);

    /// <summary>
    /// The first match wins: a result beats the selection, the selection beats the preview, and an
    /// offer beats being out of reach. In a preview, an unlocked node with a chance of 0.4 is
    /// Risky; with 0 it is Hard if the team is complete, and Future if a seat is empty.
    /// </summary>
    private NodeState StateOf(ChallengeNode3d node) => node switch
    {
        { result.critical_success: true } => NodeState.Critical,
        { result.success: true } => NodeState.Passed,
        { result: not null } => NodeState.Failed,
        { isSelected: true } => NodeState.Chosen,
        _ when _isPreview => node is { isLocked: true, waitsForOthers: false } ? NodeState.Locked
            // The colours are those that the chances have during the run.
            : node.chance >= 1 ? NodeState.Reachable : node.chance > 0 ? NodeState.Risky
            // Whoever is still to be chosen may be able to do it.
            : _isTeamComplete ? NodeState.Hard : NodeState.Future,
        _ when _offered.Contains(node.challenge) => node.isLocked ? NodeState.Locked : NodeState.Open,
        _ when _future?.Contains(node.challenge) == false => NodeState.Closed,
        _ => NodeState.Future,
    };
}
