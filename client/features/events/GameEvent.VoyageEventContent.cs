/*
 * Holds the settings of an event phase that is played as a voyage, and finds the player's own
 * voyage for it. Serialize fills the fields, but the voyage is not kept here: it is looked up in
 * VoyageService whenever it is needed. IsUnderWay, OpenUI and RefreshLeaderboardWrapper rest on
 * that lookup. It goes through Parent, which GameEvent sets with SetParent after loading the
 * content.
 */
using ServerState.Voyage;
using Voyages;

public sealed partial class GameEvent
{
    /// <summary>A voyage of the event's own, with its favourites among ships and people.</summary>
    public sealed class VoyageEventContent : EventContent
    {
        /// <summary>Of the offer that the voyage is started from.</summary>
        public string? voyageSymbol;
        public Skill primarySkill;
        public Skill secondarySkill;
        public List<string> featuredShipSymbols = [];
        public List<string> featuredCrewSymbols = [];
        public int antimatterBonusForFeaturedShip;
        public int antimatterBonusForFeaturedCrew;
        public List<string> antimatterBonusCrewTraits = [];
        public int antimatterBonusPerCrewTrait;
        public List<string> antimatterBonusShipTraits = [];
        public int antimatterBonusPerShipTrait;

        public override bool IsUnderWay => Voyage is not null;

        public override ImageRef Icon => IconUnlessHybrid(VOYAGE_EVENT_CONTENT_ICON);

        /// <summary>
        /// Null without a parent, and when no phase is current any more. The lookup names the phase
        /// as well as the run: once phase 0 is over and phase 1 is current, it asks for the voyage
        /// of phase 1.
        /// </summary>
        private Voyage? Voyage => Parent is { CurrentPhase: { } phase } running ? VoyageService.Instance.FindEventVoyage(running.instance_id, phase.index) : null;

        /// <summary>The running event that has this voyage.</summary>
        public static GameEvent? FindEvent(VoyageDescription description) =>
            Character.Get.Events?.Find(running => running is { IsRunning: true, VoyageContent: { } content } && content.voyageSymbol == description.symbol);

        public override void Serialize(IStreamSerializer s)
        {
            base.Serialize(s);
            s.Serialize("voyage_symbol", ref voyageSymbol);
            s.SerializeEnum("primary_skill", ref primarySkill);
            s.SerializeEnum("secondary_skill", ref secondarySkill);
            s.SerializeList("featured_ships", ref featuredShipSymbols);
            s.SerializeList("featured_crews", ref featuredCrewSymbols);
            s.Serialize("antimatter_bonus_for_featured_ship", ref antimatterBonusForFeaturedShip);
            s.Serialize("antimatter_bonus_for_featured_crew", ref antimatterBonusForFeaturedCrew);
            s.SerializeList("antimatter_bonus_crew_traits", ref antimatterBonusCrewTraits);
            s.Serialize("antimatter_bonus_per_crew_trait", ref antimatterBonusPerCrewTrait);
            s.SerializeList("antimatter_bonus_ship_traits", ref antimatterBonusShipTraits);
            s.Serialize("antimatter_bonus_per_ship_trait", ref antimatterBonusPerShipTrait);
        }

        /// <summary>Leads to the voyage, or to the preparations for it.</summary>
        public override void OpenUI()
        {
            // Without a current phase the lookup below gives null, and the player would be led to
            // prepare a voyage for an event that has no phase left.
            if (Parent?.CurrentPhase is null) return;
            if (Voyage is { } voyage) VoyageDetailsPanel.Open(voyage);
            else if (VoyageService.Instance.GetVoyageDescription(voyageSymbol ?? "") is { } offer) VoyageSelectPanel.Open(offer, this);
        }

        /// <summary>The points that the voyage has won since the last look belong to the ranking.</summary>
        public override Action<Action>? RefreshLeaderboardWrapper() => Voyage is not { } voyage ? null : async refresh =>
        {
            // Awaited before the refresh, so that the ranking is asked for after the points are
            // in. If such a request is already on its way, no second one is sent and the ranking
            // is refreshed at once.
            if (!VoyageService.Instance.EventVoyagePointsRefreshInProgress(voyage)) await VoyageService.Instance.RefreshEventVoyagePoints(voyage, lockUI: true);
            refresh();
        };
    }
}
