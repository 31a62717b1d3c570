/*
 * Fills a grid with buttons that each start a tutorial over the screen: one speaks, one explains,
 * and the others point at a place. PointAt makes a target of its own for this, registers it under
 * TargetId and opens a mask and a tooltip for that id. Pressing the target closes both and
 * destroys it.
 */
using Engine;

namespace App;

/// <summary>What tutorials put over the screen: they point at something at each edge, speak, and explain.</summary>
internal sealed class TutorialSample : Sample
{
    private const string TargetId = "gallery:target";
    private const float Edge = 40;

    private static readonly ImageRef _speaker = new("crew_full_body/ilka_voss");

    private SceneObject _cases = null!;

    protected override void Show()
    {
        _cases = Add<Grid>("SampleCases").Object;
        // The tile is to name the panels that the buttons open, not the grid that holds them.
        Classes.Clear();
        Classes.UnionWith([nameof(TutorialMaskPanel), nameof(TutorialTooltipPanel), nameof(TutorialPanel123)]);
        AddCase("Gallery.TutorialSpeaks", Speak);
        AddCase("Gallery.TutorialExplains", () => UIMgr.Instance.EnsurePanel<TutorialPanel123>(panel => panel.OpenSample()));
        string[] places = ["TopLeft", "Top", "TopRight", "Left", "Right", "BottomLeft", "Bottom", "BottomRight"];
        // The name of a place becomes its position: "TopLeft" gives (0, 1), "Top" gives (0.5, 1).
        foreach (var place in places) AddCase($"Gallery.Tutorial{place}", () => PointAt(new(Share(place, "Left", "Right"), Share(place, "Bottom", "Top"))));
    }

    /// <summary>A tutorial that lights a button at a place of the screen, until that is pressed.</summary>
    public static void PointAt(Vector2 place)
    {
        var stage = new SceneObject("target", UIMgr.Root, isRect: true);
        stage.Add<Canvas>().SortOrder = (int)UIMgr.LayerNames.Popup;
        stage.Rect.Fill(Edge, Edge, Edge, Edge);
        // Anchors and pivot share the place, so the button touches the stage's edge from inside:
        // at (0, 1) its top left corner lies in that of the stage.
        var button = Templates.Create<Button>("SampleTarget", stage);
        (button.Rect.AnchorMin, button.Rect.AnchorMax, button.Rect.Pivot, button.Rect.AnchoredPosition) = (place, place, place, Vector2.Zero);
        // Has to come before the mask and the tooltip, which get only the id and not the button.
        TutorialManager.instance.RegisterTutorialID(TargetId, button.Object);
        button.OnClick.Add(() =>
        {
            UIMgr.Instance.ClosePanel<TutorialMaskPanel>();
            UIMgr.Instance.ClosePanel<TutorialTooltipPanel>();
            stage.Destroy();
        });
        TutorialMaskPanel.Show(TargetId);
        TutorialTooltipPanel.Build().Message(LanguageManager.Get("Gallery.TutorialText")).Instruction(LanguageManager.Get("Gallery.TutorialInstruction"))
            .Position(place.X, place.Y).SetStyle(new() { width = 0.42f, minFontSize = 28, maxFontSize = 36 }).Target(TargetId).Show();
    }

    /// <summary>
    /// The optional button calls Speak itself, so the greeting can be repeated without end.
    /// </summary>
    private static void Speak() => TutorialTooltipPanel.Build().UseDialog().CharacterName("Ilka Voss").CharacterPortrait(_speaker)
        .Message(LanguageManager.Get("Gallery.TutorialGreeting")).OptionalButton(LanguageManager.Get("Gallery.TutorialAgain"), Speak).Show();

    /// <summary>
    /// Gives 0 when the name contains least, 1 when it contains most, and the middle when it has
    /// neither, as "Top" has for left and right.
    /// </summary>
    private static float Share(string place, string least, string most) =>
        place.Contains(least, StringComparison.Ordinal) ? 0 : place.Contains(most, StringComparison.Ordinal) ? 1 : 0.5f;

    private void AddCase(string key, Action show)
    {
        var button = Templates.Create<Button>("SampleCase", _cases);
        button.Key = key;
        button.OnClick.Add(show);
    }
}
