using System.Reflection;
using CorvaneEngine;

/// <summary>What the game does when the server tells something. Each feature has its part, of methods with a <see cref="NewsAttribute"/>.</summary>
internal static partial class ServerNews
{
    private static readonly Dictionary<string, Action<NotificationMsg>> _reactions =
        (from method in typeof(ServerNews).GetMethods(BindingFlags.Static | BindingFlags.NonPublic)
         from news in method.GetCustomAttributes<NewsAttribute>()
         select (news.Name, React: ReactionOf(method))).ToDictionary(one => one.Name, one => one.React);

    public static void React(NotificationMsg push)
    {
        if (push.context is null || !_reactions.TryGetValue(push.context, out var react)) return;
        try { react(push); }
        // The news hold no valid number where one is needed, so there is nothing to do.
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentOutOfRangeException) { Log.Warning($"{push.context} was dropped: {e.Message}"); }
    }

    private static Action<NotificationMsg> ReactionOf(MethodInfo method)
    {
        if (method.GetParameters().Length > 0) return method.CreateDelegate<Action<NotificationMsg>>();
        var react = method.CreateDelegate<Action>();
        return _ => react();
    }

    private static void Ask(string path) => NetMsg.Get(path).Send();

    private static void Ask(string path, string key, int value) => NetMsg.Get(path).Param(key, value).Send();

    private static void Tell(string title, string message, Action? whenRead) => UIMgr.Instance.WhenAnswered(() => ConfirmationPopupPanel.Build()
        .Title(title).Message(message).UseBigConfirm(true).ConfirmText(LanguageManager.Get("ContinueBtn")).OnConfirm(whenRead).Show());
}
