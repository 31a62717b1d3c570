/*
 * Declares an abstract log channel type that adds no members of its own.
 */
namespace Core.GameServer.Net;

[Spew.SpewLogger] public abstract class EventBufferLogger : Spew.SpewChannel;
