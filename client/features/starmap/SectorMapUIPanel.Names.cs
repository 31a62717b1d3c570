// The names on the map. None covers another one.
public sealed partial class SectorMapUIPanel
{
    private const float FarthestPlace = 215, HeadHeight = 96, Margin = 3, FarthestAside = 84, Beside = 12, RingHeight = 0.6f, RegionMargin = 12, FadeWay = 40, TitleBreadth = 400, BalancesBreadth = 520;
    private const int System = 3, Place = 2, Inactive = 1, Region = 0;

    // Nearest first.
    private static readonly Vector2[] _shifts = [.. from x in Enumerable.Range(-8, 17) from y in Enumerable.Range(-14, 29) let shift = new Vector2(x * 40, y * 22) orderby shift.SqrLength select shift];
    // How far a mark that gives way may be from its point.
    private static readonly Vector2[] _steps = [.. from x in Enumerable.Range(-14, 29) from y in Enumerable.Range(-8, 17) let step = new Vector2(x * 12, y * 12) orderby step.SqrLength select step];
    // Where a name that is within its region must be, the ends first.
    private static readonly (float X, float Y)[] _edge = [(0, 0), (1, 0), (0, 1), (1, 1), (0.5f, 0), (0.5f, 1), (0.25f, 0), (0.75f, 0), (0.25f, 1), (0.75f, 1)];
    private static readonly float[] _sizes = [1, 0.75f];
    private static readonly Vector2 _leftCorner = new(480, 160), _rightCorner = new(390, 160);

    private readonly List<MapName> _names = [];
    private readonly List<(MapName Name, Vector2 At, float Depth, float PerUnit)> _seen = [];
    private readonly List<Rect> _taken = [];
    private readonly List<(MapCaption Caption, Rect Title, Rect Mark)> _captions = [];
    private readonly SceneObject nameRoot = null!;
    private ChartRegions _regions = new([]);
    private LocationInfoPanel? _place;
    private Matrix4x4 _lastView;
    private bool _isScanning;

    /// <summary>Puts names and marks where the camera sees their things.</summary>
    public void Arrange(Camera camera, MapCameraInputController controller)
    {
        ScaleMarks(controller.PercentZoomedIn);
        Rise();
        var (view, isScanning) = (camera.View * camera.Projection, _place.Live() is { IsScanning: true });
        if (view == _lastView && isScanning == _isScanning) return;
        (_lastView, _isScanning) = (view, isScanning);
        var (half, perUnit) = (camera.ViewSize / 2, camera.ViewSize.Y / 2 * camera.Projection.M22);
        _seen.Clear();
        foreach (var name in _names)
        {
            var clip = Vector4.Transform(name.Spot.xyz1(), view);
            var at = new Vector2(clip.X, clip.Y) / MathF.Max(clip.W, 0.01f);
            if (clip.W <= 0 || clip.W > name.Farthest || MathF.Abs(at.X) > 1.1f || MathF.Abs(at.Y) > 1.1f) name.SetSeen(false);
            else _seen.Add((name, at * half, clip.W, perUnit / clip.W));
        }
        _seen.Sort(static (a, b) => a.Name.Rank != b.Name.Rank ? b.Name.Rank.CompareTo(a.Name.Rank) : a.Depth.CompareTo(b.Depth));
        TakeMarks(camera);
        var rank = System;
        foreach (var (name, at, _, scale) in _seen)
        {
            if (name.Rank < rank)
            {
                // The names of places keep off the suns, and those of regions off their rings as well.
                if (rank == System) TakeSuns(0.5f, 0.5f);
                if (name.Rank == Region) TakeSuns(1, RingHeight);
                rank = name.Rank;
            }
            if (FindRoom(name, name.BoxAt(at, scale), scale, controller) is { } box)
            {
                name.Show(box);
                _taken.Add(box);
            }
            else name.SetSeen(false);
        }
    }

    private Rect? FindRoom(MapName name, Rect box, float scale, MapCameraInputController controller) => name.Rank switch
    {
        Region => FindRoomWithin(name.Region, box, controller),
        Place => FindRoomBeside(box, name.WayBeside(scale)),
        _ => FindRoomAround(box, name.HeightAbove(scale), name.WayBeside(scale))
    };

