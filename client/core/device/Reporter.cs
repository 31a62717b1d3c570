namespace Core.Reporting;

/// <summary>The reporter in use.</summary>
public static class Reporter
{
    public static IReporter Current { get; set; } = new ReportFile();
}
