namespace Core.Platform.SDK.Auth;

public enum UserDetectionStatus { LikelyReal, Unknown, Unsupported }

public enum UserCredentialState { Revoked, Authorized, NotFound }

/// <summary>
/// The sign-in of one vendor's devices. A desktop has none: every attempt ends with an error, in the next
/// <see cref="Update"/>.
/// </summary>
public sealed class SignInWithApple
{
    private static readonly CallbackArgs _unavailable = new() { error = "Sign in with Apple is not available on this device" };

    private readonly Queue<Action> _queue = new();

    public delegate void Callback(CallbackArgs args);

    public event Callback? onLogin;
    public event Callback? onCredentialState;
    public event Callback? onError;

    public void Login() => Login(args => Raise(args, onLogin));
    public void Login(Callback callback) => callback(_unavailable);

    public void GetCredentialState(string userID) => GetCredentialState(userID, args => Raise(args, onCredentialState));
    public void GetCredentialState(string userID, Callback callback) => callback(_unavailable);

    /// <summary>Ends the attempts. To be called once a frame.</summary>
    public void Update()
    {
        while (_queue.TryDequeue(out var raise)) raise();
    }

    private void Raise(CallbackArgs args, Callback? onSuccess) =>
        _queue.Enqueue(() => (string.IsNullOrEmpty(args.error) ? onSuccess : onError)?.Invoke(args));

    public struct UserInfo
    {
        public string userId;
        public string email;
        public string displayName;
        public string idToken;
        public string error;
        public UserDetectionStatus userDetectionStatus;
    }

    public struct CallbackArgs
    {
        public UserCredentialState credentialState;
        public UserInfo userInfo;
        public string error;
    }
}
