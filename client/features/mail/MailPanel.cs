/*
 * Lists the received mail and shows one piece of it with the buttons that suit it. Entering runs
 * Refresh, which asks the server and hands the reply to Show; a click on a row goes to
 * DisplayContents, which sets _open. Confirm and Dismiss act on _open, and Send posts the answer
 * and then refreshes. _requests numbers the refreshes, so that a reply counts only while its
 * request is the latest.
 */
using System.Globalization;
using Mailbox;
using VirtualList;

/// <summary>The captain's desk: the mail that waits, one piece of it open, and what came with it.</summary>
public sealed class MailPanel : UIPanel
{
    private const int Most = 100;
    private const float BesidePhoto = 390, WholeLine = 560;
    private const string ArenaPrize = "PVP.PVPREWARD";
    private const string FleetInvitation = "SOCIAL.GUILD.INVITE", SquadInvitation = "SOCIAL.GUILD.SQUADINVITE";

    private VirtualVerticalList mailList = null!;
    private SceneObject pad = null!;
    private Text emptyTxt = null!;
    private SceneObject messageView = null!;
    private Text subjectTxt = null!;
    private Text senderTxt = null!;
    private Text bodyTxt = null!;
    private ScrollView bodyView = null!;
    private CrewAvatarDisplay photo = null!;
    private SceneObject rewardsGroup = null!;
    private RewardScrollView rewards = null!;
    private Button confirmBtn = null!;
    private Button dismissBtn = null!;
    private Text noAnswerTxt = null!;
    private SceneObject dusk = null!;

    /// <summary>
    /// Null until the first good reply since the panel was entered; an empty list means that there
    /// is no mail.
    /// </summary>
    private List<MessageDetails>? _mail;
    private MessageDetails? _open;
    private int _requests;

    // Whoever comes back goes on reading.
    private MessageDetails? _resumed;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public override Action Resumer()
    {
        // Copied now, because OnExit sets _open to null.
        var read = _open;
        return () =>
        {
            // Has to be set before Open, since the Refresh that follows looks for this mail in the
            // new list.
            _resumed = read;
            Open();
        };
    }

    protected override void OnEnter()
    {
        mailList.RemoveSource();
        Refresh().Forget();
    }

    protected override void OnExit()
    {
        // A reply that is still to come finds nobody.
        _requests++;
        _open = null;
        _resumed = null;
        // Null again, so that an error on the next entry is handled as one with no mail on show.
        _mail = null;
        mailList.RemoveSource();
        rewards.Reset();
    }

    /// <summary>Shows one piece of mail.</summary>
    public void DisplayContents(MessageDetails message)
    {
        _open = message;
        messageView.SetActive(true);
        pad.SetActive(false);
        var details = message.rewardDetails;
        // Arena prizes take their heading and text from the reward details. Without details the
        // mail's own subject and body are used.
        var isPrize = message.reason == ArenaPrize && details is not null;
        subjectTxt.SetPlain(isPrize ? details!.subtitle : message.subject);
        message.ShowSender(senderTxt);
        bodyTxt.SetPlain(isPrize ? $"{details!.info}{DeadlineOf(message)}" : message.body);
        bodyView.VerticalPosition = 1;
        photo.Object.SetActive(message.player?.crew_avatar is not null);
        // Must come after the photo is switched on or off, as the width follows from it: 390
        // beside a photo, 560 without.
        subjectTxt.Rect.Width = photo.Object.ActiveSelf ? BesidePhoto : WholeLine;
        photo.CrewAvatar = message.player?.crew_avatar;

        rewardsGroup.SetActive(details is not null);
        rewards.Set(details?.rewards, doAni: true, preview: false);

        var answer = MailAnswer.To(message);
        // A place to go to overrules the answer that follows from the reason: confirming then goes
        // there, and dismissing throws the mail away.
        var leadsOn = PlaceOf(message) is not null;
        confirmBtn.Object.SetActive(leadsOn || answer.ConfirmKey is not null);
        confirmBtn.SetTextLocalized(leadsOn ? "ActivityGo" : answer.ConfirmKey ?? "Confirm");
        dismissBtn.Object.SetActive(leadsOn || answer.CanDismiss);
        dismissBtn.SetTextLocalized(leadsOn ? "MailThrowAway" : "MailDismiss");
        noAnswerTxt.Object.SetActive(answer.ConfirmKey is null);
        noAnswerTxt.SetTextLocalized("MailNoAnswer");
        Entrance.Play(messageView);
        // Rows read _open in SetItem, so they have to be set again for the right envelope to be
        // pulled out.
        mailList.Invalidate();
    }

