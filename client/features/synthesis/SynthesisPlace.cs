using Game.Archetype;
using Game.CrewCrafting;
using Game.Zarod;

public sealed class SynthesisPlace() : GamePlace(typeof(CrewCraftingPanel), "craft", "HomeSynthesis", "gf_crew_crafting", "GameFeatureCrewCraftingUnlockError")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Collections, 10);
    public override IReadOnlyList<string> Tasks => ["crew_crafting"];

    /// <summary>Who is here already is only shown the keystones.</summary>
    public override (string Word, string Text)? Source => ("crafting", UIMgr.Instance.IsPanelOpen<CrewCraftingPanel>() ? "CraftingActive" : "Crafting");

    /// <summary>Energy that is full doesn't grow any more, and there is a keystone to spend it on.</summary>
    public override bool HasShriek => CrewCraftingRoot.Get().energy is { Regenerating: false } && ZarodRoot.Get().Items.Any(static item => item is { Quantity: > 0, Archetype: KeystoneArchetype });
    public override bool CanWait => true;

    public override ISignal?[] Changes => [Records<Energy>.Changed];

    /// <summary>Who may come is asked first.</summary>
    public override void Open(Action? back) => CrewCraftingPanel.OpenWith(back).Forget();
}
