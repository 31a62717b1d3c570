/*
 * Runs the benchmarks one after another, prints a line for each figure, and ends with exit code 0
 * only if all limits were kept and nothing failed to run. It first times a sort as the yardstick;
 * Report divides each time by it, so that limits are shares of the sort and not milliseconds.
 * Count compares sizes and numbers with fixed limits. Both, like Fail, can only turn the shared
 * flag within to false. The first argument is the program that the later measurements start, so it
 * has to be given.
 */
using System.Globalization;

// Every figure is the median of five runs, in milliseconds and as a share of the yardstick taken in the same run.
const int Runs = 5;
// Has to come before everything else: the generated JSON writes a decimal number and PlaceFrame
// parses some, both with the current culture. A decimal comma would break them.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var within = true;

var random = new Random(1);
var numbers = Enumerable.Range(0, 1_000_000).Select(_ => random.Next()).ToArray();
var yardstick = Median(() =>
{
    // Array.Sort works in place, so each run sorts a fresh copy. Otherwise all runs after the
    // first would get sorted numbers. The copying stays outside the timer.
    var copy = (int[])numbers.Clone();
    return Timing.Milliseconds(() => Array.Sort(copy));
});
Console.WriteLine($"{"Yardstick: sorting 1,000,000 numbers",-52}{yardstick,9:0.00} ms");

// ToArray matters here and below: the results are read several times, and a lazy query would
// measure anew for each reading.
var frames = Enumerable.Range(0, Runs).Select(_ => InterfaceFrame.Measure()).ToArray();
Report("Interface frame, 2,000 elements, 5 % changing", frames.Select(f => f.Changing).Median(), 0.03);
Report("Interface frame, nothing changing", frames.Select(f => f.Still).Median(), null);
// For allocations the worst run counts, not the median, so a single run with one byte is enough to
// exceed the limit of 0.
Count("  bytes that such a frame allocates", frames.Max(f => f.StillBytes), 0);
var homes = Enumerable.Range(0, Runs).Select(_ => HomeFrame.Measure()).ToArray();
Report("Home screen with all its buttons, balances counting", homes.Select(h => h.Milliseconds).Median(), 0.01);
var maps = Enumerable.Range(0, Runs).Select(_ => MapFrame.Measure()).ToArray();
Report("Star map of 200 systems, the camera moving", maps.Select(m => m.Milliseconds).Median(), 0.04);
Report("10,000 waiting routines and 10,000 tweens", Median(() => MotionFrame.Measure().Milliseconds), 0.01);
Report("Panel of 300 elements, made again", Median(PanelMaking.Measure), 0.05);

var lists = Enumerable.Range(0, Runs).Select(_ => (Short: ListScrolling.Measure(20), Long: ListScrolling.Measure(10_000))).ToArray();
var shortList = lists.Select(l => l.Short.Milliseconds).Median();
Report("Scrolling a list of 20 rows", shortList, null);
// The limit is one and a half times the short list's time, divided by the yardstick because Report
// compares shares. With 0.2 ms for the short list and a yardstick of 50 ms it is 0.3 / 50 = 0.006.
// The grids and the shop's tabs do the same.
Report("Scrolling a list of 10,000 rows", lists.Select(l => l.Long.Milliseconds).Median(), shortList * 1.5 / yardstick);
Count("  bytes that a frame of it allocates", lists.Max(l => l.Long.Bytes), 0);

var grids = Enumerable.Range(0, Runs).Select(_ => (Short: TileScrolling.Measure(20), Long: TileScrolling.Measure(5_000))).ToArray();
var shortGrid = grids.Select(g => g.Short.Milliseconds).Median();
Report("Scrolling a grid of 20 item tiles", shortGrid, null);
Report("Scrolling a grid of 5,000 item tiles", grids.Select(g => g.Long.Milliseconds).Median(), shortGrid * 1.5 / yardstick);
Count("  bytes that a frame of it allocates", grids.Max(g => g.Long.Bytes), 200);

var json = Enumerable.Range(0, Runs).Select(_ => JsonReading.Measure()).ToArray();
// The limit follows System.Text.Json in the same runs: our reader may take 1.2 times as long.
Report("Player reply of 5 MB into values", json.Select(j => j.Ours).Median(), json.Select(j => j.Yardstick).Median() * 1.2 / yardstick);

Report("Sorting 1,000 crew members by the slowest order", Median(CrewSorting.Measure), 0.07);

