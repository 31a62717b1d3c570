using System.Collections;

/// <summary>
/// Does something to elements, now or as soon as they are on the screen, and to a whole panel. Other commands go on meanwhile; only a
/// panel is waited for.
/// </summary>
public abstract class UITargetedCommand : TutorialCommand
{
    private string? ui_target;
    private List<string> ui_targets = [];
    private string? panel;

    public override string Info => $"{base.Info} target={ui_target} target_count={(ui_target is null ? 0 : 1) + ui_targets.Count}";

    public override void Execute(Action onComplete)
    {
        if (ui_target is not null) TutorialManager.instance.ExecuteCommandOnRegister(ui_target, DoExecute);
        foreach (var target in ui_targets) TutorialManager.instance.ExecuteCommandOnRegister(target, DoExecute);
        if (panel is null) onComplete();
        else TutorialManager.instance.StartRoutine(ExecuteWithPanel(panel, onComplete));
    }

    public override void Serialize(IStreamSerializer s)
    {
        s.Serialize("target", ref ui_target);
        s.SerializeList("targets", ref ui_targets);
        s.Serialize("panel", ref panel);
    }

    protected abstract void ExecuteFor(SceneObject element);

    protected virtual void ExecuteForPanel(UIPanel found) => Log.Warning($"Tutorial: {Name} does nothing to a whole panel, such as {panel}.");

    /// <summary>Tells the authors of tutorials that an element has nothing for this command.</summary>
    protected void WarnIrrelevant(string command, string lack) => Log.Warning($"Tutorial: {command} command irrelevant on tutorial ID {ui_target}, {lack} found.");

    private void DoExecute(List<SceneObject> elements) => elements.ForEach(ExecuteFor);

    private IEnumerator ExecuteWithPanel(string name, Action onComplete)
    {
        UIPanel? found;
        while ((found = UIMgr.Instance.FindPanelByName(name)) is null) yield return null;
        ExecuteForPanel(found);
        yield return Wait.EndOfFrame;
        onComplete();
    }
}
