/// <summary>What the player does with the crew. The replies carry the crew members, items and balances that have changed.</summary>
public static partial class CrewMessages
{
    /// <summary>Where crew can be had: answered by a <see cref="CrewSourceResponse"/>.</summary>
    /// <param name="pulls">The packs on sale, of which the reply tells whom they can hold.</param>
    public static NetMsg.Builder Sources(IEnumerable<string> pulls) => NetMsg.Post("crew/sources").ArrayParam("loot_pulls_from_commerce", pulls);

    public static NetMsg.Builder UseExperienceTrainer(int crewId, long trainerId, int quantity) =>
        NetMsg.Post("crew/use_experience_training").Param("crew_id", crewId).Param("training_id", trainerId).Param("quantity", quantity);

    public static NetMsg.Builder SetFavorite(int crewId, bool isFavorite) =>
        NetMsg.Post("crew/set_favorite").Param("crew_id", crewId).Param("value", isFavorite ? "True" : "False");

    /// <summary>The reply names the one that is left under "cross_fuse_result".</summary>
    public static NetMsg.Builder Fuse(int crewId, int otherCrewId) => NetMsg.Post("crew/fuse").Param("id", crewId).Param("other_crew_id", otherCrewId);

    public static NetMsg.Builder FuseWithHonorableCitations(int crewId) => OfOne("crew/use_honorable_citations", crewId);

    public static NetMsg.Builder RankUp(int crewId) => OfOne("crew/rank_up", crewId);

    /// <summary>Dismisses a crew member. The reply holds "rewards".</summary>
    public static NetMsg.Builder Sell(int crewId) => OfOne("crew/sell", crewId);

    /// <inheritdoc cref="Sell"/>
    public static NetMsg.Builder SellMany(IEnumerable<int> crewIds) => NetMsg.Post("crew/sell_many").ArrayParam("ids", crewIds);

    public static NetMsg.Builder BuyBack(int crewId) => OfOne("crew/buy_back", crewId);

    public static NetMsg.Builder RemoveAllNPECrew() => NetMsg.Post("crew/remove_all_npe");

    public static NetMsg.Builder PurchaseCrewLimitIncrease() => NetMsg.Post("crew/purchase_crew_max_increase");

    /// <summary>Answered by a <see cref="BorrowableCrewResponse"/>.</summary>
    public static NetMsg.Builder BorrowableCrew() => NetMsg.Get("crew/borrowable_crew");

    public static NetMsg.Builder Share(int crewId) => OfOne("crew/share", crewId);

    /// <summary>Lends a crew member in place of the one that was lent before.</summary>
    public static NetMsg.Builder Share(int crewId, int oldCrewId) => Share(crewId).Param("replace", oldCrewId);

    public static NetMsg.Builder Unshare(int crewId) => OfOne("crew/unshare", crewId);

    public static NetMsg.Builder UpdateCrewLimitData() => NetMsg.Get("character/update_crew_limit_data");

    private static NetMsg.Builder OfOne(string path, int crewId) => NetMsg.Post(path).Param("id", crewId);
}
