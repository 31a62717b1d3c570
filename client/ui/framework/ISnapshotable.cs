namespace Kelm.Scripts.UI.Panels;

/// <summary>What a panel was showing, to be shown again later.</summary>
public interface ISnapshot;

public interface ISnapshotable
{
    ISnapshot CreateSnapshot();
    void RestoreSnapshot(ISnapshot snapshot);
}
