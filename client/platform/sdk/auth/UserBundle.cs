namespace Core.Platform.SDK.Auth;

/// <summary>An account that has signed in on this device, and the way back to it.</summary>
public sealed class UserBundle(User user, TokenResponse token) : IEquatable<UserBundle>
{
    public User User { get; } = user;
    public TokenResponse Token { get; } = token;

    public bool Equals(UserBundle? other) => other?.User.id == User.id;
    public override bool Equals(object? other) => Equals(other as UserBundle);
    public override int GetHashCode() => User.id.GetHashCode();
}
