public sealed class SeasonHomeButton() : HomeButton(HomeArea.Dailies, 30, "season", "HomeSeason", "gf_seasons", panel: "Game.Activities.SeasonsPanel");
