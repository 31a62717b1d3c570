using Engine;

namespace App;

/// <summary>
/// Finds what is seen and can be used, but not with the pointer: something lies over it, or it lets the pointer through. What lies below
/// another panel or a dialog is meant to; where anything else is, the scene file says so with <see cref="Overlaps"/>.
/// </summary>
internal static class Reach
{
    private const int Columns = 11, Rows = 5;

    // A badge at the corner of a button is no fault. One that is as large as the window lies behind everything.
    private const float MostCovered = 0.2f, MostOfWindowCovered = 0.95f;
    private const float LeastAlpha = 0.05f;

    /// <summary>A line for each control with a fault, and for a screen that has come up where nobody sees it.</summary>
    public static List<string> Faults() =>
        [.. SceneTree.FindAll<IPointerHandler>().Where(IsUsable).Select(handler => ((Component)handler).Object).Distinct().Select(Examine).Append(FindBuried()).OfType<string>()];

    /// <summary>The panel that was opened last has to be the one that the player deals with: what opens by itself waits, and what he opens takes the place of the rest.</summary>
    private static string? FindBuried()
    {
        var open = UIMgr.Instance.AllPanels.Where(panel => panel is { isEntered: true, ExclusiveToLayer: true } && panel.Object.Parent == UIMgr.Root).ToList();
        if (UIMgr.Instance.IsAnyUILocked || open.MaxBy(panel => panel.Object.SiblingIndex) is not { Layer: > UIMgr.LayerNames.Hud } newest) return null;
        var cover = open.Find(panel => panel.Layer > newest.Layer && (panel.IsQuestion || !newest.isActive));
        if (cover is not null) return $"{newest.GetType().Name} has opened behind {cover.GetType().Name}";
        // Over a question there is nothing but an explanation of what it shows, and what is told of a failure.
        var asked = newest is ItemInfoPopup or ErrorPanel ? null : open.Find(panel => panel.IsQuestion && panel != newest);
        return asked is null ? null : $"{newest.GetType().Name} has opened over the question of {asked.GetType().Name}";
    }

    private static bool IsUsable(IPointerHandler handler) =>
        handler is IPointerClick or Widget && handler is Component { IsRunning: true, Object.Transform: RectTransform } and not Widget { IsInteractable: false };

    private static string? Examine(SceneObject control)
    {
        if (IsUnseen(control)) return null;
        var (hits, covers) = (0, new List<string>());
        foreach (var point in Points(control))
        {
            var hit = Canvas.Pick(point)?.Object;
            if (hit is not null && IsMeant(control, hit)) continue;
            hits++;
            if (!Takes(control, hit)) covers.Add(hit?.Path ?? "nothing that catches the pointer");
        }
        if (covers.Count <= hits * (FillsWindow(control) ? MostOfWindowCovered : MostCovered)) return null;
        var most = covers.CountBy(path => path).OrderByDescending(cover => cover.Value).Take(3).Select(cover => cover.Key);
        return $"\"{Caption(control)}\" ({control.Path}) is out of reach by {covers.Count * 100 / hits} %. There is {string.Join(", ", most)}";
    }

    /// <summary>Places spread over a control, as far as it is within the window and not scrolled away. What a player aims at need not be the middle.</summary>
    private static IEnumerable<Vector2> Points(SceneObject control)
    {
        var (rect, seen) = (control.Rect.WorldRect, new Rect(-Window.Size / Canvas.Scale / 2, Window.Size / Canvas.Scale));
        for (var o = control.Parent; o is not null; o = o.Parent)
            if (o.Get<Mask>() is { IsRunning: true, Inverted: false } mask) seen = seen.Intersect(mask.Rect.WorldRect);
        for (var column = 0; column < Columns; column++)
            for (var row = 0; row < Rows; row++)
            {
                var point = rect.Min + rect.Size * new Vector2((column + 0.5f) / Columns, (row + 0.5f) / Rows);
                if (seen.Contains(point)) yield return point;
            }
    }

    /// <summary>Whether a press on what lies there goes to the control or to one in it.</summary>
    private static bool Takes(SceneObject control, SceneObject? hit)
    {
        while (hit is not null && !hit.Components.Any(component => component is IPointerClick or Widget && component.IsRunning)) hit = hit.Parent;
        return control.Holds(hit);
    }

    /// <summary>Whether what lies over the control belongs to another panel, or to a part of the same one that takes the whole window or may overlap.</summary>
    private static bool IsMeant(SceneObject control, SceneObject hit)
    {
        if (hit.GetInParents<UIPanel>() is { } panel && panel != control.GetInParents<UIPanel>()) return true;
        if (hit.GetInParents<Overlaps>() != control.GetInParents<Overlaps>()) return true;
        for (var o = hit; o is not null && !o.Holds(control); o = o.Parent)
            if (o.GetAllInChildren<Graphic>().Exists(graphic => graphic.CatchesPointer && FillsWindow(graphic.Object))) return true;
        return false;
    }

    private static bool FillsWindow(SceneObject element)
    {
        var (size, window) = (element.Rect.WorldRect.Size, Window.Size / Canvas.Scale * 0.95f);
        return size.X >= window.X && size.Y >= window.Y;
    }

    /// <summary>Whether it is faded out, or has no part switched on. A clear one counts: what is seen of it may lie beside it.</summary>
    private static bool IsUnseen(SceneObject control)
    {
        if (control.GetInChildren<Graphic>() is null) return true;
        for (var o = control; o is not null; o = o.Parent)
        {
            if (o.Get<CanvasGroup>() is not { IsRunning: true } group) continue;
            if (group.Alpha < LeastAlpha) return true;
            if (group.IgnoresParents) break;
        }
        return false;
    }

    private static string Caption(SceneObject control) =>
        control.GetAllInChildren<Text>().Find(text => text.Value.Length > 0)?.Value.ReplaceLineEndings(" ") ?? control.Name;
}
