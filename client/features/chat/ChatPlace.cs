/*
 * Leads to ChatPanel, takes its spot among the home screen's doors and counts unread messages.
 */
using Game.Hud;

public sealed class ChatPlace() : GamePlace(typeof(ChatPanel), "chat", "HomeChat", "gf_chat", "ChatOpenErrorText")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Doors, 70);

    public override int Count => HuddyBadger.Get.UnreadChatMessageCount;
    public override bool CanWait => true;
}
