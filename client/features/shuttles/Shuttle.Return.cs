/// <summary>How the crew come back: when the time is over, or at once.</summary>
public sealed partial class Shuttle
{
    private bool _isSpeedupSent;

    public delegate void CompletionHandler(CompleteResponse completion);

    /// <summary>Ends the mission. Does nothing while the crew are away. The server is asked once, and again only if that has failed.</summary>
    public async void Complete(CompletionHandler handler)
    {
        if (!IsBack || completeMessageSent) return;
        completeMessageSent = true;
        var reply = await ShuttleMessages.Complete(id).SendAsync(lockUI: true);
        completeMessageSent = !reply.IsError;
        if (!ErrorPanel.TryHandleError(reply)) Report(Finish(reply, handler), wasSpedUp: false);
    }

    /// <summary>Brings the shuttle back for a video that the player has watched.</summary>
    public async void SpeedupWithAd(CompletionHandler handler)
    {
        if (IsBack)
        {
            Complete(handler);
            return;
        }
        var reply = await ShuttleMessages.SpeedupWithAd(id).SendAsync(lockUI: false);
        if (!ErrorPanel.TryHandleError(reply)) OnSpedUp(reply, handler);
    }

    /// <summary>For <see cref="SpeedUpCost"/>, if the player agrees.</summary>
    public void Speedup(CompletionHandler handler)
    {
        if (IsBack) Complete(handler);
        else
            PurchasePopupPanel.Build()
                .TMessage("SpeedupNow")
                .Cost(new(SpeedUpCost, Currency.PremiumPurchasable))
                .DisableQuellonTimerText()
                .While(() => !IsBack)
                .OnCompletion(() => PayForSpeedup(handler))
                .Show();
    }

    private async void PayForSpeedup(CompletionHandler handler)
    {
        if (_isSpeedupSent) return;
        _isSpeedupSent = true;
        var reply = await ShuttleMessages.Speedup(id).SendAsync(lockUI: false);
        _isSpeedupSent = !reply.IsError;
        if (!ErrorPanel.TryHandleError(reply)) OnSpedUp(reply, handler);
    }

    private static CompleteResponse Finish(NetMsg.Response reply, CompletionHandler handler)
    {
        var completion = new CompleteResponse();
        reply.DeserializeInto(completion);
        handler(completion);
        return completion;
    }

    private void OnSpedUp(NetMsg.Response reply, CompletionHandler handler)
    {
        // A screen that still shows the shuttle must not ask for its return again.
        completeMessageSent = true;
        var completion = Finish(reply, handler);
        state = State.Completed;
        UpdateNotifications();
        Report(completion, wasSpedUp: true);
    }

    private void Report(CompleteResponse completion, bool wasSpedUp)
    {
        var symbol = shuttleAdventure?.symbol ?? "";
        FirebaseDelegate.TrackShuttleComplete(symbol, completion.results.success, wasSpedUp);
        AppsFlyerDelegate.TrackShuttleComplete(symbol, completion.results.success, wasSpedUp);
    }

    /// <summary>How a mission went, and who was on it.</summary>
    public sealed class Results : ISerializable
    {
        public bool success;
        public string? message;
        public List<Crew> crew = [];

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("success", ref success);
            s.Serialize("message", ref message);
            var ids = crew.ConvertAll(member => member.id);
            if (s.isLoading) crew.Clear();
            if (s.SerializeList("crew", ref ids) && s.isLoading) crew.AddRange(ids.Select(Character.Get.FindCrew).OfType<Crew>());
        }
    }

    public sealed class CompleteResponse : Rewards.EphemeralResponse
    {
        public Results results = new();

        public override void Serialize(IStreamSerializer s)
        {
            base.Serialize(s);
            s.SerializeOrEmpty("shuttle_results", ref results);
        }
    }

    /// <summary>Names the shuttle that a token has brought.</summary>
    public sealed class RedeemTokenResponse : ISerializable
    {
        public long shuttle_id;

        public void Serialize(IStreamSerializer s) => s.Serialize("shuttle_id", ref shuttle_id);
    }
}
