/// <summary>The crew members that others lend.</summary>
public sealed class BorrowableCrewResponse : ISerializable
{
    public UnownedCrew[] borrowableCrew = [];

    public void Serialize(IStreamSerializer s) => s.SerializeArray("borrowable_crew", ref borrowableCrew);
}
