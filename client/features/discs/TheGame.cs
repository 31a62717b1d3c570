/*
 * Runs the toy's rules: what is on the board, what the pointer does and when a level ends.
 * OnCreated hands itself to the launcher and starts Begin, which empties the board, measures its
 * width and calls NextLevel. From then on OnFrame turns a press and release into Fling, which
 * sends a waiting disc at a random creature. The disc looks for a mouth through FindMouthAt, and
 * its end comes back as OnHit or OnMissed, which spawn what is needed next. Level 0 means that
 * play has not begun.
 */
using System.Collections;

/// <summary>
/// A toy: discs hover over the near half of a board, creatures rise out of the far half and swallow what is thrown. A press on a disc
/// flings it at one of them. A level is over when it has no hungry creature left; the next one has one more.
/// </summary>
public sealed class TheGame : Component
{
    public delegate void LevelUpHandler(int level);

    private const int MostTargets = 3;
    private const float SANITY_CHECK_RATE = 1;

    private readonly string discTemplate = "TheGameDisc";
    private readonly string targetTemplate = "TheGameTarget";
    /// <summary>
    /// Discs that wait to be thrown. Fling moves a disc from here to _flungDiscs, so it no longer
    /// counts when SpawnDisc compares discs with creatures.
    /// </summary>
    private readonly List<TheGameDisc> unflungDiscs = [];
    /// <summary>
    /// Destroyed discs stay in this list until the next OnFrame sweeps them out.
    /// </summary>
    private readonly List<TheGameDisc> _flungDiscs = [];
    private readonly List<TheGameTarget> targets = [];
    private SceneObject discParent = null!;
    private SceneObject targetParent = null!;
    private SceneObject boardParent = null!;
    private Camera gameCamera = null!;
    private Row[] boardRows = [];
    private AudioSource audioSource { get; set; } = null!;
    private int level;
    /// <summary>
    /// Creatures of this level that have yet to appear. The level is over when this is 0 and
    /// targets is empty.
    /// </summary>
    private int spawnsRemaining;
    private bool isMouseDown;
    private TheGameDisc? selectedDisc;
    private float minGridX;
    private float maxGridX;
    private float sanityCheckTime = SANITY_CHECK_RATE;
    private Vector3 _pointed;
    private bool _isSeen;

    public LevelUpHandler? OnLevelUp { get; set; }

    public IReadOnlyList<TheGameDisc> Discs => unflungDiscs;
    public IReadOnlyList<TheGameTarget> Targets => targets;

    /// <summary>All that throws a shadow.</summary>
    internal IEnumerable<(Vector3 At, float Radius)> Bodies =>
        unflungDiscs.Concat(_flungDiscs).Select(static disc => (disc.Seen, disc.Radius)).Concat(targets.Select(static target => (target.Middle, target.Radius)));

    /// <summary>Where the creatures look: at what flies, and otherwise at the pointer.</summary>
    internal Vector3 Attraction => _flungDiscs.Find(static disc => !disc.isBeingSwallowed) is { } flying ? flying.Seen : _pointed;

    protected override void OnCreated()
    {
        var launcher = UIMgr.Instance.FindPanel<TheGameLauncherPanel>();
        // Matches a launcher that exists but is closed. Without any launcher the game goes on,
        // which is why the call below is conditional.
        if (launcher is { isEntered: false })
        {
            // It was closed while this was loading.
            Object.Destroy();
            return;
        }
        launcher?.SetUpTheGame(this);
        RenderingStack.Push(RenderingStack.Mode.Whatever);
        // Remembers that the mode was pushed, so that OnDestroyed does not pop one after the early
        // return above.
        _isSeen = true;
        gameCamera.Scope = Object;
        audioSource = Object.GetOrAdd<AudioSource>();
        boardRows = [.. boardParent.Children.Select(static row => new Row([.. row.Children]))];
        StartRoutine(Begin());
    }

    protected override void OnDestroyed()
    {
        if (_isSeen) RenderingStack.Pop(RenderingStack.Mode.Whatever);
    }

    protected override void OnFrame()
    {
        if (level == 0) return;
        _flungDiscs.RemoveAll(static disc => disc.IsDestroyed);
        TakeInput();
        // Once per SANITY_CHECK_RATE the creatures that can still swallow are compared with the
        // waiting discs. One that is swallowing does not count, because FindMouthAt passes it
        // over. A creature added here is not taken from spawnsRemaining.
        sanityCheckTime -= Clock.Delta;
        if (sanityCheckTime > 0) return;
        sanityCheckTime = SANITY_CHECK_RATE;
        // Two discs may have gone for the same mouth.
        if (targets.Count(static target => !target.isSwallowing) < unflungDiscs.Count) SpawnTarget();
    }

    /// <summary>There is only one way to look at it.</summary>
    public void ToggleCamera() { }

    public void OnHit(TheGameTarget target, TheGameDisc disc)
    {
        // Has to leave the list first: SpawnBatch reckons the free room from targets.Count, and an
        // empty list ends the level.
        targets.Remove(target);
        target.Object.Destroy();
        disc.Object.Destroy();
        if (spawnsRemaining > 0) SpawnBatch();
        else if (targets.Count == 0) NextLevel();
    }

    public void OnMissed(TheGameDisc disc)
    {
        disc.Object.Destroy();
        // The creature is still hungry, so a new disc replaces the lost one, unless as many discs
        // wait as there are creatures.
        SpawnDisc();
    }

