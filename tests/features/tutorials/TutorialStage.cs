namespace Tests;

/// <summary>A screen with buttons, for tutorials to point at.</summary>
public sealed class TutorialStage : UIPanel
{
    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Panel;

    public static TutorialStage Make()
    {
        var stage = new SceneObject(nameof(TutorialStage), isRect: true).Add<TutorialStage>();
        (stage.CoversScreen, stage.ShouldUseEscapeEvent) = (false, true);
        stage.Rect.Fill();
        return stage;
    }

    /// <summary>Adds an element that tutorials know by its name.</summary>
    public T Add<T>(string name, float x, float y, SceneObject? to = null) where T : Component, new()
    {
        var element = new SceneObject(name, to ?? Object, isRect: true);
        var added = element.Add<T>();
        (added.Rect.AnchoredPosition, added.Rect.Size) = (new(x, y), new(240, 80));
        element.Add<TutorialID>().SetFullyQualifiedId($"{nameof(TutorialStage)}:{name}");
        return added;
    }
}
