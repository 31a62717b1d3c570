public sealed class SynthesisHomeButton() : HomeButton(HomeArea.Collections, 10, "craft", "HomeSynthesis", "gf_crew_crafting", panel: "Game.CrewCrafting.CrewCraftingPanel");
