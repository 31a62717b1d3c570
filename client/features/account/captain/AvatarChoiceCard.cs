/*
 * Shows one AvatarChoice, dimmed and with a lock when it is not open. A choice is passed on to
 * CharacterPanel, which keeps the selection and refreshes its list.
 */
using VirtualList;
using AvatarChoice = CharacterPanel.AvatarChoice;

/// <summary>A portrait that the player can choose, or sees locked.</summary>
public sealed class AvatarChoiceCard : Component, IViewFor<AvatarChoice>
{
    private CrewAvatarDisplay avatar = null!;
    private SceneObject lockIcon = null!;
    private SceneObject selectGroup = null!;
    private CanvasGroup picture = null!;
    private AvatarChoice? _choice;

    public void Set(AvatarChoice choice)
    {
        _choice = choice;
        avatar.CrewAvatarSpec = choice.Avatar;
        picture.Alpha = choice.IsOpen ? 1 : 0.3f;
        if (choice.IsOpen) avatar.Available();
        else avatar.Unavailable();
        lockIcon.SetActive(!choice.IsOpen);
        selectGroup.SetActive(choice.IsChosen);
    }

    private void Choose()
    {
        // Does nothing before the first Set or on a locked portrait, so a locked one never reaches
        // the panel's selection.
        if (_choice is { IsOpen: true }) _choice.Choose();
    }
}