var battles = Enumerable.Range(0, Runs).Select(_ => BattleRun.Measure()).ToArray();
Report("Ship battle of three minutes between full crews", battles.Select(b => b.Milliseconds).Median(), 0.2);
Count("  bytes that its steps allocate", battles.Max(b => b.Bytes), 0);

var crewPickers = Enumerable.Range(0, Runs).Select(_ => PickerUse.MeasureCrew()).ToArray();
Report("Opening the picker of 1,000 crew members", crewPickers.Select(p => p.Open).Median(), 1);
Report("Its slowest filter or order", crewPickers.Select(p => p.Change).Median(), 0.1);
var itemPickers = Enumerable.Range(0, Runs).Select(_ => PickerUse.MeasureItems()).ToArray();
Report("Opening the picker of 5,000 items", itemPickers.Select(p => p.Open).Median(), 1);
Report("Filtering and sorting them", itemPickers.Select(p => p.Change).Median(), 0.1);

Report("Finding one of 500 things at the market", Median(MarketUse.Measure), 0.1);
Report("Choosing a keystone while 1,000 may answer", Median(SynthesisUse.Measure), 0.2);
Report("Opening the inventory with 5,000 items", Median(InventoryOpening.Measure), 1);
Report("Opening the collection of 200 ships", Median(ShipsOpening.Measure), 1);
Report("Opening a season of 150 tiers", Median(SeasonOpening.Measure), 1);
Report("Opening 300 achievements", Median(AchievementsOpening.Measure), 1);
Report("Sorting and showing a fleet of 50 captains", Median(RosterOpening.Measure), 0.2);
Report("News of an attack on the boss that is shown", Median(BossNews.Measure), 0.05);

var talks = Enumerable.Range(0, Runs).Select(_ => ConversationOpening.Measure()).ToArray();
Report("Opening a chat of 100 messages", talks.Select(t => t.Open).Median(), 0.5);
Report("One more message in it", talks.Select(t => t.Message).Median(), 0.05);
var logs = Enumerable.Range(0, Runs).Select(_ => VoyageReading.Measure()).ToArray();
Report("Opening a voyage's log of 2,000 lines", logs.Select(l => l.Opening).Median(), 1);
Report("A frame between two lines", logs.Select(l => l.Frame).Median(), 0.01);
var tabs = Enumerable.Range(0, Runs).Select(_ => (Short: ShopOpening.Measure(10), Long: ShopOpening.Measure(300))).ToArray();
Report("Opening a tab of the shop with 300 listings", tabs.Select(t => t.Long.Opening).Median(), 1);
var shortTab = tabs.Select(t => t.Short.Frame).Median();
Report("Scrolling a tab of 10", shortTab, null);
Report("Scrolling a tab of 300", tabs.Select(t => t.Long.Frame).Median(), shortTab * 1.5 / yardstick);

var merges = Enumerable.Range(0, Runs).Select(_ => PlayerMerging.Measure()).ToArray();
Report("Reply with 500 crew and 2,000 items over the player", merges.Select(m => m.Milliseconds).Median(), 0.3);
Count("  records that a hundred of them leave behind", merges.Max(m => m.Growth), 0);

var starts = Enumerable.Range(0, Runs).Select(_ => ProgramStart.Measure(args[0])).ToArray();
if (starts.All(s => s is not null)) Report("Program start to the gallery's first picture", starts.Select(s => s!.Value).Median(), 7);
else within = Fail("The gallery showed no picture");

var data = Directory.CreateTempSubdirectory("reach-benchmark-").FullName;
// The first start makes the player and fills the caches.
var plays = Enumerable.Range(0, Runs + 1).Select(_ => ProgramStart.MeasurePlay(args[0], data)).Skip(1).ToArray();
// The folder is shared by all the starts, so it may go only now; ToArray has made sure that they
// are over.
Directory.Delete(data, true);
if (plays.All(p => p is not null))
{
    Report("Program start to Play, with warm caches", plays.Select(p => p!.Value.Milliseconds).Median(), 20);
    foreach (var step in plays[^1]!.Value.Steps) Console.WriteLine($"  {step}");
    // The cast cuts off the fraction, so 500.9 megabytes still count as 500 and keep the limit.
    // The other megabyte figures are cut in the same way.
    Count("  megabytes of memory at the home screen", (long)plays.Max(p => p!.Value.Megabytes), 500);
}
else within = Fail("The game did not come to Play");

