namespace Kelm.Scripts.UI.Panels;

/// <summary>A screen that is about an event, and goes when the event's points are being counted.</summary>
public interface IVoyageEventPanel
{
    bool IsRelatedToEventInstanceId(int eventInstanceId);
}
