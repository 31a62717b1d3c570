/*
 * Declares log channels that hold no code of their own: each inherits the static Log and LogFormat
 * of SpewChannel, which pass the text to Logger without the channel's name.
 */
using Core.Spew;

public abstract class UiLogger : SpewChannel;
public abstract class CutSceneLogger : SpewChannel;
public abstract class SocialPresenceLogger : SpewChannel;
public abstract class CrewNotificationsLogger : SpewChannel;
public abstract class ShipBattleLogger : SpewChannel;
public abstract class GameEventLogger : SpewChannel;
public abstract class GauntletLogger : SpewChannel;
public abstract class AttributionLogger : SpewChannel;
public abstract class BreakOutRoomLogger : SpewChannel;
public abstract class FacebookLogger : SpewChannel;
public abstract class AdvertismentsLogger : SpewChannel;
public abstract class StartupTimelineLogger : SpewChannel;
public abstract class AuthLogger : SpewChannel;
