/*
 * Operates the settings and the panels reached from them: volume, credits, accounts, language,
 * privacy, legal terms and age. Tests press controls by their visible text, let the game run until
 * the outcome shows, and then compare it with Config, Account or LanguageManager. Several of them
 * are about what must not happen, such as a choice that holds although it was declined or the
 * server never took it.
 */
namespace Tests.Features.Captains;

public sealed class SettingsTests : GameTest
{
    [Fact]
    public void TheVolumeIsKept()
    {
        var panel = Open<SettingsPanel>();
        // The display rounds up, so 25.1 percent reads as 26%, while Config keeps the value
        // itself.
        panel.Object.GetInChildren<Slider>()!.Value = 0.251f;
        RunUntil(() => Sees("26%"));
        Assert.Equal(0.251f, Config.GetFloat("volume"), 3);
        Config.Reset("volume");
    }

    [Fact]
    public void CreditsNameEverybodyAndLeadBack()
    {
        var panel = Open<SettingsPanel>();
        Press("Credits");
        // Escape is pressed only after the movements have ended.
        RunUntil(() => Sees("The Exo 2 Project Authors") && Tweens.HaveArrived);
        UIMgr.Instance.OnEscapeKeyPressed();
        RunUntil(() => panel.isEntered);
    }

    [Fact]
    public void AnAccountIsCreatedOnceThereIsSomethingToCreateItOf()
    {
        var panel = Open<SettingsPanel>();
        Press("Create account");
        Shown<UpdateAccountPanel>();
        // The button cannot be found for pressing until the fields are filled.
        Assert.Null(App.Pressable.Find("Register"));
        foreach (var field in UIMgr.Instance.FindPanel<UpdateAccountPanel>()!.Object.GetAllInChildren<TextEntry>()) field.Value = "wren@ostra.example";
        Assert.NotNull(App.Pressable.Find("Register"));
        // From one to the other, and back the same way.
        Press("I have an account");
        Shown<SwitchAccountPanel>();
        // Escape goes back one panel at a time: from switching to creating an account, and from
        // there to the settings.
        UIMgr.Instance.OnEscapeKeyPressed();
        Shown<UpdateAccountPanel>();
        UIMgr.Instance.OnEscapeKeyPressed();
        RunUntil(() => panel.isEntered);
    }

    [Fact]
    public void ThePlayersNumberCanBeCopied()
    {
        Open<SettingsPanel>();
        Press("copy");
        Assert.True(Sees("Copied"));
        Assert.Equal($"{Account.Instance.kelmid}", Clipboard.Text);
    }

    [Fact]
    public void ADeclinedLanguageIsNotChosen()
    {
        var panel = Open<SettingsPanel>();
        Press("Deutsch");
        RunUntil(() => Sees("Another language"));
        Press("Cancel");
        // Declining has to set the toggles back to English as well as close the question.
        RunUntil(() => panel.Object.GetAllInChildren<Toggle>().Single(toggle => toggle.Text == "English").IsOn && !Sees("Another language"));
    }

    [Fact]
    public void AnotherLanguageHoldsFromTheFirstTextOfTheNextStart()
    {
        Open<SettingsPanel>();
        Press("Deutsch");
        RunUntil(() => Sees("Another language"));
        Press("Change it");
        RunUntil(() => Loop.IsQuitting);
        // The running game keeps its language until it ends, so texts of two languages do not mix.
        Assert.Equal(LanguageManager.ISOLanguage.EN, LanguageManager.instance.CurrentLanguage);
        // Takes the place of the next start: the choice must have been stored, as German now comes
        // up without being set again.
        LanguageManager.Reset();
        Assert.Equal("Anmeldung läuft", LanguageManager.Get("signIn"));
    }

    [Fact]
    public void TheSettingsOpenWithoutAQuestionInEveryLanguage()
    {
        // Showing the current language on its toggle must not be taken for a player's choice,
        // which would bring up the question.
        LanguageManager.SetLanguage("de");
        Open<SettingsPanel>();
        // Leaves time for a question that would come a few frames late.
        Frames(20);
        Assert.False(UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>());
    }

    /// <summary>A server that passes on nothing has nothing to forbid.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("https://ostra.example/data")]
    public void PassingOnDataCanBeForbiddenWhereItIsDone(string address)
    {
        // Opened and closed once before the address is set, then entered anew, so the panel has to
        // go by the address of the moment and not by that of its first opening.
        Open<SettingsPanel>().Close();
        Account.Instance.environment.ccpaOptOutUrl = address;
        UIMgr.Instance.GotoPanel<SettingsPanel>();
        Frames(30);
        Press("Your rights");
        Frames(2);
        Assert.Equal(address.Length > 0, Sees("Do not pass on my data"));
        // With no address the button is missing and there is nothing further to press.
        if (address.Length == 0) return;
        Press("Do not pass on my data");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>());
    }

    [Fact]
    public void ConsentThatTheServerDoesNotHearOfDoesNotHold()
    {
        var panel = Open<SettingsPanel>();
        var toggle = panel.Object.GetAllInChildren<Toggle>().Single(toggle => toggle.Object.Name == "agreeToggle");
        var before = toggle.IsOn;
        // The server answers the consent request with an error.
        Server.Switches.Faults["player/player_acknowledged_ads_consent"] = LocalServer.Fault.Error(503);
        Press(toggle);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        // Toggle and account must both be back at the value from before the press, so neither
        // shows a consent the server does not have.
        Assert.Equal((before, before), (toggle.IsOn, Account.Instance.consent));
    }

    [Fact]
    public void OnlyWhatHasChangedIsToBeAccepted()
    {
        SignInAsVeteran();
        LoadPanels();
        // Only the privacy policy has changed, so the terms of service are not asked about and one
        // tick is enough for "Accept".
        Account.Instance.legalPopupVariant = Account.LegalPopupVariant.UPDATED_PRIVACY_POLICY;
        var isAccepted = false;
        LegalDisclosurePopup.ShowLegalPopup(() => isAccepted = true);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<LegalDisclosurePopup>());
        Assert.False(Sees("I accept the terms of service"));
        Press("I accept the privacy policy");
        Press("Accept");
        RunUntil(() => isAccepted && !UIMgr.Instance.IsLegalPopupOpen);
    }

    /// <summary>
    /// Null stands for an age that is questioned: 300 brings "Really?". Of the ages that are taken,
    /// 9 marks the account as under 13 and 30 does not, and the panel closes.
    /// </summary>
    [Theory]
    [InlineData("300", null)]
    [InlineData("9", true)]
    [InlineData("30", false)]
    public void AnAgeIsJudgedByTheServer(string age, bool? isChild)
    {
        SignInAsVeteran();
        var panel = Open<AgeGatePopupPanel>();
        panel.Object.GetInChildren<TextEntry>()!.Value = age;
        Press("Continue");
        RunUntil(() => isChild is null ? Sees("Really?") : !panel.isEntered);
        if (isChild is { } expected) Assert.Equal(expected, Account.Instance.u13);
    }
}