// Three runs for each size, not five. A single run without a result fails the whole figure, as it
// does for the places, panels and fights below.
foreach (var (size, limit) in ((string, double)[])[("1920x1080", 0.3), ("1280x720", 0.2)])
{
    var times = Enumerable.Range(0, 3).Select(_ => PlaceFrame.Measure(args[0], size)).ToArray();
    if (times.All(t => t is not null)) Report($"Home screen, a whole frame at {size}", times.Select(t => t!.Value).Median(), limit);
    else within = Fail("The home screen could not be measured");
}
foreach (var (place, what) in ((string, string)[])[("needles_eye", "a wormhole"), ("breathing_shore", "rising seas"), ("painted_moon", "a painted moon")])
{
    var times = Enumerable.Range(0, 3).Select(_ => PlaceFrame.MeasureAt(args[0], place)).ToArray();
    if (times.All(t => t is not null)) Report($"The same before {what}, at 1280x720", times.Select(t => t!.Value).Median(), 0.2);
    else within = Fail($"The home screen at {place} could not be measured");
}
foreach (var (panel, what, limit) in ((string, string, double)[])
[
    ("TheGameLauncherPanel", "The toy with the discs", 0.2),
    ("ContinuumContainersPanel", "The hall of the containers", 0.2),
    ("CrewCraftingRewardMoment", "Somebody answering a call", 0.3),
    ("ShipBattleBossPanel", "A fleet battle of 15 ships", 0.4),
])
{
    var times = Enumerable.Range(0, 3).Select(_ => PlaceFrame.MeasurePanel(args[0], panel)).ToArray();
    if (times.All(t => t is not null)) Report($"{what}, a whole frame at 1280x720", times.Select(t => t!.Value).Median(), limit);
    else within = Fail($"{panel} could not be measured");
}
var fights = Enumerable.Range(0, 3).Select(_ => PlaceFrame.MeasureBattle(args[0])).ToArray();
if (fights.All(f => f is not null)) Report("Busiest second of a battle, a whole frame at 1280x720", fights.Select(f => f!.Value).Median(), 0.4);
else within = Fail("The battle could not be measured");
// Measured once, so these two figures are not medians.
if (PlaceFrame.MeasureJourneys(args[0], 60) is { } journeys)
{
    Report("Loading a place whose content is there", journeys.Loading, 15);
    Count("  megabytes that 50 journeys leave behind", (long)journeys.Growth, 50);
}
else within = Fail("The journeys came to no end");
// How much the system has taken back by then is different each time.
var rounds = Enumerable.Range(0, Runs).Select(_ => PlaceFrame.MeasureRounds(args[0])).ToArray();
// Takes the median where other counts take the maximum, so one run with an unusual figure does not
// decide.
if (rounds.All(r => r is not null)) Count("  megabytes that a second look at all places leaves", (long)rounds.Select(r => r!.Value).Median(), 25);
else within = Fail("The places came to no end");
if (Evening.Measure(args[0]) is { } evening)
{
    Report("Slowest frame of an evening of play, at 1280x720", evening.SlowestFrame, 1.5);
    Console.WriteLine($"  {evening.Story}");
    Count("  megabytes of memory after it", (long)evening.Megabytes, 600);
    Count("  megabytes that going on through the screens adds", (long)evening.Growth, 20);
}
else within = Fail("The evening came to no end");

// The exit code lets a calling script see a missed limit without reading the output.
return within ? 0 : 1;

static double Median(Func<double> run) => Enumerable.Range(0, Runs).Select(_ => run()).Median();

// A null limit only prints the figure. Otherwise a share equal to the limit still passes: 3 ms
// with a yardstick of 60 ms is 0.05, which keeps a limit of 0.05 and exceeds 0.04. The comparison
// uses the unrounded share, so a line may show 0.040 against a limit of 0.040 and still be
// exceeded.
void Report(string what, double milliseconds, double? limit)
{
    var share = milliseconds / yardstick;
    var verdict = limit is null ? "" : $"   limit {limit:0.000}{(share <= limit ? "" : "  EXCEEDED")}";
    Console.WriteLine($"{what,-52}{milliseconds,9:0.00} ms{share,9:0.000}{verdict}");
    within &= limit is null || share <= limit;
}

// Compares the number itself, without the yardstick, because bytes and records do not depend on
// the speed of the machine.
void Count(string what, long number, long limit)
{
    Console.WriteLine($"{what,-52}{number,9}{"",12}   limit {limit}{(number <= limit ? "" : "  EXCEEDED")}");
    within &= number <= limit;
}

// Returns false so that the caller can print the reason and clear within in one assignment; the
// benchmarks that follow still run.
static bool Fail(string reason)
{
    Console.WriteLine(reason);
    return false;
}
