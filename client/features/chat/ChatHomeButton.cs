/*
 * Opens ChatPanel from the home screen and carries the unread message count.
 */
using Game.Hud;

public sealed class ChatHomeButton() : HomeButton(HomeArea.Doors, 70, "chat", "HomeChat", "gf_chat", panel: "ChatPanel")
{
    public override int Count => HuddyBadger.Get.UnreadChatMessageCount;
    public override bool IsNews => true;
}
