using KelmSpace;

/// <summary>Something in the world that can be clicked. Its collider says where it is.</summary>
[Attached]
public sealed class RaycastClickable : Component
{
    private const double LongestTap = 0.4;
    private const float LongestWay = 0.6f;   // in inches
    private const float Reach = 10_000;

    private static Vector2 InitialPosition, CurPosition;
    private static double TouchTime;
    private static bool overUI;

    /// <summary>What kind of thing it is, for those who listen.</summary>
    public string filterName { get; set; } = "";

    /// <summary>Whose picture is clicked.</summary>
    public static Camera? raycastCamera { get => field.Live(); set; }

    public static bool IsPointerOverUI
    {
        get
        {
            if (Pointer.IsOverUi()) return true;
            foreach (var touch in Input.Touches)
                if (Pointer.IsOverUi(touch.Id)) return true;
            return false;
        }
    }

    /// <summary>Whether a short touch by one finger ends in this frame.</summary>
    public static bool DetectTap()
    {
        if (Input.Touches.Count != 1) return false;
        var touch = Input.Touches[0];
        if (touch.Phase == TouchPhase.Began) Begin(touch.Position);
        CurPosition = touch.Position;
        return touch.Phase == TouchPhase.Ended && IsShort;
    }

    /// <summary>What is clicked in this frame. A press that began on the interface, or ends there, is none of the world's business.</summary>
    public static RaycastClickable? Detect(string? filter = null)
    {
        var wasOverUI = overUI;
        overUI = IsPointerOverUI;
        if (Input.IsPressed(MouseButton.Left)) Begin(Input.MousePosition);
        var isTap = DetectTap();
        if (!isTap && Input.IsReleased(MouseButton.Left))
        {
            CurPosition = Input.MousePosition;
            isTap = IsShort;
        }
        if (!isTap || overUI || wasOverUI || Pointer.IsHeldByUi()) return null;
        raycastCamera ??= Camera.Main;
        return raycastCamera is { IsRunning: true } camera ? Pick(camera, CurPosition, filter) : null;
    }

    internal static void Reset() => (raycastCamera, overUI) = (null, false);

    private static bool IsShort =>
        Clock.Time - TouchTime < LongestTap && Vector2.Distance(InitialPosition, CurPosition) * Canvas.Scale / ScreenUtl.DPI < LongestWay;

    private static void Begin(Vector2 position) => (InitialPosition, CurPosition, TouchTime) = (position, position, Clock.Time);

    /// <summary>The nearest one below the pointer.</summary>
    private static RaycastClickable? Pick(Camera camera, Vector2 position, string? filter)
    {
        foreach (var hit in Collider.Cast(camera.RayAt(position), Reach, camera.Mask, camera.Scope))
            if (hit.Object.GetInParents<RaycastClickable>() is { } clickable && (filter is null || clickable.filterName == filter)) return clickable;
        return null;
    }
}
