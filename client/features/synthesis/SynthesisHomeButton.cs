using Game.CrewCrafting;

public sealed class SynthesisHomeButton() : HomeButton(HomeArea.Collections, 10, "craft", "HomeSynthesis", "gf_crew_crafting", panel: "Game.CrewCrafting.CrewCraftingPanel")
{
    /// <summary>Energy that is full doesn't grow any more.</summary>
    public override bool HasShriek => CrewCraftingRoot.Get().energy is { Regenerating: false };

    public override ISignal?[] Changes => [Records<Energy>.Changed];

    /// <summary>Who may come is asked first.</summary>
    public override void Open() => CrewCraftingPanel.OpenWith().Forget();
}
