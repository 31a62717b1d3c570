public sealed class StasisHomeButton() : HomeButton(HomeArea.Collections, 20, "freeze", "HomeStasis", panel: "StasisVaultPanel");
