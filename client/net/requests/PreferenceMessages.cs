public static class PreferenceMessages
{
    /// <summary>The code is one of ISO 639-1.</summary>
    public static NetMsg.Builder ChangeLanguage(string code) => NetMsg.Post("player/preferences").Param("lang", code).Param("lang_ctx", "ISO6391");
}
