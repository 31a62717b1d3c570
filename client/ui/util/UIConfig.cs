/// <summary>The colours that screens give to texts, buttons, frames and gauges from code. What stands still takes its colours from the theme.</summary>
public static class UIConfig
{
    /// <summary>A colour from red at 0 to green at 1.</summary>
    public static Color EfficiencyForValue(float value) => Color.Lerp(UIColor.EfficiencyMin, UIColor.EfficiencyMax, value);

    /// <summary>
    /// Names the colours and builds button colour sets from them. Many names are copies of others,
    /// and static fields are initialised from top to bottom: a copy must stand below the colour it
    /// takes. Placed above, it would get the default value without a compile error.
    /// </summary>
    public static class UIColor
    {
        public static readonly Color
            White = Hex("#FFFFFF"), WhiteGray = Hex("#E1E1E1"), GrayLight = WhiteGray, LightGray = WhiteGray,
            HighlightGray = WhiteGray, Gray = Hex("#5D636F"), DisabledText = Gray, DisabledGrey = Hex("#7E7E7E"),
            GrayDark = Hex("#414858"), DarkGray = GrayDark, DefaultGray = GrayDark, GrayShadow = Hex("#2F3646"),
            Dark = Hex("#111820"), ShadowGray = Dark, Darker = Hex("#090C11"), Transparent = Color.Clear;

        /// <summary>
        /// ShadowBlue02 takes Dark from the greys, so that group has to stay above this one.
        /// </summary>
        public static readonly Color
            BlueHighlight = Hex("#7EB1E8"), HighlightBlue = BlueHighlight, Blue = Hex("#618AB6"), DefaultBlue = Blue,
            BlueDeep = Hex("#2D4971"), HeaderBlue = BlueDeep, BlueShadow = Hex("#172E4D"), ShadowBlue01 = BlueShadow,
            ShadowBlue02 = Dark, Success = Hex("#AACEF5"), Discovered = Hex("#609AD9"), Locked = Hex("#7179A3");

        public static readonly Color
            OrangeFlash = Hex("#FFEBC0"), HighlightYellow = OrangeFlash, OrangeHighlight = Hex("#FDD26A"),
            HighlightOrange = OrangeHighlight, Orange = Hex("#ECA50B"), DefaultOrange = Orange, BtnOrange = Orange,
            OrangeDeep = Hex("#C88014"), ShadowOrange01 = OrangeDeep, OrangeShadow = Hex("#A9550D"),
            ShadowOrange02 = OrangeShadow, OrangeDark = Hex("#97470C"), PressedYellow = Hex("#F6E61A"),
            ShadowYellow = Hex("#DED12B");

        public static readonly Color
            VioletLight = Hex("#D89EFF"), LightPurple = Hex("#9343C8"), Purple = Hex("#600E9E"),
            EventPurple = Hex("#893EB4"), HighlightPurple = Hex("#B649F4");

        /// <summary>
        /// EfficiencyMin and EfficiencyMax are the two ends that EfficiencyForValue mixes; changing
        /// DarkRed moves the lower end too, along with RedIncomplete and ShipAttack.
        /// </summary>
        public static readonly Color
            Green = Hex("#7BD500"), GreenComplete = Hex("#47853C"), DarkRed = Hex("#D04444"), RedIncomplete = DarkRed,
            Fail = Hex("#C63C1C"), TiredPink = Hex("#CB7165"), EfficiencyMin = DarkRed, EfficiencyMax = Hex("#44D044");

        /// <summary>
        /// Each Clear colour repeats the digits of its Base and adds 00, so the two have to be
        /// changed together. ShipAccuracy and ShipEvasion copy colours from the groups above.
        /// </summary>
        public static readonly Color
            ShipAttack = DarkRed, ShipAccuracy = Orange, ShipEvasion = BlueHighlight, BattleShieldBase = Hex("#7EE889"),
            BattleShieldClear = Hex("#7EE88900"), BattleHullBase = WhiteGray, BattleHullClear = Hex("#E1E1E100"),
            BattleOtherBase = BlueHighlight, ConflictLightBlue = Hex("#96CADA"), ConflictLightRed = Hex("#CECADA"),
            ConflictLightPink = Hex("#DBA7CD");

        public static readonly Color
            SeasonalEventShopCardFrameColor = Hex("#9A643B"), SeasonalEventShopTitleBackground = Hex("#A9610775"),
            SeasonalEventShopBodyBackground = Hex("#45260BF4"), ContinuumItemBgEquipped = Hex("#B4B4B4"),
            ContinuumItemBgGet = Hex("#604264"), ObjectiveEventCardPink = Hex("#C30350"),
            ToggleSkillFilterHighlight = Hex("#EE9B21E8"), ToggleSkillFilterShadowed = Hex("#987036C0");

        /// <summary>The colours by rarity, less one.</summary>
        public static readonly Color[] RarityColors = [Hex("#9B9B9B"), Hex("#50AA3C"), Hex("#5AAAFF"), Hex("#AA2DEB"), Hex("#FDD26A")];

        /// <summary>
        /// Like the other methods of this kind, returns a changed copy; nothing happens to a button
        /// until the caller assigns the result to it.
        /// </summary>
        public static WidgetColors SetColorBlockToPrimaryButton(WidgetColors colors) => Paint(colors, BtnOrange, OrangeDeep, OrangeHighlight);
        public static WidgetColors SetColorBlockToSecondaryButton(WidgetColors colors) => Paint(colors, Blue, BlueDeep, OrangeHighlight);
        /// <summary>
        /// Gives only the look: the colours for the normal, lit and pressed states turn grey, but
        /// whether the button can be pressed is not touched.
        /// </summary>
        public static WidgetColors SetColorBlockToDisabledButton(WidgetColors colors) => Paint(colors, Gray, GrayDark, GrayLight);
        public static WidgetColors SetColorBlockToEventButton(WidgetColors colors) => Paint(colors, EventPurple, HighlightPurple, OrangeHighlight);
        public static WidgetColors SeasonalEventShopButton(WidgetColors colors) => Paint(colors, Hex("#FDC815"), OrangeHighlight, PressedYellow);

        /// <summary>
        /// Sets Selected on top of what Paint does; the other sets keep the Selected colour that
        /// came in.
        /// </summary>
        public static WidgetColors SetColorContinuumBlueButton(WidgetColors colors) =>
            Paint(colors, Hex("#72B6FF"), Hex("#94C8FF"), Hex("#AFD4FD")) with { Selected = Hex("#51A5FF") };

        /// <summary>
        /// The order is normal, lit, pressed; all three are of one type, so the compiler won't
        /// notice a swap. Disabled is the same grey for all sets, and what isn't named here stays
        /// as it was passed.
        /// </summary>
        private static WidgetColors Paint(WidgetColors colors, Color normal, Color lit, Color pressed) =>
            colors with { Normal = normal, Lit = lit, Pressed = pressed, Disabled = DisabledGrey };

        /// <summary>
        /// The fields parse their text once, when the type is initialised; methods that call this
        /// in their bodies parse again on each call.
        /// </summary>
        private static Color Hex(string text) => Color.Parse(text);
    }
}