    /// <summary>Where the player can do now what the letter is about. A present in it is taken first.</summary>
    private static GamePlace? PlaceOf(MessageDetails message) =>
        message.rewardDetails is null && Swrve.FindPlace(KelmSwrveButtonListener.CleanString(message.spec ?? "")) is { Exists: true, IsLocked: false } place ? place : null;

    /// <summary>
    /// Starts with a space because it is put straight behind the prize's text. It is empty for mail
    /// that doesn't expire.
    /// </summary>
    private static string DeadlineOf(MessageDetails message) => !message.Expiry.IsDefined ? ""
        : $" {LanguageManager.Get("ClaimBefore")} {Clock.ToLocal(Clock.UtcNow.AddSeconds(message.Expiry.SecondsFromNow)).ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture)}.";

    /// <summary>Asks for the mail anew. None of it is open then.</summary>
    /// <param name="padKey">What the empty pad says.</param>
    private async Task Refresh(string padKey = "MailboxSelectMessage")
    {
        _open = null;
        messageView.SetActive(false);
        pad.SetActive(true);
        emptyTxt.SetTextLocalized(padKey);
        // Taken before the await. A later Refresh or OnExit raises _requests, and this reply is
        // then dropped.
        var request = ++_requests;
        var reply = await MailboxMessages.ListWithBody(MailboxMessages.Received, null, 0, Most).SendAsync(lockUI: false);
        // The number is compared first, so an outdated reply is dropped before its error can be
        // handled.
        if (request != _requests || ErrorPanel.TryHandleError(reply, isShown: _mail is not null)) return;
        Show(Ephemeral.DeserializeResponse<ListBodyResponse>(reply).msgs);
        if (_mail!.Count != Account.Instance.mailboxCounts.received) MailboxMessages.RefreshCounts();
        // Matched by msgId, because the reply brings new objects. When _resumed is null nothing
        // matches and the pad stays.
        if (_mail.Find(message => message.msgId == _resumed?.msgId) is { } read) DisplayContents(read);
        _resumed = null;
    }

    private void Show(List<MessageDetails> mail)
    {
        _mail = mail;
        if (mail.Count == 0) emptyTxt.SetTextLocalized("NoCommunicationsDisplay");
        dusk.SetActive(mail.Count == 0);
        mailList.SetSource(new MailListSource(this, mail));
    }

    private void Confirm()
    {
        if (_open is null) return;
        // The order decides. A place comes first, then invitations that the player's own fleet or
        // squadron rules out, then friend requests, then whatever can be accepted. The rest can
        // only be thrown away.
        if (PlaceOf(_open) is { } place) place.OpenFor(_open.spec!);
        else if (_open.reason == FleetInvitation && Account.Instance.InFleet) ConfirmationPopupPanel.Tell("FleetInvitation", "FleetHaveOne");
        else if (_open.reason == SquadInvitation && Account.Instance.InSquadron) ConfirmationPopupPanel.Tell("SquadInvitation", "SquadHaveOne");
        else if (_open.reason == MailAnswer.FriendRequest) UIMgr.Instance.Visit<FriendPanel>();
        else if (MailAnswer.To(_open).Accepts) Send(MailboxMessages.Accept(_open.msgId), lockUI: true, isTaken: _open.rewardDetails is not null);
        else Dismiss();
    }

    private void Dismiss()
    {
        // Deny serves both for saying no and for throwing mail away, as Confirm ends here too.
        if (_open is not null) Send(MailboxMessages.Deny(_open.msgId), lockUI: false);
    }

    /// <param name="isTaken">Whether what is in it comes aboard.</param>
    private async void Send(NetMsg.Builder answer, bool lockUI, bool isTaken = false)
    {
        // A second press must not answer it again.
        var answered = _open;
        // Confirm and Dismiss do nothing while this is null, until another piece is opened.
        _open = null;
        var isDone = !ErrorPanel.TryHandleError(await answer.SendAsync(lockUI));
        // The panel may have been left during the await; an error has been handled by then, but
        // nothing more is shown.
        if (!isEntered) return;
        // Whether there is news of the others or not.
        if (isDone && _mail is { } mail) Show(mail.FindAll(message => message != answered));
        if (isDone && isTaken) UISoundMgr.PlayClip(Sounds.Find("reward"));
        // Runs after an error too, which brings back the empty pad, as _open is null already.
        await Refresh(isDone && isTaken ? "MailTaken" : "MailboxSelectMessage");
    }

    public sealed class MailListSource(MailPanel panel, List<MessageDetails> mail) : AbstractListSource<MessageDetails, MailItemPrefab>(mail)
    {
        protected override void SetItem(MessageDetails message, MailItemPrefab row)
        {
            row.Set(message, panel.DisplayContents);
            // Compares references, so _open has to be an object from the list on show.
            row.IsOpen = message == panel._open;
        }
    }
}