    /// <summary>The name of a system stands below its sun, otherwise above or beside it. Only when all else is taken does it lie across a planet.</summary>
    private Rect? FindRoomAround(Rect box, float above, Vector2 beside)
    {
        Rect? across = null;
        foreach (var shift in (ReadOnlySpan<Vector2>)[default, new(0, above), beside, beside with { X = -beside.X }])
        {
            var moved = Moved(box, shift.X, shift.Y);
            if (!IsFree(moved)) continue;
            if (!IsAcrossPlanet(moved)) return moved;
            across ??= moved;
        }
        return across;
    }

    private bool IsAcrossPlanet(Rect box)
    {
        foreach (var (name, at, _, scale) in _seen)
            if (name.Rank == Place && Vector2.One * (name.Drop * scale) is var half && new Rect(at - half, half * 2).Overlaps(box)) return true;
        return false;
    }

    /// <summary>Also where its name belongs.</summary>
    private bool IsAcrossSun(Rect box)
    {
        foreach (var (name, at, _, scale) in _seen)
            if (name.Rank == System && Vector2.One * (name.Drop * scale / 2) is var half && (new Rect(at - half, half * 2).Overlaps(box) || name.BoxAt(at, scale).Overlaps(box))) return true;
        return false;
    }

    /// <summary>The names of regions belong to no point, and stand wherever there is room in their region; in a small one they are smaller.</summary>
    private Rect? FindRoomWithin(string? region, Rect box, MapCameraInputController controller)
    {
        var lowest = nextPOIBtn.Rect.WorldRect.Top;
        foreach (var size in _sizes)
        {
            var sized = new Rect(box.Center - box.Size * size / 2, box.Size * size);
            foreach (var shift in _shifts)
                if (Moved(sized, shift.X, shift.Y) is var moved && moved.Bottom > lowest && IsFree(moved.Grow(RegionMargin)) && IsWithin(moved)) return moved;
        }
        return null;

        bool IsWithin(Rect moved)
        {
            foreach (var (x, y) in _edge)
                if (_regions.FindPower(controller.ScreenToSurface(moved.Min + moved.Size * new Vector2(x, y)).XY) != region) return false;
            return true;
        }
    }

    /// <summary>The name of a place steps aside, just as far as what is in its way, or stands beside its place.</summary>
    private Rect? FindRoomBeside(Rect box, Vector2 beside)
    {
        var index = _taken.FindIndex(other => other.Overlaps(box.Grow(Margin)));
        if (index < 0) return box;
        var (toLeft, toRight) = (_taken[index].Left - Beside - box.Right, _taken[index].Right + Beside - box.Left);
        var (near, far) = -toLeft < toRight ? (toLeft, toRight) : (toRight, toLeft);
        if (MathF.Abs(near) <= FarthestAside && Moved(box, near, 0) is var first && IsFree(first)) return first;
        if (MathF.Abs(far) <= FarthestAside && Moved(box, far, 0) is var second && IsFree(second)) return second;
        foreach (var x in (ReadOnlySpan<float>)[beside.X, -beside.X])
            if (Moved(box, x, beside.Y) is var moved && IsFree(moved)) return moved;
        return null;
    }

    private static Rect Moved(Rect box, float x, float y) => box with { Min = box.Min + new Vector2(x, y) };

    private bool IsFree(Rect box) => !_taken.Exists(other => other.Overlaps(box.Grow(Margin)));

    private void TakeSuns(float width, float height)
    {
        foreach (var (name, at, _, scale) in _seen)
            if (name.Rank > Region && new Vector2(width, height) * (name.Drop * scale) is var half) _taken.Add(new(at - half, half * 2));
    }

