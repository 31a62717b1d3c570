/*
 * Turns the tree of canvases into draw calls in stages: Flatten walks the scene into items in
 * drawing order, UpdateStates works out alpha, clipping and pointer blocking from parent to child,
 * and Write or LayOut puts the triangles into shared buffers. Update runs all of these; Pick runs
 * the first two itself, so that pointers meet the current tree even before the next Update. Dirty
 * ranges and flags pile up until MarkSent, and FirstNews reads them to find where the drawing
 * starts to differ. The spans handed out look into buffers that a later Update may refill or
 * replace.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Keeps all visible interface elements as one flat list, their triangles in one buffer, and the few draw calls that show
/// them. Every frame it writes only what has changed.
/// </summary>
internal static class CanvasBatcher
{
    // Of the window.
    private const float WideShare = 0.1f;

    private static readonly List<CanvasItem> _items = [];
    /// <summary>
    /// A parent lies before its children here, since a state is added only once its parent has a
    /// number. UpdateStates relies on this to finish in one pass.
    /// </summary>
    private static readonly List<CanvasState> _states = [];
    private static readonly List<CanvasStep> _steps = [];
    private static readonly List<(SceneObject Top, int Order, int State)> _layers = [];
    /// <summary>
    /// The stretch of _items that each layer filled, with To exclusive, so that whole layers can be
    /// put in order without walking again.
    /// </summary>
    private static readonly List<(int Order, int From, int To)> _walked = [];

    private static UiVertex[] _vertices = [];
    private static int[] _indices = [];
    /// <summary>
    /// Scratch space where Write prepares an item, so that it can be compared with what the buffer
    /// already holds.
    /// </summary>
    private static UiVertex[] _written = [];
    private static int _treeVersion = -1;
    /// <summary>
    /// Kept apart from _treeVersion because Pick may flatten the tree between two updates; Update
    /// can then still tell that the graphics have not been given the new picture number.
    /// </summary>
    private static int _seenVersion = -1;
    private static int _picture = 1;
    /// <summary>
    /// Set when the places of the items no longer hold: after Flatten, when a shape outgrows its
    /// room, or when an item changes to another large picture. Only LayOut clears it.
    /// </summary>
    private static bool _needsRoom;
    private static int _firstDirtyState;

    public static ReadOnlySpan<CanvasStep> Steps => CollectionsMarshal.AsSpan(_steps);
    public static ReadOnlySpan<CanvasState> States => CollectionsMarshal.AsSpan(_states);
    public static ReadOnlySpan<UiVertex> Vertices => _vertices.AsSpan(0, VertexCount);
    public static ReadOnlySpan<int> Indices => _indices.AsSpan(0, IndexCount);
    public static int VertexCount { get; private set; }
    public static int IndexCount { get; private set; }

    /// <summary>The vertices that the graphics card has not seen yet; it takes their indices whenever <see cref="IndicesAreDirty"/>.</summary>
    public static int DirtyFrom { get; private set; }
    /// <summary>
    /// Exclusive. MarkSent leaves the range as int.MaxValue to 0, so that Min and Max in Write
    /// start afresh from the first item that changes.
    /// </summary>
    public static int DirtyTo { get; private set; }
    public static bool IndicesAreDirty { get; private set; }
    public static bool StatesAreDirty { get; private set; }

    /// <summary>Whether the interface would be drawn otherwise than last time.</summary>
    public static bool HasNews => IndicesAreDirty || StatesAreDirty || FirstNews < _steps.Count;

    /// <summary>The first step that would be drawn otherwise than last time, or their number if there is none.</summary>
    public static int FirstNews
    {
        get
        {
            // Changed indices have no range of their own, so everything counts as new from the
            // first step on.
            if (IndicesAreDirty) return 0;
            var first = DirtyTo > DirtyFrom ? StepOf(DirtyFrom) : _steps.Count;
            if (StatesAreDirty && _items.FindIndex(static item => item.State >= _firstDirtyState) is var item and >= 0)
                first = Math.Min(first, StepOf(_items[item].FirstVertex));
            // Some steps differ every time without any dirty data: moving custom graphics that are
            // not faded out, and materials whose shader uses the time. Only those before the first
            // dirty step matter, as they can bring the answer further forward.
            for (var i = 0; i < first; i++)
            {
                var step = _steps[i];
                if (step.Graphic is CustomGraphic { IsMoving: true } && _states[step.State].Alpha > 0) return i;
                if (step.Material is { } material && material.Shader.Uses("time")) return i;
            }
            return first;
        }
    }

    public static void Update()
    {
        // A mask that switches between rectangle and shape changes the items and their tests, yet
        // need not change the version of the tree, so it is looked for separately.
        if (_treeVersion != SceneTree.InterfaceVersion || MasksHaveChanged()) Flatten();
        UpdateStates();
        var items = CollectionsMarshal.AsSpan(_items);
        if (_seenVersion != _treeVersion)
        {
            (_seenVersion, _picture) = (_treeVersion, _picture + 1);
            foreach (ref var item in items) item.Graphic.See(_picture);
        }
        // With room already missing, LayOut writes every item anyway, and writing them here first
        // would be wasted.
        if (!_needsRoom)
        {
            foreach (ref var item in items)
            {
                var graphic = item.Graphic;
                // Only a mere move may be put off. The item then keeps its old version, so the
                // question is asked again at each update until the element comes into sight or
                // changes otherwise.
                if (graphic.HasChanged || graphic.IsStale || graphic.Rect.Version != item.Version && !StaysUnseen(in item)) Write(ref item);
            }
        }
        if (_needsRoom) LayOut();
    }

    /// <summary>Notes that the graphics card has taken everything.</summary>
    public static void MarkSent() => (DirtyFrom, DirtyTo, IndicesAreDirty, StatesAreDirty, _firstDirtyState) = (int.MaxValue, 0, false, false, int.MaxValue);

    private static void MarkUnsent() => (DirtyFrom, DirtyTo, IndicesAreDirty, StatesAreDirty) = (0, VertexCount, true, true);

    public static Graphic? Pick(Vector2 point, Func<Graphic, bool>? counts)
    {
        if (_treeVersion != SceneTree.InterfaceVersion) Flatten();
        UpdateStates();
        var items = CollectionsMarshal.AsSpan(_items);
        // Later items are drawn over earlier ones, so the first hit from the end is the uppermost.
        for (var i = items.Length - 1; i >= 0; i--)
        {
            ref var item = ref items[i];
            if (!item.Graphic.CatchesPointer || item.Kind == CanvasStepKind.Mask) continue;
            var state = _states[item.State];
            if (!state.BlocksPointer) continue;
            // The lower and left borders belong to the rectangle and the upper and right ones
            // don't, so a point on the line between two adjoining rectangles falls into only one
            // of them.
            if (point.X < state.ClipMin.X || point.Y < state.ClipMin.Y || point.X >= state.ClipMax.X || point.Y >= state.ClipMax.Y) continue;
            // The caller's filter comes last and is asked only about elements that are really hit.
            // One that it refuses doesn't block those beneath it.
            if (item.Graphic.Contains(ToLocal(item.Graphic.Rect, point)) && MasksLet(item.State, point) && counts?.Invoke(item.Graphic) != false) return item.Graphic;
        }
        return null;
    }

    /// <summary>Whether nobody sees a target, since an element that fills the window lies over it; null stands for the world behind the interface.</summary>
    public static bool Hides(RenderTarget? target)
    {
        var isCovered = false;
        var items = CollectionsMarshal.AsSpan(_items);
        for (var i = items.Length - 1; i >= 0 && !(isCovered && target is null); i--)
        {
            // Reached from the top, the view itself is not yet counted in isCovered, so the answer
            // depends only on what lies over it.
            if (target is not null && items[i].Graphic is View3D view && view.Target == target) return isCovered;
            isCovered |= FillsWindow(in items[i]);
        }
        // A target that was never shown between elements serves something else.
        return target is null ? isCovered : target.View.Live()?.Target == target;
    }

    public static void Reset()
    {
        _items.Clear();
        _states.Clear();
        _steps.Clear();
        (VertexCount, IndexCount) = (0, 0);
        _treeVersion = -1;
        MarkUnsent();
    }

    // Much quicker than turning the whole matrix round, and pointers ask for thousands.
    private static Vector2 ToLocal(RectTransform rect, Vector2 point)
    {
        ref readonly var world = ref rect.World;
        // The determinant of the turning and scaling part; at 0 the element is squeezed to a line
        // or a point and has no way back, so NaN is returned, which fails every comparison of
        // order. Example: scaled by 2 and moved by 10, a point at X 14 gives x = 4 and area = 4,
        // so 4 * 2 / 4 = 2.
        var area = world.M11 * world.M22 - world.M12 * world.M21;
        if (area == 0) return new(float.NaN, float.NaN);
        var (x, y) = (point.X - world.M41, point.Y - world.M42);
        return new Vector2(x * world.M22 - y * world.M21, y * world.M11 - x * world.M12) / area;
    }

    private static bool FillsWindow(in CanvasItem item)
    {
        // Anything that could let the background through rules an item out: a mask test, a
        // material with unknown output, or some transparency. A single item must do the covering;
        // two halves side by side don't count.
        if (item is not { Kind: CanvasStepKind.Draw, Test.Count: 0, Graphic: { IsOpaque: true, Alpha: >= 1, Material: null } graphic }) return false;
        // Canvas units have 0 in the middle of the window, so the corner is half its size. A
        // window of 2880 by 1620 at a scale of 1.5 gives (960, 540).
        var (state, corner) = (_states[item.State], Window.Size / (2 * Canvas.Scale));
        if (state.Alpha < 1 || state.Softness != Vector2.Zero || graphic.Rect.World is not { M12: 0, M21: 0 }) return false;
        var rect = graphic.Rect.WorldRect;
        var (min, max) = (Vector2.Max(rect.Min, state.ClipMin), Vector2.Min(rect.Max, state.ClipMax));
        const float slack = 0.01f;
        return min.X <= slack - corner.X && min.Y <= slack - corner.Y && max.X >= corner.X - slack && max.Y >= corner.Y - slack;
    }

    /// <summary>The step that draws a vertex.</summary>
    private static int StepOf(int vertex)
    {
        // Steps ascend by FirstVertex, so the last one that starts at or before the vertex is the
        // one. Without steps the result is 0.
        var step = _steps.Count - 1;
        while (step > 0 && _steps[step].FirstVertex > vertex) step--;
        return Math.Max(0, step);
    }

    private static bool MasksLet(int state, Vector2 point)
    {
        // Goes up the chain of parents, since a point must pass each shaped mask around the
        // element. Rectangular masks are already part of ClipMin and ClipMax.
        for (; state >= 0; state = _states[state].Parent)
            if (_states[state] is { IsShape: true, Mask: { } mask } && !mask.Lets(point)) return false;
        return true;
    }

    private static bool MasksHaveChanged()
    {
        foreach (ref var state in CollectionsMarshal.AsSpan(_states))
            if (state.Mask is { } mask && mask.IsShape != state.IsShape) return true;
        return false;
    }

    private static void Flatten()
    {
        _treeVersion = SceneTree.InterfaceVersion;
        _items.Clear();
        _states.Clear();
        _layers.Clear();
        // State 0 is the root that canvases without a parent canvas start from; its parent of -1
        // makes UpdateStates begin with full alpha and a practically endless clip.
        _states.Add(new() { Parent = -1 });
        foreach (var root in Canvas.Roots) _layers.Add((root.Object, root.SortOrder, 0));

        // A canvas with an order of its own is found while the one around it is walked, and waits for its turn.
        _walked.Clear();
        // Counts by index because Walk adds layers to this very list, which a foreach would not
        // survive.
        for (var i = 0; i < _layers.Count; i++)
        {
            var (top, order, state) = _layers[i];
            var from = _items.Count;
            Walk(top, top, state, default);
            _walked.Add((order, from, _items.Count));
        }
        if (!IsSorted(_walked))
        {
            var items = _items.ToArray();
            _items.Clear();
            // OrderBy is stable, so layers of equal order stay as they were found. With orders 0
            // and -1 over the stretches 0 to 10 and 10 to 14, the last four items move to the
            // front.
            foreach (var (_, from, to) in _walked.OrderBy(l => l.Order)) _items.AddRange(items.AsSpan(from, to - from));
        }
        _needsRoom = true;
    }

    private static bool IsSorted(List<(int Order, int From, int To)> layers)
    {
        for (var i = 1; i < layers.Count; i++)
            if (layers[i].Order < layers[i - 1].Order) return false;
        return true;
    }

    private static void Walk(SceneObject o, SceneObject top, int state, MaskTest test)
    {
        // Ends the whole branch: children of an inactive object, or of one without a
        // RectTransform, are not visited either.
        if (!o.IsActive || o.Transform is not RectTransform) return;

        CanvasGroup? group = null;
        Mask? mask = null;
        var components = o.Components;
        for (var i = 0; i < components.Count; i++)
        {
            switch (components[i])
            {
                // The canvas at the top of this walk must be left out, or it would queue itself
                // again without end. Another one that is not running hides its branch, one without
                // an order is walked like any other object, and one with an order joins _layers
                // with the state reached so far.
                case Canvas canvas when o != top:
                    if (!canvas.IsRunning) return;
                    if (!canvas.HasOrder) break;
                    _layers.Add((o, canvas.SortOrder, state));
                    return;
                case CanvasGroup { IsRunning: true } found: group = found; break;
                case Mask { IsRunning: true } found: mask = found; break;
            }
        }
        // The group comes before the object's own graphics, so it fades them too. The mask's state
        // is added only after them, so a mask limits the children but not the graphics beside it.
        if (group is not null) state = AddState(new() { Parent = state, Group = group });
        for (var i = 0; i < components.Count; i++)
        {
            // The mask is itself a Graphic, but it must not be drawn as an ordinary one; it gets
            // its own kind of item below.
            if (components[i] is not Graphic { IsRunning: true } graphic || graphic == mask) continue;
            Add(graphic is CustomGraphic ? CanvasStepKind.Custom : CanvasStepKind.Draw, graphic, state, graphic.CutsOut ? test.Outside : test);
        }
        if (mask is not null)
        {
            var isShape = mask.IsShape;
            state = AddState(new() { Parent = state, Mask = mask, IsShape = isShape });
            if (isShape && test.Count == MaskTest.Most) Log.WarnOnce($"{mask.Object.Path} lies in too many shaped masks; it masks nothing");
            else if (isShape)
            {
                // The mask is added with the test of the masks around it, so it counts only inside
                // them, and before the children, whose stricter test depends on it having been
                // drawn.
                Add(CanvasStepKind.Mask, mask, state, test);
                test = test.Within(mask.Inverted);
            }
        }
        var children = o.Children;
        for (var i = 0; i < children.Count; i++) Walk(children[i], top, state, test);
    }

    private static int AddState(CanvasState state)
    {
        _states.Add(state);
        return _states.Count - 1;
    }

    private static void Add(CanvasStepKind kind, Graphic graphic, int state, MaskTest test) =>
        _items.Add(new() { Kind = kind, Graphic = graphic, State = state, Test = test });

    private static void UpdateStates()
    {
        var states = CollectionsMarshal.AsSpan(_states);
        var everywhere = new Vector2(1e9f, 1e9f);
        for (var i = 0; i < states.Length; i++)
        {
            ref var state = ref states[i];
            // Starts from the finished values of the parent, so each state holds the sum of
            // everything above it.
            var next = state.Parent >= 0 ? states[state.Parent] : new() { Alpha = 1, BlocksPointer = true, ClipMin = -everywhere, ClipMax = everywhere };
            if (state.Group is { } group)
            {
                // Alphas multiply: 0.5 within 0.5 gives 0.25, but 0.5 if the group ignores its
                // parents. Clipping is inherited in either case.
                next.Alpha = group.Alpha * (group.IgnoresParents ? 1 : next.Alpha);
                next.BlocksPointer = group.BlocksPointer && (group.IgnoresParents || next.BlocksPointer);
            }
            if (state is { Mask: { } mask, IsShape: false })
            {
                var rect = mask.Rect.WorldRect;
                // Clips can only shrink. Rectangles that don't meet leave a minimum above the
                // maximum, which no point satisfies.
                next.ClipMin = Vector2.Max(next.ClipMin, rect.Min);
                next.ClipMax = Vector2.Min(next.ClipMax, rect.Max);
                next.Softness = mask.Softness;
            }
            if (state.Alpha.Equals(next.Alpha) && state.BlocksPointer == next.BlocksPointer && state.ClipMin.Equals(next.ClipMin) &&
                state.ClipMax.Equals(next.ClipMax) && state.Softness.Equals(next.Softness)) continue;
            (state.Alpha, state.BlocksPointer) = (next.Alpha, next.BlocksPointer);
            (state.ClipMin, state.ClipMax, state.Softness) = (next.ClipMin, next.ClipMax, next.Softness);
            (StatesAreDirty, _firstDirtyState) = (true, Math.Min(_firstDirtyState, i));
        }
    }

    /// <summary>Gives every item its room, writes all of them, and joins neighbours into draw calls.</summary>
    private static void LayOut()
    {
        // All shapes are prepared first, as the room for each depends on its final number of
        // vertices and indices.
        var (vertices, indices) = (0, 0);
        var items = CollectionsMarshal.AsSpan(_items);
        foreach (ref var item in items)
        {
            Prepare(ref item);
            (item.FirstVertex, item.FirstIndex) = (vertices, indices);
            // An eighth more, rounded up: 20 vertices get (20 + 2 + 7) / 8 * 8 = 24. An empty
            // shape gets no room, so its first triangle leads to a new layout.
            item.VertexRoom = Room(item.Graphic.Shape.Vertices.Count, 8);
            item.IndexRoom = Room(item.Graphic.Shape.Indices.Count, 12);
            vertices += item.VertexRoom;
            indices += item.IndexRoom;
        }
        // Half as much again, so that a growing interface doesn't need new arrays each time.
        // Nothing is copied over, because every item is written again below.
        if (_vertices.Length < vertices) _vertices = new UiVertex[vertices + vertices / 2];
        if (_indices.Length < indices) _indices = new int[indices + indices / 2];
        (VertexCount, IndexCount) = (vertices, indices);
        foreach (ref var item in items) Write(ref item);
        // Must follow the writing, since Write sets it when a page changes. The steps are built
        // only now and so already know the new pages and areas.
        _needsRoom = false;

        _steps.Clear();
        foreach (ref var item in items) AddStep(in item);
        MarkUnsent();
    }

    // Texts that grow by a letter now and then should not move everything behind them.
    // The room for indices holds whole triangles, or the next item's would be torn apart.
    private static int Room(int count, int step) => (count + count / 8 + step - 1) / step * step;

    private static void AddStep(in CanvasItem item)
    {
        if (item is { Kind: CanvasStepKind.Draw, IndexRoom: 0 }) return;
        var material = item.Graphic.Material ?? (IsWide(in item) ? CanvasRenderer.Plain : null);
        if (item.Kind == CanvasStepKind.Draw && _steps.Count > 0)
        {
            ref var last = ref CollectionsMarshal.AsSpan(_steps)[^1];
            // State is not compared, because every vertex carries the number of its own state.
            // Elements with different fading or clipping can therefore share a draw call.
            if (last.Kind == CanvasStepKind.Draw && last.Material == material && last.Page == item.Page && last.Test == item.Test)
            {
                // Rooms follow each other without gaps, so the count reaches to the end of this
                // item: a step from index 24 joined by an item at 36 with room for 12 now has 24.
                last.IndexCount = item.FirstIndex + item.IndexRoom - last.FirstIndex;
                return;
            }
        }
        _steps.Add(new()
        {
            Kind = item.Kind,
            Graphic = item.Graphic,
            Material = material,
            Page = item.Page,
            State = item.State,
            FirstVertex = item.FirstVertex,
            FirstIndex = item.FirstIndex,
            IndexCount = item.IndexRoom,
            Test = item.Test,
        });
    }

    /// <summary>
    /// Whether it is a box over a good part of the window. Those are worth a draw call that doesn't look for pictures, which
    /// the processor takes longer for than for all the rest of a box.
    /// </summary>
    private static bool IsWide(in CanvasItem item) =>
        item.Kind == CanvasStepKind.Draw && item.Graphic.GetType() == typeof(Box) && item.Area.Width * item.Area.Height > WideShare * Canvas.Reference.X * Canvas.Reference.Y;

    /// <summary>Has the shape built if it is old, or was built for a much smaller or larger size on screen.</summary>
    private static void Prepare(ref CanvasItem item)
    {
        var graphic = item.Graphic;
        ref readonly var world = ref graphic.Rect.World;
        // Pixels per unit of the element: the root of the determinant is its mean scale, whatever
        // its turn. At a canvas scale of 1.5, an element doubled in size gives 3 and a PixelSize
        // of 1/3.
        var scale = Canvas.Scale * MathF.Sqrt(MathF.Abs(world.M11 * world.M22 - world.M12 * world.M21));
        // While something grows or shrinks, a little off is good enough; at rest letters must meet their pixels.
        var slack = world is { M11: 1, M22: 1 } ? 1.001f : 1.25f;
        // The ratio is 1 when the shape was built for just this size, and with a slack of 1.25 it
        // may lie between 0.8 and 1.25. Almost vanished elements always fit, which also keeps 1 /
        // scale from growing without bound.
        var fits = scale < 0.01f || (graphic.PixelSize * scale is var ratio && ratio < slack && ratio * slack > 1);
        if (fits && !graphic.HasChanged) return;
        if (!fits) graphic.PixelSize = 1 / scale;
        graphic.Rebuild();
    }

    /// <summary>Whether nobody has seen where it was drawn last, nor sees where it is now, so that it may stay there.</summary>
    private static bool StaysUnseen(in CanvasItem item)
    {
        if (item.Kind != CanvasStepKind.Draw) return false;
        ref readonly var state = ref CollectionsMarshal.AsSpan(_states)[item.State];
        if (state.Alpha <= 0) return true;
        var corner = Window.Size / (2 * Canvas.Scale);
        var (min, max) = (Vector2.Max(state.ClipMin, -corner), Vector2.Min(state.ClipMax, corner));
        // Both places count: if only the new one were out of sight, the old picture would remain
        // on screen.
        return IsOutside(item.Area) && IsOutside(AreaOf(in item));

        bool IsOutside(Rect area) => area.Right < min.X || area.Top < min.Y || area.Left > max.X || area.Bottom > max.Y;
    }

    /// <summary>What its shape covers at most.</summary>
    private static Rect AreaOf(in CanvasItem item)
    {
        ref readonly var world = ref item.Graphic.Rect.World;
        // The box around a turned rectangle: its centre moves with the matrix, and its half size
        // is summed from absolute values. A half size of (10, 5) turned by 90 degrees reaches (5,
        // 10).
        var (center, half) = (item.Graphic.Area.Center, item.Graphic.Area.Size / 2);
        var at = new Vector2(center.X * world.M11 + center.Y * world.M21 + world.M41, center.X * world.M12 + center.Y * world.M22 + world.M42);
        // A pixel more, since upright ones move to a whole one.
        var reach = new Vector2(half.X * MathF.Abs(world.M11) + half.Y * MathF.Abs(world.M21), half.X * MathF.Abs(world.M12) + half.Y * MathF.Abs(world.M22)) + Vector2.One / Canvas.Scale;
        return new(at - reach, reach * 2);
    }

    private static void Write(ref CanvasItem item)
    {
        Prepare(ref item);
        var graphic = item.Graphic;
        var source = CollectionsMarshal.AsSpan(graphic.Shape.Vertices);
        var indices = CollectionsMarshal.AsSpan(graphic.Shape.Indices);
        // Writing past the room would overwrite the next item. Version and IsStale stay as they
        // were, and LayOut writes the item afterwards with enough room.
        if (source.Length > item.VertexRoom || indices.Length > item.IndexRoom)
        {
            _needsRoom = true;
            return;
        }
        graphic.IsStale = false;
        item.Version = graphic.Rect.Version;
        item.Area = AreaOf(in item);

        var place = Placement(in item);
        if (_written.Length < source.Length) _written = new UiVertex[source.Length * 2];
        var written = _written.AsSpan(0, source.Length);
        // From 0 to 256 rather than 255, so that full alpha is exact and the division is a shift:
        // a colour alpha of 200 at 0.5 becomes 200 * 128 >> 8 = 100. Alpha from groups is left to
        // the state, so fading a group rewrites no vertices.
        var alpha = (uint)(Math.Clamp(graphic.Alpha, 0, 1) * 256);
        var page = 0;
        for (var i = 0; i < source.Length; i++)
        {
            ref var from = ref source[i];
            ref var to = ref written[i];
            to.Position = System.Numerics.Vector2.Transform(from.Position, place);
            to.Uv = from.Uv;
            to.Color = alpha == 256 ? from.Color : from.Color & 0xFFFFFF | (from.Color >> 24) * alpha >> 8 << 24;
            // The page takes the lower 16 bits and the state the upper ones: page 5 in state 3
            // gives 3 * 65536 + 5 = 196613.
            to.Page = from.Page & 0xFFFF | item.State << 16;
            to.Place = from.Place;
            if (Atlas.IsLarge(from.Page)) page = from.Page;
        }
        // Another large picture takes another draw call.
        if (page != item.Page) (item.Page, _needsRoom) = (page, true);
        var target = _vertices.AsSpan(item.FirstVertex, source.Length);
        if (!MemoryMarshal.AsBytes(written).SequenceEqual(MemoryMarshal.AsBytes(target)))
        {
            written.CopyTo(target);
            (DirtyFrom, DirtyTo) = (Math.Min(DirtyFrom, item.FirstVertex), Math.Max(DirtyTo, item.FirstVertex + source.Length));
        }

        // A new colour or place leaves the triangles as they were. Room that is left over draws nothing.
        var room = _indices.AsSpan(item.FirstIndex, item.IndexRoom);
        for (var i = 0; i < room.Length; i++)
        {
            // Indices in a shape count from its own first vertex and are moved to the item's
            // place. Those left over all point to one vertex, which makes triangles without area,
            // so a joined step can run straight across them.
            var index = item.FirstVertex + (i < indices.Length ? indices[i] : 0);
            if (room[i] == index) continue;
            room[i] = index;
            IndicesAreDirty = true;
        }
    }

    /// <summary>The way into the world. Elements that stand upright start on a whole pixel, which keeps their sides and letters sharp.</summary>
    private static Matrix3x2 Placement(in CanvasItem item)
    {
        var rect = item.Graphic.Rect;
        ref readonly var world = ref rect.World;
        var place = new Matrix3x2(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42);
        if (world is not { M11: 1, M12: 0, M21: 0, M22: 1 }) return place;

        // The lower left corner is taken to window pixels, rounded, and the difference brought
        // back into units. At a scale of 1 in a window 1920 wide, a corner at 10.3 lies at pixel
        // 970.3, so the element moves by -0.3.
        var corner = rect.LocalRect.Min + new Vector2(place.M31, place.M32);
        var pixel = corner * Canvas.Scale + Window.Size / 2;
        place.M31 += (MathF.Round(pixel.X) - pixel.X) / Canvas.Scale;
        place.M32 += (MathF.Round(pixel.Y) - pixel.Y) / Canvas.Scale;
        return place;
    }
}
