/*
 * Passes each channel's answer on to the callbacks given to Setup and counts it, errors included,
 * so that CheckOperationCount turns true once as many answers have come as channels were named.
 * Setup has to run before each request, since it sets the expected number and restarts the count.
 */
namespace CorvaneEngine;

/// <summary>Counts the answers to a request about several channels, since each of them answers by itself.</summary>
internal sealed class MultiChannelSubscriptionHandler
{
    private Action<string>? mConnectCallback;
    private Action<string>? mDisconnectCallback;
    private Action<MessagingError>? mErrorCallback;
    private int mCount;
    private int mExpectedCount;

    public bool HasOperations => mExpectedCount > 0;

    /// <param name="channelList">With commas between them.</param>
    public void Setup(string channelList, Action<string>? onConnect, Action<string>? onDisconnect, Action<MessagingError>? onError)
    {
        // "a,b,c" has two commas and so expects 3 answers; an empty text still expects 1.
        mExpectedCount = 1 + channelList.Count(',');
        mCount = 0;
        (mConnectCallback, mDisconnectCallback, mErrorCallback) = (onConnect, onDisconnect, onError);
    }

    public void OnConnectMessage(string result)
    {
        // Counted before the callback, so that a check made inside it includes this answer.
        mCount++;
        mConnectCallback?.Invoke(result);
    }

    public void OnDisconnectMessage(string result)
    {
        mCount++;
        mDisconnectCallback?.Invoke(result);
    }

    public void OnError(MessagingError error)
    {
        mCount++;
        mErrorCallback?.Invoke(error);
    }

    /// <summary>Whether all have answered.</summary>
    public bool CheckOperationCount() => mExpectedCount != 0 && mCount >= mExpectedCount;

    public void Reset()
    {
        mCount = 0;
        (mConnectCallback, mDisconnectCallback, mErrorCallback) = (null, null, null);
    }
}
