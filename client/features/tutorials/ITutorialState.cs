/// <summary>One step of a tutorial.</summary>
public interface ITutorialState
{
    string Id { get; }
}
