namespace CorvaneEngine;

internal enum RealtimeOpKind { OpSubscribe, OpSubscribeWithHistory, OpRefreshChat, OpPrivateHistory, OpUnsubscribe }

/// <summary>A request to the messaging service that waits for its turn.</summary>
internal readonly record struct RealtimeOp(RealtimeOpKind Kind, string Channel);
