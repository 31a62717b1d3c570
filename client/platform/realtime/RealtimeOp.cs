namespace CorvaneEngine;

internal enum RealtimeOpKind { OpSubscribe, OpSubscribeWithHistory, OpRefreshChat, OpPrivateHistory, OpUnsubscribe }

/// <summary>Something to ask of the messaging service when its turn has come.</summary>
internal readonly record struct RealtimeOp(RealtimeOpKind Kind, string Channel);
