/// <summary>What is being said while the story begins.</summary>
public sealed class NPESubtitlesPanel : UIPanel
{
    public Text narrativeText = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Panel;

    public override void OnEscapePressed() { }
}
