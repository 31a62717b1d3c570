namespace App;

internal sealed class TypedTextSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        var writer = Add<TextTypewriter>("TypedText", width: 600, height: 96);
        // Nobody would see why a press has no effect.
        writer.ComesFirst = false;
        writer.PlayText(Character.Get.crew[0].flavor);
    }
}
