/*
 * Fills the chat preview with lines made from the names and flavor texts of the captain's ships.
 */
using Engine;

namespace App;

internal sealed class MiniTalkSample : Sample
{
    protected override void Show()
    {
        var talk = Add<SocialHUD>("SampleMiniTalk");
        var lines = talk.Object.GetAllInChildren<Text>().Where(static text => text.Name == "lines");
        // Zip ends with the shorter side, so spare lines keep their template's text.
        foreach (var (line, ship) in lines.Zip(Character.Get.ships)) line.Value = $"{ship.name}: {ship.flavor}";
    }
}
