/*
 * Plays the level-up effect over the captain's avatar, with his present level in the text.
 */
namespace App;

internal sealed class CrewUpgradeSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        var avatar = Add<CrewAvatarDisplay>("CrewAvatar", width: 120, height: 120);
        avatar.CrewAvatar = Character.Get.crewAvatar;
        Classes.Add(nameof(CrewUpgradeEffect));
        var (effect, animation) = CrewUpgradeEffect.Create("CrewUpgradeEffect", avatar.Object, LanguageManager.Get("CaptainLevel", Character.Get.level));
        // Appended to the animation, so the effect is cleaned up after the steps that Create has
        // put there.
        animation.AppendCallback(effect.Cleanup);
    }
}
