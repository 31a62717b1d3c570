/// <summary>
/// Puts the message panel in the home menu while the message has words, counts 1 while it is news,
/// and names OnMOTDUpdated as its signal of change.
/// </summary>
public sealed class NewsPlace() : GamePlace(typeof(MOTDPanel), "news", "HomeNews")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Menu, 15);

    public override bool IsOffered => Account.Instance.motd.HasWords;
    public override int Count => Account.Instance.motd.IsNews ? 1 : 0;
    public override bool CanWait => true;
    public override ISignal?[] Changes => [Account.Instance.motd.OnMOTDUpdated];
}
