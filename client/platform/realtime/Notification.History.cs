/*
 * Fetches the latest messages of a channel and files them with AddOld. A private message found
 * there only points to a conversation, so OnHistory queues a request for that conversation's own
 * channel, and OnPrivateHistory handles the answer. The callbacks end in FinishHistory, which
 * tells the listeners and moves the shared queue on.
 */
using System.Collections;
using System.Globalization;

namespace CorvaneEngine;

/// <remarks>The messages from before the player came.</remarks>
public sealed partial class Notification
{
    private const int HistoryLength = 10;

    /// <summary>Fetches the latest messages of a channel; they count as read.</summary>
    public void LoadChannelHistory(string channel)
    {
        if (messagingClient is null) Log.Error("ERROR - LoadChannelHistory: no connection");
        else messagingClient.History(channel, HistoryLength, OnHistory, OnHistoryError);
    }

    private void LoadPrivateChannelHistory(string channel)
    {
        if (messagingClient is null) Log.Error("ERROR - LoadPrivateChannelHistory: no connection");
        else messagingClient.History(channel, HistoryLength, OnPrivateHistory, OnHistoryError);
    }

    private void OnHistory(string result)
    {
        if (ReadResult(result) is not [IList entries, .., string channel])
        {
            FinishHistory(null);
            return;
        }
        foreach (var message in new ChannelHistory(entries).chatList.Where(message => !IsUnwanted(message)))
        {
            if (message.chatType != PrivateChat) AddOld(channel, message);
            else
            {
                // The conversation has a history of its own, which holds both sides.
                var key = NotePrivateChat(message, out var isNew);
                // Only a new conversation is asked for, so several messages of one add a single
                // request. It is queued before FinishHistory, which starts the next one.
                if (isNew) pendingOps.Enqueue(new(RealtimeOpKind.OpPrivateHistory, ConversationChannel(OwnId, long.Parse(key, CultureInfo.InvariantCulture))));
            }
        }
        FinishHistory(channel);
    }

    private void OnPrivateHistory(string result)
    {
        if (ReadResult(result) is not [IList entries, .., string channel])
        {
            FinishHistory(null);
            return;
        }
        if (channel.Split('.') is not [_, var first, var second] || !long.TryParse(first, CultureInfo.InvariantCulture, out var firstId))
        {
            Log.Error($"OnPrivateHistory: ERROR parsing channel: {channel}");
            FinishHistory(null);
            return;
        }
        // The channel names both players: from playerHist.90.15, player 15 gets the key 90 and
        // player 90 gets 15.
        var key = firstId == OwnId ? second : first;
        foreach (var message in new ChannelHistory(entries).chatList) AddOld(key, message);
        FinishHistory(key);
    }

    private void OnHistoryError(MessagingError error)
    {
        Log.Error($"ERROR - History: {error}");
        FinishHistory(null);
    }

    /// <summary>
    /// A null key tells the listeners that nothing was loaded; the queue goes on all the same.
    /// </summary>
    private void FinishHistory(string? key)
    {
        _historyComplete.Raise(listener => listener(key));
        RunNextOperation();
    }

    /// <summary>
    /// The larger id comes first, so both players reach the same channel: 15 and 90 give
    /// playerHist.90.15 either way round.
    /// </summary>
    private static string ConversationChannel(long a, long b) =>
        string.Create(CultureInfo.InvariantCulture, $"playerHist.{Math.Max(a, b)}.{Math.Min(a, b)}");
}
