/*
 * Fills the list with what must be waited for: missions and faction shops, asked for side by side.
 * The constructor starts a delayed waiting row and the request for shops, then CompleteAsync
 * awaits the missions and after them the shops, and Finish removes the waiting row. Cancel doesn't
 * stop the requests themselves, so _cancelled is checked after each await before the list is
 * touched.
 */
using System.Collections;
using Core.Coroutines;
using Game.Archetype;

namespace Game.CrewQuarters;

public sealed partial class ItemGetListDisplay
{
    /// <summary>Asks for the missions that give an item and the factions that sell it, and fills the list with them unless it shows another by then.</summary>
    private sealed class AsyncSourceEnrichmentTask
    {
        private const string RoutineName = "item_get_list_spinner";
        private const double TimeBeforeWaiting = 0.4;

        private readonly ItemGetListDisplay _listDisplay;
        private readonly Routine? _waiting;
        private readonly Task<List<FactionShopItemSource>>? _factionShopSourcesTask;
        private bool _cancelled;

        public AsyncSourceEnrichmentTask(ItemGetListDisplay listDisplay, ItemArchetype archetype)
        {
            _listDisplay = listDisplay;
            if (archetype is not IGettableItemArchetype gettable) return;
            // Must precede CompleteAsync, which can run through to Finish at once if the answers
            // are already there.
            IsRunning = true;
            _waiting = listDisplay.StartRoutine(ShowWaiting(), RoutineName);
            _factionShopSourcesTask = FactionShopService.Get.Sources(archetype);
            CompleteAsync(gettable).Forget();
        }

        public bool IsRunning { get; private set; }

        public void Cancel()
        {
            (_cancelled, IsRunning) = (true, false);
            _waiting?.Stop();
        }

        private IEnumerator ShowWaiting()
        {
            // Answers that arrive within 0.4 seconds show no waiting row, because Finish stops the
            // routine first.
            yield return Yielders.Seconds((float)TimeBeforeWaiting);
            if (_cancelled) yield break;
            var row = _listDisplay.AddRow();
            row.ToggleLoading(true);
            _listDisplay._loadingSpinnerItem = row;
        }

        /// <summary>What has come first stands first.</summary>
        private async Task CompleteAsync(IGettableItemArchetype archetype)
        {
            var records = await archetype.EnrichSourcesAsync();
            if (_cancelled) return;
            try
            {
                // Checked once the missions are in: shops that are ready go first, otherwise the
                // missions are shown without waiting for them.
                var shopsFirst = _factionShopSourcesTask!.IsCompletedSuccessfully;
                if (!shopsFirst) AddMissions();
                var shops = await _factionShopSourcesTask;
                if (_cancelled) return;
                foreach (var shop in shops) _listDisplay.AddShop(shop);
                if (shopsFirst) AddMissions();
            }
            finally
            {
                // Runs even if the shops' request fails. After a cancel the list may already show
                // another item, so it is left alone.
                if (!_cancelled) Finish();
            }

            void AddMissions()
            {
                foreach (var record in records) _listDisplay.AddSource(record);
            }
        }

        private void Finish()
        {
            _waiting?.Stop();
            _listDisplay._loadingSpinnerItem?.Object.Destroy();
            (_listDisplay._loadingSpinnerItem, IsRunning) = (null, false);
            _listDisplay.ShowWhetherEmpty();
        }
    }
}
