namespace Game.Archetype;

public sealed partial class ArchetypeCache
{
    /// <summary>Waits for the requests that are under way, and for none that come later.</summary>
    private sealed class FetchWaiter : IWait
    {
        private readonly Action? _onComplete;
        private int _left;

        public FetchWaiter(List<IFetchOperation> fetches, Action? onComplete = null)
        {
            (_left, _onComplete) = (fetches.Count, onComplete);
            foreach (var fetch in fetches) fetch.OnComplete.Add(OnOperationComplete);
        }

        public bool IsDone => _left == 0;

        private void OnOperationComplete(IFetchOperation fetch)
        {
            if (--_left == 0) _onComplete?.Invoke();
        }
    }
}
