namespace Core.Platform.SDK.Auth;

public enum AuthThirdParty { Facebook, Apple }

public enum AuthExternalIdentity { BrakmarZ }

public static class AuthThirdPartyMethods
{
    /// <summary>The platform's name for the third party.</summary>
    public static string GetString(this AuthThirdParty thirdParty) => thirdParty switch
    {
        AuthThirdParty.Facebook => "facebook",
        AuthThirdParty.Apple => "apple",
        _ => "",
    };
}
