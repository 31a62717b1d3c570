namespace App;

internal sealed class TypedTextSample : Sample
{
    public override bool Happens => true;

    protected override void Show() => Add<TextTypewriter>("TypedText", width: 600, height: 96).PlayText(Character.Get.crew[0].flavor);
}
