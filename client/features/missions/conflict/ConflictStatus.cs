namespace Conflict;

public enum ConflictStatus
{
    Unstarted,
    Started,
    // The server has given its verdict, and the run waits to be completed.
    Succeeded,
    Failed,
    Completed,
}
