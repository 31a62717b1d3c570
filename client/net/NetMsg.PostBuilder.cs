/*
 * Collects texts and binary data in one list, in the order added, and turns it into a POST only
 * when MakeRequest runs. The kind of body depends on whether any binary entry is present.
 */
using System.Text;
using CorvaneEngine;

public sealed partial class NetMsg
{
    /// <summary>A request whose parameters are the fields of a form.</summary>
    public sealed class PostBuilder(string path) : Builder(path)
    {
        /// <summary>
        /// Data is null for a text; for binary data Text is empty and the part holds the content.
        /// </summary>
        private readonly List<(string Key, string Text, FormPart? Data)> _form = [];

        private IEnumerable<KeyValuePair<string, string>> Texts =>
            _form.Where(entry => entry.Data is null).Select(entry => KeyValuePair.Create(entry.Key, entry.Text));

        public override Builder Param(string key, string? value)
        {
            _form.Add((key, value ?? "", null));
            return this;
        }

        public override Builder AddBinaryData(string key, byte[] data, string mimeType)
        {
            _form.Add((key, "", new(key, data, mimeType)));
            return this;
        }

        protected override HttpRequest MakeRequest()
        {
            var request = Http.Post(BaseUrl);
            if (_form.TrueForAll(field => field.Data is null)) request.WithForm(Texts);
            else request.WithParts(_form.Select(field => field.Data ?? new(field.Key, Encoding.UTF8.GetBytes(field.Text))));
            request.Headers["Accept"] = "application/json";
            // Token throws when nobody has signed in, so earlier requests need UseAuth(false).
            if (_useAuth) request.Headers["Authorization"] = WebRequestUtil.GenerateAuthorizationHeader(Token);
            return request;
        }

        /// <summary>
        /// Binary entries are left out, and player_token keeps its key but loses its value.
        /// </summary>
        protected override void LogTo(TextWriter writer) =>
            writer.WriteLine(BaseUrl + WebRequestUtil.ToQueryString(Texts.Select(field => field.Key == "player_token" ? new(field.Key, "") : field)));
    }
}
