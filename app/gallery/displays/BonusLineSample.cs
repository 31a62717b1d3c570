using Kelm.Scripts.CaptainsBridge;

namespace App;

/// <summary>A new bonus, one of a room's next level, and one that is out of reach.</summary>
internal sealed class BonusLineSample : Sample
{
    protected override void Show()
    {
        var buffs = Character.Get.allBuffs;
        for (var i = 0; i < 3; i++)
        {
            var line = Add<BonusPrefab>("BonusLine");
            var buff = buffs[i % buffs.Count];
            (line.bonusTxt.Value, line.bonusSprite.ImageRef) = (buff.FormattedDescription(), buff.icon);
            line.SetStyle(i == 0, i == 1 ? 3 : 0, i == 1, i == 0);
        }
    }
}
