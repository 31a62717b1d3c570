/*
 * Covers linking codes, letters to support and the question for a captain's name. Where a request
 * has to fail, the local server is given a fault for its address, or the disk is prepared so that
 * writing cannot work. The tests then check what the player still sees and what is kept.
 */
using Pley.Connect;

namespace Tests.Features.Captains;

/// <summary>The web portal and the support desk, which are reached past the game server.</summary>
public sealed class PortalTests : GameTest
{
    [Fact]
    public void ACodeHoldsForAWhileAndIsThenAskedForAnew()
    {
        SignInAsVeteran();
        var service = new PleyConnectService();
        // Asked for twice before either answer is awaited: both must get the very same code
        // object, as must a later call while the code holds.
        var both = Task.WhenAll(service.GenerateMobileLinkingCode(), service.GenerateMobileLinkingCode());
        var codes = Run(both);
        var code = Assert.IsType<CodeGenerationSuccess>(codes[0]);
        Assert.Same(code, codes[1]);
        Assert.Same(code, Run(service.GenerateMobileLinkingCode()));
        // Eleven minutes are past the code's life, so the next call has to fetch another.
        Time.Leap(TimeSpan.FromMinutes(11));
        Assert.NotEqual(code, Run(service.GenerateMobileLinkingCode()));
    }

    [Fact]
    public void ALetterThatDoesNotGetThroughIsNotLost()
    {
        var panel = Open<SupportTicketPanel>();
        var fields = panel.Object.GetAllInChildren<TextEntry>().ToDictionary(field => field.Object.Name);
        Assert.False(panel.CanSubmit);
        fields["body"].Value = "Meine Schiffe sind weg, schöne Grüße";
        // An address made of the player's number and the guest domain is not accepted for a reply,
        // although it has the form of one.
        fields["email"].Value = $"{Account.Instance.kelmid}@{Config.GetString("guest_mail_domain")}";
        Assert.False(panel.CanSubmit);
        // Letters beyond ASCII are allowed in the address.
        fields["email"].Value = "jörg@ostra.example";
        Server.Switches.Faults["api/v2/requests.json"] = LocalServer.Fault.Error(503);
        Press("Send");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        // After the failure the panel is still open with its text, so the same letter can be sent
        // again once the fault is cleared.
        Assert.True(panel.isEntered && fields["body"].Value.Length > 0);
        Press("OK");
        Server.Switches.Faults.Clear();
        Press("Send");
        RunUntil(() => Sees("Thank you"));
        Assert.False(panel.isEntered);
        // Nobody answers it, but its writer finds it again.
        var copy = Assert.Single(Directory.GetFiles(Files.Data("letters")));
        // The path of the copy must stand in a text that is visible, not merely exist in the
        // scene.
        Assert.Contains(SceneTree.FindAll<Text>(), text => text.Value.Contains(copy) && text.Object.IsVisibleInHierarchy());
        Assert.Contains("Meine Schiffe sind weg, schöne Grüße", File.ReadAllText(copy));
    }

    /// <summary>Whoever sent it again would send it twice.</summary>
    [Fact]
    public void ALetterHasSucceededOnceItIsTakenAlsoWithoutACopy()
    {
        // A file takes the name the folder would need, so no copy can be written. Sending has to
        // succeed nevertheless and say that there is none.
        File.WriteAllText(Files.Data("letters"), "no folder");
        var panel = Open<SupportTicketPanel>();
        var fields = panel.Object.GetAllInChildren<TextEntry>().ToDictionary(field => field.Object.Name);
        (fields["body"].Value, fields["email"].Value) = ("Where are my ships?", "wren@ostra.example");
        Press("Send");
        RunUntil(() => Sees(LanguageManager.Get("SupportSuccessNoCopy")));
        Assert.False(panel.isEntered);
    }

    [Fact]
    public void WhoHasNoNameIsAskedForOne()
    {
        LoadConfig();
        LoadPlayer();
        var panel = Open<SettingsPanel>();
        // Returns false at once and puts the question; the caller must not go on with what needed
        // a name.
        Assert.False(Character.Get.EnsureCharacterName(panel));
        RunUntil(() => Sees("What shall we call you?"));
        Assert.True(panel.isEntered);
        Press("Choose a name");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<CharacterPanel>() && !panel.isEntered && Sees("Save"));
        // The name field has the focus, so typing can begin without another press.
        RunUntil(() => Selection.Current is TextEntry);
        // Stands in for saving a name. From here the check returns true and asks nothing.
        Character.Get.usingDefaultName = false;
        Assert.True(Character.Get.EnsureCharacterName(panel));
        // Who was asked in the middle of something goes on with it.
        UIMgr.Instance.FindPanel<CharacterPanel>()!.Return();
        RunUntil(() => panel.isEntered);
    }
}
