/// <summary>A line of a chat, beside the face of whoever has said it.</summary>
public class ChatContentRow : Component
{
    private Text messageTxt = null!;
    private Text timeTxt = null!;
    private CrewAvatarDisplay avatar = null!;
    private SceneObject words = null!;

    public virtual void Set(ChatLine line)
    {
        messageTxt.SetPlain(line.Message.message);
        timeTxt.Value = line.Time;
        avatar.CrewAvatar = line.IsOwn ? Character.Get.crewAvatar : line.Member.crewAvatar;
        avatar.SetInspected(line.IsOwn ? 0 : line.Member.player_id);
    }

    /// <summary>Lets it come in: the face first, then the words.</summary>
    public void Enter() => Entrance.Play([avatar.Object, words]);
}

/// <summary>What the player has said.</summary>
public sealed class ChatContentPlayerResponsePrefab : ChatContentRow;

/// <summary>What another captain has said. The face leads to the captain.</summary>
public sealed class ChatContentTextItemPrefab : ChatContentRow
{
    private Text nameTxt = null!;

    public override void Set(ChatLine line)
    {
        base.Set(line);
        nameTxt.SetPlain(line.Name);
    }
}
