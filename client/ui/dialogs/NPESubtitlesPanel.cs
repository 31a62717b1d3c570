/// <summary>The subtitles of the story's beginning.</summary>
public sealed class NPESubtitlesPanel : UIPanel
{
    public Text narrativeText = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Panel;
    public override bool IsPlace => false;

    public override void OnEscapePressed() { }
}
