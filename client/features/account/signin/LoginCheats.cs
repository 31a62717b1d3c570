/*
 * Offers console commands for trying out sign-in: apple, facebook or fb, login and register.
 * ThirdPartyCheats holds what the two company commands share, and their Execute methods choose by
 * the first argument; LoginServiceCheats goes to LoginService for e-mail accounts and resets.
 * Sign-in commands return a line at once and leave the work to a forgotten task, which waits a
 * frame and prints the outcome afterwards. Run also keeps KelmCommands.AsynchCommandInProcess
 * raised for as long as its task takes.
 */
using Core.Platform.SDK;
using Core.Platform.SDK.Auth;
using Game.Auth;

namespace Utility.Cheats;

/// <summary>The sign-in of another company. Its token is never printed.</summary>
public abstract class ThirdPartyCheats(AuthThirdParty company, string name) : CheatRegistrar
{
    /// <summary>
    /// Both company commands get the unavailable service, so their sign-in goes the way of a
    /// failure.
    /// </summary>
    protected IThirdPartyService Service { get; } = new UnavailableThirdPartyService(company);

    /// <summary>
    /// Prints its line itself and returns an empty text, which lets it stand as a command's whole
    /// answer.
    /// </summary>
    protected string PrintStatus()
    {
        ConsoleLog.Print($"{name} Logged In? : {Service.IsLoggedIn}");
        return "";
    }

    /// <summary>
    /// Returns answer before the sign-in is over; success or failure is printed later by Run. The
    /// token from the service is dropped.
    /// </summary>
    protected string Login(string answer, string success, string failure)
    {
        Run(async () =>
        {
            await Service.Login();
            return success;
        }, failure).Forget();
        return answer;
    }

    protected string PrintName()
    {
        // A null name, which means that nobody is signed in, passes through as null and makes Run
        // print the failure text.
        Run(async () => await Service.GetFullName() is { } fullName ? $"Full name from {name}: {fullName}" : null, "Failed to fetch full name").Forget();
        return "";
    }

    /// <summary>
    /// Prints what ask gives, or failure when that is null or an ErrorCode was thrown. Any other
    /// exception still lowers the flag but leaves through the task, and nothing is printed.
    /// </summary>
    private static async Task Run(Func<Task<string?>> ask, string failure)
    {
        KelmCommands.AsynchCommandInProcess = true;
        string? answer = null;
        // What the command answers comes first.
        await Loop.NextFrame();
        // Swallows the ErrorCode on purpose of the null answer: answer stays null and the line
        // below falls back to failure.
        try { answer = await ask(); }
        catch (ErrorCode) { }
        finally { KelmCommands.AsynchCommandInProcess = false; }
        ConsoleLog.Print(answer ?? failure);
    }
}

public sealed class AppleServiceCheats() : ThirdPartyCheats(AuthThirdParty.Apple, "Apple")
{
    private const string Tracking = "Authorization Tracking Status : not available on this platform";

    private static string Version => $"Platform: {Machine.Platform}\n";

    public override void RegisterCommands() =>
        CommandDatabase.Register(["apple"], "Interact with apple service", "apple [ status | login | available | details | version | att]", Execute);

    private string Execute(IReadOnlyList<string> arguments)
    {
        // Case doesn't matter, and a call without arguments gives null, which lands in the default
        // branch with the help.
        switch (arguments.FirstOrDefault()?.ToLowerInvariant())
        {
            case "status":
                // The returned text can be dropped, since it is empty and the line has been
                // printed.
                PrintStatus();
                ConsoleLog.Print("Apple ATT Status? : " + Tracking);
                return "";
            case "login": return Login("Launching Apple Sign in flow", "Signed in to Apple", "Unable to Sign In To Apple");
            case "details": return PrintName();
            case "available": return Service.IsLoginAvailable ? "Apple Login is available on this device" : "Apple Login is not available on this device:\n                " + Version;
            case "version": return Version;
            case "att": return Tracking;
            default: return Help(["apple"]);
        }
    }
}