    /// <summary>Whether a round thing is still in the picture.</summary>
    internal bool Shows(Vector3 place, float radius)
    {
        var (seen, half) = (gameCamera.ToScreen(place), gameCamera.ViewSize * 0.5f);
        // The radius as it looks on the screen: a point one radius to the camera's right is
        // projected too, and the distance between both is taken.
        var size = (gameCamera.ToScreen(place + gameCamera.Transform.Right * radius).XY - seen.XY).Length;
        // Screen places are measured from the middle of the view. Adding the size keeps a disc in
        // the picture until its whole outline has passed the edge.
        return seen.Z > 0 && Math.Abs(seen.X) < half.X + size && Math.Abs(seen.Y) < half.Y + size;
    }

    /// <summary>The creature that a disc is in, unless its mouth is full.</summary>
    internal TheGameTarget? FindMouthAt(Vector3 place) => targets.Find(target => !target.isSwallowing && target.Touches(place));

    internal void Play(string sound) => audioSource.PlayOnce(Sounds.Find(sound));

    private IEnumerator Begin()
    {
        yield return null;
        discParent.ClearChildren();
        targetParent.ClearChildren();
        (minGridX, maxGridX) = (float.MaxValue, float.MinValue);
        // Finds the leftmost and rightmost cell; the limits start the wrong way round, so the
        // first cell replaces both. SpawnDisc needs them to turn a cell's X into a share of the
        // width.
        foreach (var cell in boardRows.SelectMany(static row => row.columns))
            (minGridX, maxGridX) = (Math.Min(minGridX, cell.Transform.Position.X), Math.Max(maxGridX, cell.Transform.Position.X));
        level = 0;
        NextLevel();
    }

    private void NextLevel()
    {
        // Level n brings n creatures. In level 5 the first batch has 1 to 3 of them, and OnHit
        // calls for the others.
        spawnsRemaining = ++level;
        SpawnBatch();
        OnLevelUp?.Invoke(level);
    }

    private void SpawnBatch()
    {
        // With 2 creatures out and 4 to come this is min(3 - 2, 4) = 1; with 3 out it is 0 and
        // nothing spawns.
        var most = Math.Min(MostTargets - targets.Count, spawnsRemaining);
        if (most < 1) return;
        var count = Chance.RangeInclusive(1, most);
        spawnsRemaining -= count;
        for (var i = 0; i < count; i++)
        {
            // The creature comes first, because SpawnDisc refuses a disc when there are already as
            // many waiting as creatures.
            SpawnTarget();
            SpawnDisc();
        }
    }

    private void SpawnTarget()
    {
        // Takes the first half of the rows and leaves out the last column: of 6 rows with 5
        // columns, rows 0 to 2 and columns 0 to 3. Cells with a creature are dropped.
        var free = (from y in Enumerable.Range(0, boardRows.Length / 2)
                    from x in Enumerable.Range(0, boardRows[y].columns.Length - 1)
                    where !targets.Exists(target => target.x == x && target.y == y)
                    select (x, y)).ToArray();
        if (free.Length == 0) return;
        var (column, row) = Chance.Pick(free);
        var target = Templates.Create<TheGameTarget>(targetTemplate, targetParent);
        target.Transform.Position = boardRows[row].columns[column].Transform.Position;
        target.Init(this, column, row);
        targets.Add(target);
    }

    private void SpawnDisc()
    {
        if (unflungDiscs.Count >= targets.Count) return;
        var row = boardRows[Chance.Range(boardRows.Length / 2 + 1, boardRows.Length - 1)];
        // Two above each other could not be told apart.
        var free = row.columns.SkipLast(1).Where(cell => !unflungDiscs.Exists(disc => Math.Abs(disc.startPosition.X - cell.Transform.Position.X) < disc.Radius * 2)).ToArray();
        if (free.Length == 0) return;
        var spot = Chance.Pick(free).Transform.Position;
        var disc = Templates.Create<TheGameDisc>(discTemplate, discParent);
        // The second value is how far right the spot lies: on a board from -30 to 30, X = 15 gives
        // 45 / 60 = 0.75.
        disc.Spawn(spot, (spot.X - minGridX) / (maxGridX - minGridX));
        disc.Init(this);
        unflungDiscs.Add(disc);
    }

    private void TakeInput()
    {
        var ray = gameCamera.RayAt(Input.HandPosition);
        // Creatures look at where the pointer is above the board.
        if (ray.Direction.Y < 0) _pointed = ray.At(-ray.Origin.Y / ray.Direction.Y);
        // Searching in discParent alone lets the ray pass through creatures and board. The
        // collider may sit on a part of the disc, so the disc is looked for among its parents.
        var below = Collider.First(ray, scope: discParent)?.Object.GetInParents<TheGameDisc>();
        foreach (var disc in unflungDiscs) disc.Answer(isPointed: disc == below, isHeld: disc == selectedDisc);

        var isDown = Input.IsHeld;
        // A press picks what is under the pointer, and a press beside the discs picks nothing. The
        // release flings what was picked, wherever the pointer is by then.
        if (isDown && !isMouseDown) selectedDisc = below;
        else if (!isDown && isMouseDown && selectedDisc is not null) Fling(selectedDisc);
        isMouseDown = isDown;
    }

    private void Fling(TheGameDisc disc)
    {
        selectedDisc = null;
        // The creatures are checked before Remove, so with nothing to aim at the disc stays among
        // the waiting ones and can be pressed again.
        if (targets.Count == 0 || !unflungDiscs.Remove(disc)) return;
        _flungDiscs.Add(disc);
        disc.FlingTowards(Chance.Pick(targets).Mouth);
        Play("fling");
    }

    private sealed record Row(SceneObject[] columns);
}
