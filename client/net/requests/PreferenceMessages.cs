public static class PreferenceMessages
{
    /// <summary>Changes the language, given as a code of ISO 639-1.</summary>
    public static void ChangeLanguage(string code, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("player/preferences", success, error, "lang", code, "lang_ctx", "ISO6391");
}
