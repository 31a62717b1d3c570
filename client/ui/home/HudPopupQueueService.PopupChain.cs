using System.Collections;
using Core.Coroutines;
using Core.Service;

namespace Game.Hud;

public sealed partial class HudPopupQueueService
{
    /// <summary>One run of the queue: each popup opens when the one before has been closed.</summary>
    private sealed class PopupChain(HudPopupQueueService service, IReadOnlyList<IHudPopupProvider> providers, Action? continuation,
        bool hudMustBeHighestPanelShown, bool delayInitialization)
    {
        private readonly int _limit = Limits.maxSequentialPopups;
        private bool _hudMustBeHighestPanelShown = hudMustBeHighestPanelShown;
        private int _providerIndex;
        private int _popupCount;
        private bool _aborted;

        private bool CanOpen => !_aborted && _popupCount < _limit
            && Account.Instance.npe_complete
            && UIMgr.Instance is { IsAnyUILocked: false, IsAsking: false }
            && KelmSpace.SpaceShip.instance is not { inTransit: true }
            && (UIMgr.Instance.FindPanel<HUD>() is { } home
                ? home is { HasPendingQuest: false, inTransit: false } && (!_hudMustBeHighestPanelShown || UIMgr.Instance.IsPanelHighestShown(home))
                : !_hudMustBeHighestPanelShown);

        public void Abort() => _aborted = true;

        public void RecurThroughChain()
        {
            if (!TryNext()) End();
        }

        private bool TryNext()
        {
            if (!CanOpen) return false;
            // Who has shown one is asked again: there may be more.
            for (; _providerIndex < providers.Count; _providerIndex++)
            {
                if (!providers[_providerIndex].HasPopupToShow || providers[_providerIndex].TryToOpenPopup() is not { } popup) continue;
                popup.Then(panel =>
                {
                    Novelty.BeginUnasked(panel.Object);
                    panel.AddExitAction(() => ServiceManager.Resolve<CoroutineService>().StartRoutine(GoOn()));
                });
                // One that cannot be loaded must not keep the queue waiting for its end.
                popup.Catch(_ => End());
                return true;
            }
            return false;
        }

        private IEnumerator GoOn()
        {
            // The next one may be the same panel, which has to be gone first.
            yield return null;
            _popupCount++;
            _hudMustBeHighestPanelShown = false;
            RecurThroughChain();
        }

        private void End()
        {
            if (service._currentChain == this) service._currentChain = null;
            if (!delayInitialization && service._currentChain is null) service.Listen(true);
            continuation?.Invoke();
        }
    }
}
