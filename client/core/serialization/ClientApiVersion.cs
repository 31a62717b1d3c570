/*
 * Holds one version number for the whole program, zero until it is set.
 */
namespace Core.Serialization;

public static class ClientApiVersion
{
    public static int Version { get; set; }
}
