public sealed class CrewArea() : NavigationArea("CrewDetailsPanel", null, "crew", "crew_training", "crew_level_up", "crew_item_equip");
