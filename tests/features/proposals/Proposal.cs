namespace Tests.Features.Proposals;

/// <summary>Something that the game proposes to the captain.</summary>
/// <param name="Kind">Where it does.</param>
/// <param name="Name">By which it is found again after another sign-in.</param>
/// <param name="Says">What the player reads.</param>
internal sealed record Proposal(Proposal.Source Kind, string Name, string Says)
{
    public enum Source
    {
        /// <summary>What is golden at home, and the rows beside it.</summary>
        Home,
        /// <summary>A button of the home screen with a mark on it.</summary>
        Badge,
        /// <summary>What calls on the star map.</summary>
        Map,
        /// <summary>Where tasks, achievements, objectives and the fleet's goals lead.</summary>
        Area,
        Event,
        Letter,
        /// <summary>What comes with a new captain's level.</summary>
        Message,
    }

    public override string ToString() => $"[{Kind}] {Says} ({Name})";
}
