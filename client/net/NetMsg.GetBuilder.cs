public sealed partial class NetMsg
{
    /// <summary>A request whose parameters stand in its address.</summary>
    public sealed class GetBuilder : Builder
    {
        private readonly UrlBuilder _builder;

        public GetBuilder(string path) : base(path) => _builder = new(BaseUrl);

        public override Builder Param(string key, string? value)
        {
            _builder.AddParam(key, value);
            return this;
        }

        protected override HttpRequest MakeRequest()
        {
            if (_useAuth) Param("access_token", Token);
            var request = Http.Get(_builder.ToString());
            // The server knows the language of those who have signed in.
            if (!_useAuth) request.Headers["Accept-Language"] = $"{LanguageManager.instance.CurrentLanguage}";
            return request;
        }

        protected override void LogTo(TextWriter writer) => writer.WriteLine(WithoutToken(_builder.ToString()));
    }
}
