/// <remarks>The form that the desk wants filled in.</remarks>
public sealed partial class ZenDeskTicket
{
    /// <summary>
    /// CreateTicket fills this in, and ZenDeskTicket.Serialize puts it under the key "request". The
    /// strings in Serialize are the keys of the JSON that is posted, so renaming a field here is
    /// harmless, but changing a string alters what the desk receives.
    /// </summary>
    public sealed class Request : ISerializable
    {
        /// <summary>
        /// CreateTicket sets neither this nor ticket_form_id, so these defaults are what goes out.
        /// </summary>
        public string? type = "problem";
        public string? ticket_form_id = "95107";
        public string? subject;
        public Requester requester = new();
        public Comment comment = new();
        public List<CustomField> custom_fields = [];

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("type", ref type);
            s.Serialize("ticket_form_id", ref ticket_form_id);
            s.Serialize("subject", ref subject);
            s.SerializeOrEmpty("requester", ref requester);
            s.SerializeOrEmpty("comment", ref comment);
            s.SerializeList("custom_fields", ref custom_fields);
        }
    }

    public sealed class Requester : ISerializable
    {
        /// <summary>
        /// An id from the desk's own list of languages, or FallbackLocale, and not a language code.
        /// </summary>
        public string? locale_id;
        public string? name;
        public string? email;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("locale_id", ref locale_id);
            s.Serialize("name", ref name);
            s.Serialize("email", ref email);
        }
    }

    public sealed class Comment : ISerializable
    {
        /// <summary>
        /// Holds the whole description, including the data that SupportTicketPanel adds below the
        /// player's text.
        /// </summary>
        public string? body;

        public void Serialize(IStreamSerializer s) => s.Serialize("body", ref body);
    }

    public sealed class CustomField : ISerializable
    {
        public string? id;
        public string? value;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.Serialize("value", ref value);
        }
    }
}
