public sealed class CrewHomeButton() : HomeButton(HomeArea.Collections, 50, "crew", "HomeCrew", panel: "CrewDetailsPanel");