    private void TakeMarks(Camera camera)
    {
        _taken.Clear();
        _taken.Add(nextPOIBtn.Rect.WorldRect);
        _taken.Add(shopBtn.Rect.WorldRect);
        // The home screen's blocks at the lower corners, and the title and the balances.
        var size = camera.ViewSize;
        // The left one is as wide as the name of the place and what can be done there.
        _taken.Add(new(-size / 2, _leftCorner with { X = MathF.Max(_leftCorner.X, _place.Live()?.Rect.WorldRect.Right + size.X / 2 ?? 0) }));
        if (_isScanning) _taken.Add(_place!.ScanningDisplay.Rect.WorldRect);
        _taken.Add(new(new Vector2(size.X / 2 - _rightCorner.X, -size.Y / 2), _rightCorner));
        _taken.Add(new(-size.X / 2, size.Y / 2 - HeadHeight, TitleBreadth, HeadHeight));
        _taken.Add(new(size.X / 2 - BalancesBreadth, size.Y / 2 - HeadHeight, BalancesBreadth, HeadHeight));
        var blocks = _taken.Count;
        _captions.Clear();
        foreach (var mark in MissionCanvas.Object.Children)
        {
            if (mark.Get<IMapMark>() is not { Space: var space } shown || mark.Get<SectorMapBillboard>() is not { } billboard) continue;
            var (at, scale) = (billboard.FindSpot(camera, size), mark.Transform.LocalScale.X);
            var box = new Rect(at + space.Min * scale, space.Size * scale);
            if (shown.GivesWay)
            {
                billboard.Step = Array.Find(_steps, step => Moved(box, step.X, step.Y) is var moved && IsFree(moved) && !IsAcrossSun(moved));
                box = Moved(box, billboard.Step.X, billboard.Step.Y);
            }
            // What reaches behind one of them would make both illegible.
            var behind = 0f;
            for (var i = 0; i < blocks; i++)
                if (box.Overlaps(_taken[i]) && box.Intersect(_taken[i]).Size is var shared) behind = MathF.Max(behind, MathF.Min(shared.X, shared.Y));
            mark.GetOrAdd<CanvasGroup>().Alpha = 1 - Math.Clamp(behind / FadeWay, 0, 1);
            if (shown.Caption is { } caption)
            {
                var (title, portrait) = (caption.Space, box with { Size = box.Size with { X = MathF.Min(box.Width, MapCaption.Portrait * scale) } });
                _captions.Add((caption, new(at + title.Min * scale, title.Size * scale), box));
                box = portrait;
            }
            _taken.Add(box);
        }
        foreach (var (caption, title, box) in _captions)
        {
            caption.IsSeen = !_taken.Exists(other => other.Overlaps(title));
            if (caption.IsSeen) _taken.AddRange([box, title]);
        }
        // Between them the head is free for marks, but not for names.
        _taken.Add(new(new Vector2(-size.X, size.Y / 2 - HeadHeight), new(size.X * 2, HeadHeight)));
    }

    /// <param name="drop">How far below the spot its thing ends, in units of the map.</param>
    /// <param name="rank">Where two names meet, the lower one gives way.</param>
    internal MapName AddName(string template, string text, Vector3 spot, float drop, int rank)
    {
        var name = Templates.Create<MapName>(template, nameRoot);
        name.Place(spot, drop, rank);
        name.Set(text, isKnown: rank is not Inactive);
        if (template == "MapPlaceName") name.Farthest = FarthestPlace;
        _names.Add(name);
        _lastView = default;
        return name;
    }

    internal void ClearNames()
    {
        nameRoot.ClearChildren();
        _names.Clear();
    }

    /// <summary>Writes the names of the powers into their regions.</summary>
    internal void ShowRegions(List<NavMap.System> systems)
    {
        var homes = systems.FindAll(static system => system is { active: true, faction.Length: > 0 });
        _regions = new(homes);
        foreach (var region in homes.GroupBy(static system => system.faction))
        {
            var power = Character.Get.factions.Find(faction => region.Any(system => system.symbol == faction.home_system));
            if (power?.name is null) continue;
            var name = AddName("MapRegionName", power.name, new(region.Average(static system => (float)system.x), region.Min(static system => system.y) - 18, 0), 0, 0);
            name.SetRegion(region.Key);
        }
    }
}
