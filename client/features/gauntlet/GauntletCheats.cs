/*
 * Turns the words of the GAUNTLET console command into admin requests to the server.
 * RegisterCommands hands Execute to the command database, and Execute marks the gauntlet record
 * out of date, lets FindRequest pick a request and sends it with Ask. Words that fit nothing get
 * the help text. Only "skip" brings its own reply handler, which updates the record at once;
 * otherwise the next update fetches it.
 */
using System.Globalization;
using Utility.Cheats;

namespace Game.Gauntlet;

/// <summary>Leads the gauntlet from one state to the next.</summary>
public sealed class GauntletCheats : CheatRegistrar
{
    private const string Name = "GAUNTLET";

    public override void RegisterCommands() => CommandDatabase.Register([Name], "Fill daily gauntlet, replace daily gauntlet.",
        "GAUNTLET [FILLDAILY <days>] [REPLACEDAILY [<symbol>]] [DESTROYDAILY <yyyy-mm-dd>]", Execute);

    /// <remarks>The words are written small, whatever the usage shows.</remarks>
    internal string Execute(IReadOnlyList<string> arguments)
    {
        global::Gauntlet.dirty = true;
        if (arguments is ["skip", var seconds, ..]) Ask(AdminMessages.GauntletSkipCrewTimer(seconds), GauntletCrewSkipSuccess);
        else if (FindRequest(arguments) is { } request) Ask(request);
        else return Help([Name]);
        return "Request sent";
    }

    /// <summary>
    /// The order matters for "replacedaily": exactly one more word is taken as the symbol, any
    /// other number of words sends null. A day count or date that doesn't parse falls through to
    /// null, and so to the help.
    /// </summary>
    private static NetMsg.Builder? FindRequest(IReadOnlyList<string> arguments) => arguments switch
    {
        ["seed", ..] => AdminMessages.SeedGauntlet(),
        ["filldaily", var days] when int.TryParse(days, NumberStyles.Integer, CultureInfo.InvariantCulture, out var count) => AdminMessages.FillDailyGauntlet(count),
        ["replacedaily", var symbol] => AdminMessages.ReplaceDailyGauntlet(symbol),
        ["replacedaily", ..] => AdminMessages.ReplaceDailyGauntlet(null),
        ["destroydaily", var date] when DateTime.TryParseExact(date, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out _) => AdminMessages.DestroyDailyGauntlet(date),
        ["expireplayers", ..] => AdminMessages.ExpirePlayersGauntlet(),
        ["endplayers", ..] => AdminMessages.EndPlayersGauntlet(),
        ["exit", ..] => AdminMessages.ExitGauntlet(),
        _ => null,
    };

    /// <summary>The crew may have rested meanwhile.</summary>
    private void GauntletCrewSkipSuccess(NetMsg.Response reply)
    {
        StandardSuccess(reply);
        // Set again because an update that loaded between request and reply would have cleared it.
        global::Gauntlet.dirty = true;
        Character.Get.ActiveGauntlet?.timerReset(() => { }, lockUI: false);
    }
}
