/// <summary>What the player does with shuttles. The reply to their return is a <see cref="Shuttle.CompleteResponse"/>.</summary>
public static class ShuttleMessages
{
    public static NetMsg.Builder Complete(long shuttleId) => OfOne("shuttle/complete", shuttleId);

    public static NetMsg.Builder SpeedupWithAd(long shuttleId) => OfOne("shuttle/speedup_with_ad", shuttleId);

    public static NetMsg.Builder Speedup(long shuttleId) => OfOne("shuttle/speedup", shuttleId);

    /// <summary>The reply names the new shuttle: <see cref="Shuttle.RedeemTokenResponse"/>.</summary>
    public static NetMsg.Builder RedeemToken(long tokenId, int? eventInstanceId)
    {
        var request = NetMsg.Post("shuttle/redeem_token").Param("id", tokenId);
        return eventInstanceId is { } instanceId ? request.Param("event_instance_id", instanceId) : request;
    }

    /// <param name="crew">Who sits where. One of them may be borrowed.</param>
    /// <param name="displayedPercentSuccess">The chance as the player saw it.</param>
    public static NetMsg.Builder Start(long shuttleId, List<Crew> crew, long consumableId, string displayedPercentSuccess, bool isRental)
    {
        var request = NetMsg.Post("shuttle/start").Param("id", shuttleId).Param("crew", string.Join(',', crew.Select(member => member.id)))
            .Param("consumable", consumableId).Param("displayed_percent_success", displayedPercentSuccess).Param("is_rental", isRental ? "1" : "0");
        return crew.FindIndex(member => !member.IsOwned) is >= 0 and var borrowed ? request.Param("borrow_index", borrowed) : request;
    }

    /// <summary>The reply brings the shuttle as it is now.</summary>
    public static NetMsg.Builder Update(long shuttleId) => NetMsg.Get("shuttle").Param("id", shuttleId);

    public static NetMsg.Builder PurchaseShuttleBay() => NetMsg.Post("shuttle/purchase_shuttle_bay");

    /// <summary>Asks whether one more shuttle may be rented.</summary>
    public static NetMsg.Builder ValidateAllowedShuttle(int currentShuttleCount) =>
        NetMsg.Post("shuttle/validate_allowed_shuttle").Param("current_rentals", currentShuttleCount);

    public static NetMsg.Builder RentalCost() => NetMsg.Get("shuttle/rental_cost");

    private static NetMsg.Builder OfOne(string path, long shuttleId) => NetMsg.Post(path).Param("id", shuttleId);
}
