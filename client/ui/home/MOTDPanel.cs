using CorvaneEngine;

/// <summary>What is new today: one message, or one and a list of others that leads to it.</summary>
public sealed class MOTDPanel : UIPanel
{
    private const float TextWidth = 1112;
    private const float TallestText = 300;

    // Letters such as "g" reach out of their line, and the view cuts off what is outside.
    private const float BelowText = 6;

    private readonly Text subjectTxt = null!;
    private readonly List<Text> bodyTxt = [];
    private readonly LayoutElement bodyView = null!;
    private readonly Text subHeaderTxt = null!;
    private readonly WebSprite bannerImg = null!;
    private readonly WebSprite mainBannerImg = null!;
    private readonly Button bannerButton = null!;
    private readonly Button motdNewsButton = null!;
    private readonly SceneObject motdMainObject = null!;
    private readonly SceneObject motdDetailObject = null!;
    private readonly SceneObject moduleListRoot = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    private static MOTD Message => Account.Instance.motd;

    private static bool HasMore => Message.additionalMOTDs.Length > 0;

    /// <summary>From the message to the list that it came from, if there is one.</summary>
    public override void Back()
    {
        if (HasMore && motdDetailObject.ActiveSelf) SwitchTo(isMain: true);
        else Return();
    }

    protected override void OnEnter()
    {
        SwitchTo(isMain: HasMore);
        Message.NoteRead();
        Follow(Show, Message.OnMOTDUpdated);
    }

    private void Show()
    {
        var message = Message;
        subHeaderTxt.SetPlain(message.title);
        subjectTxt.SetPlain(message.title);
        foreach (var text in bodyTxt) text.Value = message.text ?? "";
        bodyView.Height = MathF.Min(bodyTxt[^1].PreferredHeightAt(TextWidth) + BelowText, TallestText);
        motdNewsButton.Text = message.buttonText is { Length: > 0 } caption ? caption : LanguageManager.Get("LearnBtn");
        foreach (var banner in new[] { bannerImg, mainBannerImg })
        {
            banner.ImageRef = message.image;
            banner.Object.Parent!.SetActive(message.image is not null);
        }
        bannerButton.Interactable = message.image is not null && !string.IsNullOrEmpty(message.url);
        moduleListRoot.ClearChildren();
        foreach (var more in message.additionalMOTDs) AddModule(more);
    }

    /// <summary>The message says by which template it is shown.</summary>
    private void AddModule(AdditionalMOTD more)
    {
        if (string.IsNullOrEmpty(more.renderComponent)) Log.Error("MOTDPanel: render_component is missing from additional motd definition");
        // A name that comes from outside chooses among these templates and no others.
        else if (!more.renderComponent.StartsWith("Motd", StringComparison.Ordinal) || !Templates.Exists(more.renderComponent))
            Log.Error("MOTDPanel: Invalid render component for additional motd");
        else Templates.Create<MOTDPrefabBase>(more.renderComponent, moduleListRoot).SetMOTD(more);
    }

    private void SwitchTo(bool isMain)
    {
        motdMainObject.SetActive(isMain);
        motdDetailObject.SetActive(!isMain);
    }

    private void OpenNews()
    {
        if (string.IsNullOrEmpty(Message.url)) SwitchTo(isMain: false);
        else OpenLink();
    }

    private void OpenLink() => Machine.OpenAddress(Message.url ?? "");
}
