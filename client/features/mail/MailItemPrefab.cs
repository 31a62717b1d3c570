using Game.Activities;
using Mailbox;

/// <summary>An envelope: whom it is from, what it is about, how long it can be answered, and whether something is in it.</summary>
public sealed class MailItemPrefab : Component
{
    private Text senderTxt = null!;
    private Text subjectTxt = null!;
    private TimerDisplay duration = null!;
    private SceneObject rewardIcon = null!;
    private Box stamp = null!;
    private Image stampIcon = null!;
    private SceneObject envelope = null!;
    private Box halo = null!;

    private MessageDetails? _message;
    private Action<MessageDetails>? _onClick;

    /// <summary>Whether this is the one that is being read. It is pulled out and lies in warm light.</summary>
    public bool IsOpen
    {
        set
        {
            envelope.Rect.AnchoredPosition = new(value ? 30 : 0, 0);
            halo.Object.SetActive(value);
        }
    }

    public void Set(MessageDetails message, Action<MessageDetails> onClick)
    {
        (_message, _onClick) = (message, onClick);
        message.ShowSender(senderTxt);
        subjectTxt.SetPlain(message.subject);
        rewardIcon.SetActive(message.rewardDetails is not null);
        var look = MailAnswer.To(message.reason);
        (stamp.Color, stampIcon.Sprite) = (Color.Parse(look.Color), Sprites.Get(look.Icon));
        duration.Object.SetActive(message.Expiry.IsDefined);
        if (message.Expiry.IsDefined) duration.Set(message.Expiry, fullString: LanguageManager.Get("Expires") + " {0}");
        else duration.Clear();
    }

    private void Open() => _onClick?.Invoke(_message!);
}