public sealed class FacebookServiceCheats() : ThirdPartyCheats(AuthThirdParty.Facebook, "Facebook")
{
    public override void RegisterCommands() =>
        CommandDatabase.Register(["facebook", "fb"], "Interact with facebook service", "fb [ status | login | details | logout ]", Execute);

    private string Execute(IReadOnlyList<string> arguments)
    {
        switch (arguments.FirstOrDefault()?.ToLowerInvariant())
        {
            case "status": return PrintStatus();
            case "login": return Login("", "Logged into Facebook", "Failure to log into Facebook");
            case "details": return PrintName();
            case "logout":
                ConsoleLog.Print("Logging out of Facebook");
                Service.Logout();
                return "";
            // Unlike the apple command, this one passes its help through Refuse when the word is
            // unknown or missing.
            default: return ConsoleController.Refuse(Help(["fb"]));
        }
    }
}

/// <summary>Changes of the player's account. A password goes to the login service and nowhere else.</summary>
public sealed class LoginServiceCheats : CheatRegistrar
{
    private const string Ways = "[ fb | apple | reset | email <email> <password> ]";

    public override void RegisterCommands()
    {
        CommandDatabase.Register(["login"], "Interact with login service - login user", "login " + Ways, arguments => Execute(arguments, isRegister: false));
        CommandDatabase.Register(["register"], "Interact with login service - register user", "register " + Ways, arguments => Execute(arguments, isRegister: true));
    }

    /// <summary>
    /// The flag changes the e-mail branch, the wording and the help; fb, apple and reset do the
    /// same under both commands.
    /// </summary>
    private static string Execute(IReadOnlyList<string> arguments, bool isRegister)
    {
        var action = isRegister ? "register" : "log in";
        switch (arguments.FirstOrDefault()?.ToLowerInvariant())
        {
            case "fb":
                Report(LogInWith(AuthThirdParty.Facebook)).Forget();
                return $"Attempting {action} with Facebook";
            case "apple":
                Report(LogInWith(AuthThirdParty.Apple)).Forget();
                return $"Attempting {action} with Apple";
            case "email":
                var (email, password) = (arguments[1], arguments[2]);
                // Register adds credentials to the present account, whereas Login moves to another
                // one and asks the player first.
                Report(isRegister ? new LoginService().Register(email, password) : new LoginService().Login(email, password)).Forget();
                return $"Attempting to {action} with email/password";
            case "reset":
                Reset().Forget();
                return "Resetting account";
            default:
                return Help([isRegister ? "register" : "login"]);
        }
    }

    /// <summary>Fails here: no company offers its sign-in to this program.</summary>
    private static async Task<bool> LogInWith(AuthThirdParty company)
    {
        await new UnavailableThirdPartyService(company).Login();
        return true;
    }

    /// <summary>
    /// The attempt is already running when it arrives here; waiting a frame just keeps its outcome
    /// behind the command's own line.
    /// </summary>
    private static async Task Report(Task<bool> attempt)
    {
        var (isDone, error) = (false, "");
        await Loop.NextFrame();
        try { isDone = await attempt; }
        catch (ErrorCode e) { error = $"{e.Error} {e.Message}"; }
        // A declined switch gives false without an error, so it prints "Failure: " with nothing
        // after it.
        ConsoleLog.Print($"{(isDone ? "Success!" : "Failure")}: {error}");
    }

    private static async Task Reset()
    {
        try
        {
            // Moves to a new guest, and throws an ErrorCode if that player can't be fetched, so
            // the notice below appears only after a success.
            await new LoginService().Reset();
            ErrorPanel.DoStandardError("Account Reset", "Your account has been changed, please quit the application and restart.");
        }
        catch (ErrorCode e) { ErrorPanel.DoStandardError(LanguageManager.Get("Error"), e.Message); }
    }
}
