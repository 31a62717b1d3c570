/*
 * Lets the first crew member say a line in battle; the speaker is made at once, the speech is left
 * to Later.
 */
namespace App;

internal sealed class BattleSpeakerSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        var speaker = Add<ShipBattleCrewActor>("BattleSpeaker");
        Later(() => speaker.PlayCrewAction(Character.Get.crew[0].portrait, "“Hold on to something. Not that.”"));
    }
}
