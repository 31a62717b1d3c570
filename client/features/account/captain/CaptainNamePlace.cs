/// <summary>The captain's name, ready to be written.</summary>
public sealed class CaptainNamePlace : GamePlace
{
    public override IReadOnlyList<string> Tasks => ["captain_name"];

    public override void Open(Action? back) => GamePlaces.Get<CaptainPlace>().WhenOpen(() => CharacterPanel.OpenToName(back));
}
