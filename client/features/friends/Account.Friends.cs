public sealed partial class Account
{
    public Friend.Summary friends = new();
}
