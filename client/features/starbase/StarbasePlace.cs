/// <remarks>Who is in no fleet looks for one first.</remarks>
public sealed class StarbasePlace() : GamePlace(typeof(StarbaseMainPanel))
{
    public override IReadOnlyList<string> Tasks => ["starbase"];

    public override void Open(Action? back)
    {
        if (Account.Instance.InFleet) base.Open(back);
        else GamePlaces.Get<FleetPlace>().Enter(back);
    }
}
