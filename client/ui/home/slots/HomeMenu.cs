/// <summary>
/// A door above which a menu of other buttons unfolds. It is there as soon as the menu holds one. Its badge is the sum of theirs, and red
/// when one of them is.
/// </summary>
public abstract class HomeMenu(int order, string icon, string name, HomeArea menu) : GamePlace(null, icon, name)
{
    public HomeArea Menu => menu;

    public override (HomeArea Area, int Order)? Home => (HomeArea.Doors, order);

    public override bool IsOffered => Entries.Any(button => button.IsOffered);

    public override int Count => Entries.Sum(button => button.Weight);

    public override bool CanWait => !Entries.Any(button => button.Calls);

    public override bool Glows => Entries.Any(button => button is { IsOffered: true, IsLocked: false, Glows: true });

    public override ISignal?[] Changes => [.. Entries.SelectMany(button => button.Changes).Distinct()];

    private IEnumerable<GamePlace> Entries => HomeParts.ButtonsIn(menu);
}
