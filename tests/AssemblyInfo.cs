using System.Globalization;
using System.Runtime.CompilerServices;
using Xunit.Sdk;
using Xunit.v3;

// The engine's loop and the game's services are process-wide, so tests take turns.
[assembly: CollectionBehavior(CollectionBehavior.CollectionPerAssembly)]
[assembly: Parallelization(Mode = ParallelMode.None)]

// What a test prints is only shown when it fails.
[assembly: CaptureConsole]

namespace Tests;

internal static class AssemblyInfo
{
    /// <summary>Hardly any test draws, so no picture is read before one does.</summary>
    [ModuleInitializer]
    internal static void ReadPicturesLate() => Picture.IsReadLate = true;

    /// <summary>The game counts its moments from their first use, which must lie in no test's future, whenever the tests run.</summary>
    [ModuleInitializer]
    internal static void CountMomentsFromLongAgo()
    {
        Clock.Provider = new Server.ManualTime(new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero));
        RuntimeHelpers.RunClassConstructor(typeof(Timestamp).TypeHandle);
        Clock.Provider = TimeProvider.System;
    }

    /// <summary>However busy the machine is, what is read beside the game takes as many frames as it does on an idle one.</summary>
    [ModuleInitializer]
    internal static void WaitForSideWork() => SideWork.Patience = TimeSpan.FromSeconds(10);

    /// <summary>
    /// On every machine the tests run for a player whose numbers have a comma, so that none of these slips into a message or a file.
    /// </summary>
    [ModuleInitializer]
    internal static void SpeakWithCommas() =>
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.GetCultureInfo("de-DE");
}
