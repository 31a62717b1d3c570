using System.Collections;

/// <remarks>The name, and a field to change it. What names may be is up to the server.</remarks>
public sealed partial class CharacterPanel
{
    private Text captainName = null!;
    private TextEntry characterNameInput = null!;
    private Button nameSubmitBtn = null!;
    private SceneObject nameCanvas = null!;
    private SceneObject editNameCanvas = null!;

    public bool IsUnsavedName { get; private set; }

    /// <summary>For players who have been asked for a name: the field for it is open.</summary>
    public static void OpenToName(Action? back = null) => UIMgr.Instance.EnsurePanel<CharacterPanel>(panel =>
    {
        panel.Visit();
        panel.LeadBack(back);
        panel.EditName();
        panel.StartRoutine(panel.FocusName());
    });

    /// <summary>While the panel comes in, it takes no keys.</summary>
    private IEnumerator FocusName()
    {
        yield return Wait.Until(() => characterNameInput.IsInteractable);
        characterNameInput.Focus();
    }

    private void ShowNameView()
    {
        IsUnsavedName = false;
        ShowNameField(false);
    }

    private void ShowNameField(bool isEditing)
    {
        nameCanvas.SetActive(!isEditing);
        editNameCanvas.SetActive(isEditing);
    }

    private void EditName()
    {
        characterNameInput.SetQuietly(Captain.usingDefaultName ? "" : Captain.display_name ?? "");
        nameSubmitBtn.Interactable = false;
        ShowNameField(true);
        characterNameInput.Focus();
    }

    /// <summary>What was typed still counts as unsaved.</summary>
    private void CancelEditName() => ShowNameField(false);

    private void EndEditName(EditEnd end)
    {
        if (end.ByEnter) OnNameSubmit();
    }

    private void SetUnsavedName() => IsUnsavedName = nameSubmitBtn.Interactable = true;

    private async void OnNameSubmit()
    {
        if (!IsUnsavedName) return;
        var reply = await CharacterMessages.UpdateName(characterNameInput.Value).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        // A refused name comes back as a success with a reason. The field keeps it.
        var refusal = $"{reply.GetObjectByKey("details")}" switch { "blank" => "NameBlank", "profanity" => "NameProfane", "length" => "NameTooLong", _ => null };
        var advice = refusal == "NameTooLong" && reply.GetObjectByKey("max_length") is { } limit ? LanguageManager.Get("NameLimit", limit) : LanguageManager.Get("NameInvalid");
        if (refusal is null) ShowNameView();
        else ErrorPanel.DoStandardError(LanguageManager.Get(refusal), advice);
    }
}
