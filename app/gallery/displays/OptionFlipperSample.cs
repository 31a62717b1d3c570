/*
 * Lets the player leaf through the crew; names and level texts come from the same list in the same
 * order, so they match by index.
 */
namespace App;

internal sealed class OptionFlipperSample : Sample
{
    protected override void Show()
    {
        var crew = Character.Get.crew;
        Add<GenericListLeftRightFlipper>("OptionFlipper")
            .SetData([.. crew.Select(c => c.name)], null, [.. crew.Select(c => LanguageManager.Get("CaptainLevel", c.level))], null, stepRight: true);
    }
}
