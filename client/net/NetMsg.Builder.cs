using System.Globalization;

public sealed partial class NetMsg
{
    /// <summary>
    /// Puts a request together. Its parameters travel in the order in which they were added. Sent again before its reply has come it is
    /// the same request, which the server carries out once; afterwards it asks for the same once more.
    /// </summary>
    public abstract class Builder(string path)
    {
        private const string ClientApi = "33";

        private EarlyCallbackDelegate? _earlySuccess;
        private CallbackDelegate? _success;
        private CallbackDelegate? _error;
        private int _serialCounter;
        private HttpRequest? _sent;
        private bool _isDeed;

        protected string _url = path;
        protected string _host = Config.GetString("server");
        protected bool _useAuth = true;

        protected static string Token =>
            CorvaneEngine.AccessToken.TokenInstance?.Token ?? throw new InvalidOperationException("Nobody has signed in yet");

        public string BaseUrl => _host + _url;

        public abstract Builder Param(string key, string? value);
        public Builder Param(string key, int value) => Param(key, ToText(value));
        public Builder Param(string key, long value) => Param(key, ToText(value));
        public Builder Param(string key, float value) => Param(key, ToText(value));
        public Builder Param(string key, bool value) => Param(key, value ? "true" : "false");

        /// <summary>Adds parameters: names and values in turns.</summary>
        public Builder Params(params string[]? kvp)
        {
            for (var i = 0; i < kvp?.Length; i += 2) Param(kvp[i], kvp[i + 1]);
            return this;
        }

        public Builder ArrayParam<T>(string key, IEnumerable<T> values)
        {
            foreach (var value in values) Param($"{key}[]", ToText(value));
            return this;
        }

        public Builder DictionaryParam<T>(string key, IEnumerable<KeyValuePair<string, T>> values)
        {
            foreach (var (name, value) in values) Param($"{key}[{name}]", ToText(value));
            return this;
        }

        /// <summary>Only a POST carries data.</summary>
        public virtual Builder AddBinaryData(string key, byte[] data, string mimeType) => this;

        public Builder OnEarlySuccess(EarlyCallbackDelegate? callback) { _earlySuccess = callback; return this; }
        public Builder OnSuccess(CallbackDelegate? callback) { _success = callback; return this; }
        public Builder OnError(CallbackDelegate? callback) { _error = callback; return this; }
        public Builder UseAuth(bool useAuth) { _useAuth = useAuth; return this; }

        /// <summary>Says that a GET does something, though the player goes on meanwhile: what has become of it has to be known when its reply is lost.</summary>
        public Builder AsDeed() { _isDeed = true; return this; }

        /// <summary>Numbers the request. Above 0, a reply is dropped when one with a higher number has come from the same path.</summary>
        public Builder SerialCounter(int serial) { _serialCounter = serial; return this; }

        /// <summary>For what is asked for again and again: a reply that a newer one has overtaken is dropped, and its caller gets an empty one.</summary>
        public Builder OnlyLast() => SerialCounter(sSerialCounter++);

        public Builder Host(string host) { _host = host; return this; }

        public void Send()
        {
            new NetMsg(Finish(isLogged: true), _url, _isDeed, _serialCounter, _earlySuccess, _success, _error).StartSend();
        }

        /// <summary>
        /// Sends and gives the reply, also one that reports an error, without calling back. A game that has been reset
        /// meanwhile cancels the task.
        /// </summary>
        public async Task<Response> SendAsync(bool lockUI)
        {
            var request = Finish();
            var (start, resets) = (Clock.UnscaledTime, sResets);
            ProfileStart(request);
            using (lockUI ? UIMgr.Instance.MakeLockScope(this, true) : default) request = await Deliver(request, _url, _isDeed);
            // The reply belongs to a player who is no longer there.
            if (resets != sResets) throw new OperationCanceledException($"The game was reset before {_url} was answered");

            if (request.Error.Length > 0)
            {
                ReportIfMalformed(request);
                Log.Warning($"Request Error: URL: {WithoutToken(request.Address)}, Error: {request.Error}, Duration: {(float)(Clock.UnscaledTime - start)}");
            }
            else ProfileReply(request);
            var response = request.Error.Length == 0 && IsOvertaken(_url, _serialCounter) ? Response.EmptyArray : new Response(request);
            ProfileEnd(request);
            return response;
        }

        internal HttpRequest Finish(bool isLogged = false)
        {
            if (_sent is null) Param("client_api", ClientApi);
            if (isLogged) AddToScript();
            return _sent = _sent?.Again() ?? MakeRequest();
        }

        internal static string ToText<T>(T value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

        protected abstract HttpRequest MakeRequest();

        /// <summary>Writes the request's line of the play log, which holds no credentials.</summary>
        protected abstract void LogTo(TextWriter writer);

        private void AddToScript()
        {
            if (!Config.GetBool("LogPlay")) return;
            Directory.CreateDirectory(Files.DataFolder);
            using var writer = File.AppendText(Files.Data(Config.GetString("LogPlayFile")));
            LogTo(writer);
        }
    }
}
