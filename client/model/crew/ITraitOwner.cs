namespace Game;

public interface ITraitOwner
{
    IReadOnlyList<string> Traits { get; }

    /// <summary>Traits that rules look at and no screen shows.</summary>
    IReadOnlyList<string> TraitsHidden { get; }
}
