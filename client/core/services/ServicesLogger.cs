/*
 * Gives service logging a Spew channel type without members of its own.
 */
namespace Core.Service;

[Spew.SpewLogger] public abstract class ServicesLogger : Spew.SpewChannel;
