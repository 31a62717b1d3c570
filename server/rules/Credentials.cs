/*
 * Binds an e-mail address and a password to a player, and finds the player again by them. Both are
 * kept in the player's Hidden record: the address in its normal form, the password as hex text of
 * salt and hash. Register writes them once per account, and SignIn hashes what was typed with the
 * kept salt and compares the two.
 */
using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The address and password with which a player comes back to his captain. Only a hash of the password is kept.</summary>
internal static class Credentials
{
    private const int ShortestPassword = 8;
    private const int Rounds = 100_000;

    // What an unknown address is compared with, so that it takes as long as a known one.
    private static readonly string _nobody = Hash("", new byte[16]);

    public static string? EmailOf(PlayerState player) => (string?)player.Hidden["email"];

    /// <summary>
    /// Kept addresses are in normal form already, so only the given one is converted. Players
    /// without an address have null, which equals none.
    /// </summary>
    public static PlayerState? Find(Call call, string email) => call.Game.Players.All.FirstOrDefault(player => EmailOf(player) == Normal(email));

    public static void Register(Call call, string email, string password)
    {
        if (EmailOf(call.Player) is not null) throw new GameError(409, "This account has an address already", "AlreadyRegisteredError");
        // Exactly one @ with something on both sides: "a@b" passes, "a@" and "a@b@c" don't.
        if (Normal(email).Split('@') is not [{ Length: > 0 }, { Length: > 0 }]) throw new GameError(400, "This is no e-mail address", "InvalidEmailError");
        if (password.Length < ShortestPassword) throw new GameError(400, "The password needs eight characters or more", "InvalidPasswordError");
        if (Find(call, email) is not null) throw new GameError(409, "Another account has this address", "EmailTakenError");
        call.Player.Hidden["email"] = Normal(email);
        call.Player.Hidden["password"] = Hash(password, RandomNumberGenerator.GetBytes(16));
    }

    public static PlayerState SignIn(Call call, string email, string password)
    {
        var player = Find(call, email);
        var kept = (string?)player?.Hidden["password"] ?? _nobody;
        var isRight = CryptographicOperations.FixedTimeEquals(Convert.FromHexString(kept), Convert.FromHexString(Hash(password, Convert.FromHexString(kept)[..16])));
        // A match with _nobody belongs to no player, hence the check for null.
        return isRight && player is not null ? player : throw new GameError(401, "The address or the password is wrong", "InvalidCredentialsError");
    }

    private static string Normal(string email) => email.Trim().ToLowerInvariant();

    /// <summary>
    /// Salt first, then the 32 bytes derived from it. SignIn cuts the salt off again by its length
    /// of 16, and a change to Rounds or to this layout makes kept passwords fail.
    /// </summary>
    private static string Hash(string password, byte[] salt) =>
        Convert.ToHexString([.. salt, .. Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA256, 32)]);
}
