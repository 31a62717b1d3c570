public sealed class VoyagesArea() : NavigationArea("VoyageSelectPanel", "gf_voyages", "voyages");
