namespace App;

/// <summary>Somebody is chosen by face and name.</summary>
internal sealed class ComboBoxSample : Sample
{
    protected override void Show() => Add<StyledComboBox>("ComboBox")
        .AddItems(Character.Get.crew.Take(4).Select(crew => new StyledItemButtonImageText.Data(crew.name, crew.portrait)));
}
