using System.Text;
using CorvaneEngine;

public sealed partial class NetMsg
{
    /// <summary>A request whose parameters are the fields of a form.</summary>
    public sealed class PostBuilder(string path) : Builder(path)
    {
        private readonly List<KeyValuePair<string, string>> _form = [];
        private readonly List<FormPart> _data = [];

        public override Builder Param(string key, string? value)
        {
            _form.Add(new(key, value ?? ""));
            return this;
        }

        public override Builder AddBinaryData(string key, byte[] data, string mimeType)
        {
            _data.Add(new(key, data, mimeType));
            return this;
        }

        protected override HttpRequest MakeRequest()
        {
            var request = Http.Post(BaseUrl);
            if (_data.Count == 0) request.WithForm(_form);
            else request.WithParts([.. _data, .. _form.Select(field => new FormPart(field.Key, Encoding.UTF8.GetBytes(field.Value)))]);
            request.Headers["Accept"] = "application/json";
            if (_useAuth) request.Headers["Authorization"] = WebRequestUtil.GenerateAuthorizationHeader(Token);
            return request;
        }

        protected override void LogTo(TextWriter writer) =>
            writer.WriteLine(BaseUrl + WebRequestUtil.ToQueryString(_form.Select(field => field.Key == "player_token" ? new(field.Key, "") : field)));
    }
}
