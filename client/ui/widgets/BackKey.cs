/// <summary>Has the back key press the button beside it, in the panel around it.</summary>
[Attached]
public sealed class BackKey : Component
{
    protected override void OnCreated()
    {
        if (Object.GetInParents<UIPanel>(includeInactive: true) is { EscapeButton: null } panel) panel.EscapeButton = Get<Button>();
    }
}
