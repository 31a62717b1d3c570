/// <summary>An item with a picture, a text, or both.</summary>
public sealed class StyledItemButtonImageText : StyledItem
{
    private readonly WebSprite rawImageCtrl = null!;
    private readonly Text textCtrl = null!;
    private readonly Button buttonCtrl = null!;

    public override Button GetButton() => buttonCtrl;
    public override Text GetText() => textCtrl;
    public override WebSprite GetImage() => rawImageCtrl;

    public override void Populate(object shown)
    {
        // Anything that is neither Data nor a picture is shown by its ToString, so the number 5
        // becomes "5" without a picture.
        var (text, image) = shown switch
        {
            Data data => (data.Text, data.Image),
            ImageRef picture => ("", picture),
            _ => (shown.ToString() ?? "", null),
        };
        textCtrl.SetPlain(text);
        textCtrl.Object.SetActive(text.Length > 0);
        // May be set while the picture's object is off, since WebSprite loads when it is enabled.
        // A null drops the picture of an earlier call.
        rawImageCtrl.ImageRef = image;
        rawImageCtrl.Object.SetActive(image is not null);
    }

    public sealed record Data(string Text, ImageRef? Image);
}
