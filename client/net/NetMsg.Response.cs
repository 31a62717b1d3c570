using Core.Serialization.SmallerJSON;
using Game.Net;

public sealed partial class NetMsg
{
    /// <summary>A reply. Making one applies it: its records are in the store, and what is left is for the caller to read.</summary>
    public sealed class Response
    {
        // One queue for each reply being applied, since applying one may make another.
        private static readonly Stack<List<Action<Response>>> sAfterDeserializeActions = new();

        private bool _isBroken;

        /// <param name="updates">How the reply updates lists, see <see cref="APIPayload"/>.</param>
        public Response(HttpRequest request, ListMode updates = ListMode.kMerge)
        {
            rawRequest = request;
            var reply = Json.Deserialize(request.Bytes);
            // A page in place of the reply, or one that is cut off, must not pass for a reply without records.
            if (reply is null && request.Error.Length == 0 && (!IsEmpty(request.Bytes) || !IsAnswered(request))) Break(new FormatException("The reply is no JSON"));
            else Apply(reply, updates);
            if (!IsError) TutorialStateMachineManager.Instance.Hear(request);
        }

        public Response(string json) => Apply(Json.Deserialize(json));

        public static Response EmptyArray => field ??= new("[]");

        /// <summary>The reply to a request that was never sent.</summary>
        public static Response Failed => field ??= new("[]") { _isBroken = true };

        public static bool IsProcessingResponse => sAfterDeserializeActions.Count > 0;

        public HttpRequest? rawRequest { get; }
        public APIPayload? payload { get; private set; }

        /// <summary>The server could not be reached, reported an error, or sent what could not be applied whole.</summary>
        public bool IsError => _isBroken || rawRequest is { Error.Length: > 0 };

        /// <summary>The server may have done what it was asked for. What the player sees says whether it has: it is up to date.</summary>
        public bool IsOpen => rawRequest is { } request && sOpen.TryGetValue(request, out _);

        /// <summary>
        /// Whether the server itself has said no, and the reply may say why. Whatever else went wrong is no refusal: an answer that got lost, or that
        /// of something on the way.
        /// </summary>
        public bool IsRefused => !IsOpen && rawRequest is { Status: >= 400 and < 500 } request && IsAnswered(request);

        /// <summary>0 where no answer has come.</summary>
        public int StatusCode => IsOpen ? 0 : rawRequest?.Status ?? 0;

        public string RequestText => IsOpen ? "" : rawRequest?.Text ?? "";
        public byte[]? RequestBytes => rawRequest?.Bytes;
        public IDictionary<string, object?>? RequestTextAsDictionary => Json.Deserialize(RequestText) as IDictionary<string, object?>;
        public IDictionary<string, object?>? RequestBytesAsDictionary => Json.Deserialize(RequestBytes) as IDictionary<string, object?>;

        /// <inheritdoc cref="APIPayload.DeserializeInto(ISerializable)"/>
        public void DeserializeInto(ISerializable record) => payload?.DeserializeInto(record);

        /// <inheritdoc cref="APIPayload.DeserializeInto(string, ISerializable)"/>
        public void DeserializeInto(string key, ISerializable record) => payload?.DeserializeInto(key, record);

        /// <inheritdoc cref="APIPayload.GetObjectByKey"/>
        public object? GetObjectByKey(string key) => payload?.GetObjectByKey(key);

        /// <inheritdoc cref="NetMsg.AfterDeserialize"/>
        public static bool AfterDeserialize(Action<Response> action)
        {
            if (sAfterDeserializeActions.TryPeek(out var actions))
            {
                actions.Add(action);
                return true;
            }
            Log.Error("Cannot enqueue action for after deserialize if not deserializing");
            return false;
        }

        /// <summary>Schedules an <see cref="Core.GameServer.Net.EventBuffer"/>: during a reply its notices wait for the end.</summary>
        public static bool ScheduleAfterDeserialize(Action flush)
        {
            if (IsProcessingResponse) return AfterDeserialize(_ => flush());
            flush();
            return false;
        }

        private static void StartedProcessingResponse() => sAfterDeserializeActions.Push([]);

        private static void FinishedProcessingResponse(Response response)
        {
            var actions = sAfterDeserializeActions.Peek();
            // An action may add further ones.
            for (var i = 0; i < actions.Count; i++)
            {
                try { actions[i](response); }
                catch (Exception e) { Log.Exception(e); }
            }
            sAfterDeserializeActions.Pop();
        }

        private void Apply(object? reply, ListMode updates = ListMode.kMerge)
        {
            StartedProcessingResponse();
            payload = new(reply, updates);
            foreach (var error in payload.Errors) Break(error);
            // Also after an error: the other records were applied, and others wait to hear of that.
            FinishedProcessingResponse(this);
        }

        private void Break(Exception cause)
        {
            _isBroken = true;
            // Whoever sends the request again wants nothing done twice.
            if (rawRequest?.Headers.GetValueOrDefault(NumberHeader) is { } number && !sAwaited.Contains(number)) sAwaited.Add(number);
            Log.Exception(cause, rawRequest is null ? "A reply" : $"The reply of {WithoutToken(rawRequest.Address)}");
        }

        private static bool IsEmpty(ReadOnlySpan<byte> body)
        {
            var text = body.Trim(" \t\r\n"u8);
            return text.IsEmpty || text.SequenceEqual("null"u8);
        }
    }
}
