/// <remarks>The way to any screen, without playing to it.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("OPEN", "Opens desired panel", "OPEN [<panelName> | CONFIRMATION <message>]")]
    public static string OpenPanel(IReadOnlyList<string> arguments)
    {
        // A single argument is taken as a panel name, whatever the word, so "OPEN confirmation"
        // looks for a panel of that name. The popup further down is reached only with at least one
        // word of message, as in "OPEN confirmation Hello".
        if (arguments is [var name])
        {
            if (KelmSpace.NavigationIndex.GetPanelTypeNamed(name) is not { } panel) return ConsoleController.Refuse("Cannot find panel named: " + name);
            // With what it is about: many can show nothing without it.
            UIMgr.Instance.EnsurePanel(panel, static found => found.OpenSample()).Catch(e => ConsoleLog.Print($"{panel.Name} has nothing to show: {e.Message}"));
            // Opening goes on by itself, so this reply says only that the panel type was found. If
            // the panel then fails to open with its sample, the Catch above prints the reason to
            // the console later.
            return "Success";
        }
        if (arguments.Count == 0 || arguments[0].ToLowerInvariant() != "confirmation") return Help(["OPEN"]);
        // The words after the first are joined again with single spaces, and a typed backslash
        // followed by n becomes a real line break, so a message of several lines fits into one
        // command.
        ConfirmationPopupPanel.Build().Title("DEBUG MESSAGE").Message(string.Join(' ', arguments.Skip(1)).Replace("\\n", "\n")).ConfirmText("OK").CancelText("CANCEL").UseBigConfirm(false).Show();
        return "Success";
    }

    [HostCommand("SCREENS", "Has the next starts load all screens before the game begins, or each when it is needed", "SCREENS [all|lazy]")]
    public static string LoadScreens(IReadOnlyList<string> arguments)
    {
        // Exactly one argument is accepted, in lower case. The pattern both checks the word and
        // binds it to way, so the comparison below has to tell apart just these two values.
        if (arguments is not [("all" or "lazy") and var way]) return Help(["SCREENS"]);
        KelmSpace.NavigationLoader.lazy = way == "lazy";
        return "From the next start on";
    }

    [HostCommand("SCROLL", "Sets scrollspeed of all h (horizontal) and/or v (vetical) scroll rects", "SCROLL [ h | v | '' ] <speed>")]
    public static string SetScrollSpeed(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0)
            return "'scroll h <speed>' sets all horizontal scroll speeds to <speed>\n'scroll v <speed>' sets all vertical scroll speeds to <speed>\n'scroll <speed>' sets all scroll speeds to <speed>";
        // With two arguments the first is the direction and the second the speed; with any other
        // count the first is read as the speed and the direction stays empty. "SCROLL h 20" gives
        // ("h", 20), and "SCROLL 20" gives ("", 20).
        var (way, speed) = arguments.Count == 2 ? (arguments[0], arguments.RequireFloat(1)) : ("", arguments.RequireFloat(0));
        // Inactive views are included, so panels that are hidden now get the speed too. A view
        // that scrolls both ways matches h as well as v. A direction other than these two falls to
        // the last case and changes every view found.
        foreach (var view in SceneTree.FindAll<ScrollView>(includeInactive: true))
            if (way switch { "h" => view.Horizontal, "v" => view.Vertical, _ => true }) view.Sensitivity = speed;
        // The invariant format writes 2.5 with a point on any machine, whatever its language
        // settings.
        return FormattableString.Invariant($"{way switch { "h" => "horizontal ", "v" => "vertical ", _ => "" }}scroll speed set to {speed}");
    }

    [HostCommand("BTNHELPER", "Button Helper for identify what button was pressed", "BTNHELPER")]
    public static string HelpWithButtons(IReadOnlyList<string> arguments)
    {
        Log.Info("Registering button callbacks...");
        // Callbacks go to the buttons found at this moment. Buttons created afterwards print
        // nothing until the command is run again.
        foreach (var button in SceneTree.FindAll<Button>())
        {
            // The text is put together here and not inside the callback, so a press prints the
            // name and path the button had at registration, even if it has been renamed or moved
            // since.
            var info = $"{button.Name} on {button.Object.Path}";
            button.OnClick.Add(() => ButtonHelperOnClick(info));
        }
        return "";
    }

    /// <summary>Says which button was pressed.</summary>
    public static void ButtonHelperOnClick(string info) => ConsoleLog.Print(info);

    [HostCommand("CREWPOP", "Open the Crew Info Popup to the passed crew", "CREWPOP")]
    public static string OpenCrewPopup(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["CREWPOP"]);
        // The popup is started and not awaited, so the reply appears before the popup is known to
        // have opened.
        ItemInfoPopup.ShowCrew(arguments[0], enableRoutes: true).Forget();
        return "Launching ItemInfoPopup with crew " + arguments[0];
    }

    [HostCommand("FLEETV2", "Open V2 Fleet UI", "FLEETV2")]
    public static string OpenFleet(IReadOnlyList<string> arguments)
    {
        UIMgr.Instance.GotoPanel<FleetHubPanel>();
        return "Done";
    }

    [HostCommand("DISPUTE-PANEL", "Brings up the dispute panel to a quest.", "DISPUTE-PANEL <episode id> <quest index> <mastery index>")]
    public static string OpenDisputePanel(IReadOnlyList<string> arguments)
    {
        // Episode and quest index are required. The mastery index may be left out and then counts
        // as 0.
        if (arguments.Count < 2) return Help(["DISPUTE-PANEL"]);
        var dispute = Character.Get.FindDisputeByEpisode(arguments.RequireInt(0)) ?? throw new InvalidOperationException("There is no dispute of this episode");
        var (index, mastery) = (arguments.RequireInt(1), arguments.Count > 2 ? arguments.RequireInt(2) : 0);
        // The local function runs up to its first await and the command then replies, so the reply
        // comes before the quest index has been checked against the fetched quests.
        OpenAsync().Forget();
        return "Launching dispute dialog";

        async Task OpenAsync()
        {
            var (first, resolution) = await dispute.FetchMissionsAsync();
            // Those of the last chapter follow.
            List<Timeline.ReplayableQuest> quests = [.. first?.quests ?? [], .. resolution?.quests ?? []];
            // The index counts through both parts as one list. With 3 quests in the first part and
            // 2 in the resolution, index 3 is the first quest of the resolution. A negative index,
            // or one past the end such as 5, finds nothing, and no dialog opens.
            if (quests.ElementAtOrDefault(index) is { } quest) dispute.OpenUI(quest.id, (Quest.MasteryLevel)mastery);
        }
    }
}
