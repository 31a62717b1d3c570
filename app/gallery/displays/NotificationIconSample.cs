/*
 * Shows four buttons with a notification icon on each: two with counts, one with the shriek and
 * one with a count of zero.
 */
using Engine;

namespace App;

internal sealed class NotificationIconSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        Put("shuttle", icon => icon.SetCount(Character.Get.AllShuttles().Count));
        Put("crew", icon => icon.SetCount(Character.Get.crew.Count));
        Put("event", icon => icon.SetShriek(true));
        Put("mail", icon => icon.SetCount(0));
        // Each Put notes Button anew, so it is taken out once, after the last of them.
        Classes.Remove(nameof(Button));
    }

    private void Put(string picture, Action<NotificationIcon> show)
    {
        var button = Add<Button>("HudButton");
        button.Sprite = Sprites.Get(picture);
        var icon = Add<NotificationIcon>("NotificationIcon", on: button);
        // Set two frames on, because an icon that hides itself when it begins would undo an
        // earlier setting.
        Later(() => show(icon));
    }
}
