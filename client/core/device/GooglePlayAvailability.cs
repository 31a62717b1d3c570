/// <summary>Whether the phone's game services are there.</summary>
public static class GooglePlayAvailability
{
    public static bool IsAvailable => false;
}
