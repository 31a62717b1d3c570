/*
 * Declares the startup log channel, which writes through SpewChannel's static methods.
 */
namespace Core.Loading;

[Spew.SpewLogger] public abstract class StartupLogger : Spew.SpewChannel;
