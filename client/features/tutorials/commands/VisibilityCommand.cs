/*
 * Applies one fixed choice, show or hide, given at construction: elements get it through their
 * CanvasGroup if they have one, a panel through its object.
 */
using Core.Extensions;

/// <summary>Shows or hides elements and panels.</summary>
public abstract class VisibilityCommand(bool isVisible) : UITargetedCommand
{
    private bool alpha_only;

    public override void Serialize(IStreamSerializer s)
    {
        base.Serialize(s);
        s.Serialize("alpha_only", ref alpha_only);
    }

    protected override void ExecuteFor(SceneObject element)
    {
        // Without a CanvasGroup the whole object is switched, even when alpha_only is set.
        if (element.Get<CanvasGroup>() is not { } group) element.SetActive(isVisible);
        else if (alpha_only) group.Alpha = isVisible ? 1 : 0;
        else group.SetVisible(isVisible);
    }

    protected override void ExecuteForPanel(UIPanel found) => found.Object.SetActive(isVisible);
}
