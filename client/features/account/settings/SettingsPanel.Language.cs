/// <remarks>The languages that there are texts in.</remarks>
public sealed partial class SettingsPanel
{
    /// <summary>
    /// Name is a text key: MakeLanguages gives it to the toggle, and ToggleLanguage puts it into
    /// the question.
    /// </summary>
    private static readonly (LanguageManager.ISOLanguage Code, string Name)[] _offered =
    [
        (LanguageManager.ISOLanguage.EN, "English"), (LanguageManager.ISOLanguage.DE, "GermanLanguage"),
        (LanguageManager.ISOLanguage.ES, "SpanishLanguage"), (LanguageManager.ISOLanguage.FR, "FrenchLanguage"),
    ];

    /// <summary>
    /// Holds just the offered languages that HasLanguage confirmed, so the current one may be
    /// missing.
    /// </summary>
    private readonly Dictionary<LanguageManager.ISOLanguage, Toggle> _languages = [];

    private SceneObject languages = null!;

    private void MakeLanguages()
    {
        foreach (var (code, name) in _offered.Where(language => LanguageManager.HasLanguage(language.Code)))
        {
            var toggle = Templates.Create<Toggle>("Choice", languages);
            toggle.Key = name;
            toggle.OnChanged.Add(isOn =>
            {
                // Acts on the toggle that goes on; one that goes off would otherwise ask about the
                // language being left.
                if (isOn) ToggleLanguage(code, name);
            });
            _languages[code] = toggle;
        }
        // Else their group would choose the first one, and the player be asked about it.
        SetToggleLanguage();
    }

    private void SetToggleLanguage()
    {
        // Without a toggle for the current language there is nothing to select, and the loop would
        // switch them all off.
        if (!_languages.ContainsKey(LanguageManager.instance.CurrentLanguage)) return;
        foreach (var (code, toggle) in _languages) toggle.SetQuietly(code == LanguageManager.instance.CurrentLanguage);
    }

    private async void ToggleLanguage(LanguageManager.ISOLanguage code, string name)
    {
        if (code == LanguageManager.instance.CurrentLanguage) return;
        var message = $"{LanguageManager.Get("ChangeLanguageMessage", new TextKey(name))} {LanguageManager.Get("ChangeLanguageMessage2")}, {LanguageManager.Get("ChangeLanguageMessage3")}";
        if (!await ConfirmationPopupPanel.Build().TTitle("ChangeLanguageTitle").Message(message).TDeed("ChangeLanguage").ShowAsync())
        {
            // The player's choice has already moved the toggles, so a refusal has to move them
            // back.
            SetToggleLanguage();
            return;
        }
        // Raised before the request and lowered again only on an error; after a success it stays
        // up while the game quits.
        Account.Instance.deferLanguageUpdate = true;
        var reply = await PreferenceMessages.ChangeLanguage($"{code}").SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply))
        {
            // Reached when the server took the change: the next start is set to the new language
            // before the loop ends.
            LanguageManager.BeginNextIn(code);
            Loop.Quit();
            return;
        }
        Account.Instance.deferLanguageUpdate = false;
        SetToggleLanguage();
    }
}
