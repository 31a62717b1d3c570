/*
 * Pairs a name with a text value, for items owned or granted.
 */
namespace Core.Platform.SDK.Inventory;

public sealed class ItemProperty
{
    public string name = "";
    public string value = "";
}
