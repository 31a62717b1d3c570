public sealed partial class SectorMapPanel
{
    /// <summary>Opens the map, or moves the open one: <c>SectorMapPanel.Open().ToPoint(mission.marker).Show()</c>.</summary>
    public static Builder Open() => new();

    /// <summary>Shows the map, if there is one, and has the camera glide to a point.</summary>
    public sealed class Builder
    {
        private Vector2 _fromPoint, _toPoint;
        private float _initialZoom = 0.5f, _toZoom = RailsZoom;
        private double _time = 1, _delay = 0.5;
        private Action? _callback;

        /// <summary>Where the camera begins when the map was closed.</summary>
        public Builder FromPoint(Vector2 point) => With(() => _fromPoint = point);

        public Builder FromCenter() => With(() => _fromPoint = instance?.Center ?? default);

        public Builder ToPoint(Vector2 point) => With(() => _toPoint = point);

        /// <summary>How long the way takes; 0 for as long as it is far.</summary>
        public Builder Time(double seconds) => With(() => _time = seconds);

        public Builder Delay(double seconds) => With(() => _delay = seconds);

        /// <summary>How far away the camera begins, from 0 to 1, when the map was closed.</summary>
        public Builder InitialZoom(float percentZoomedOut) => With(() => _initialZoom = percentZoomedOut);

        /// <inheritdoc cref="InitialZoom"/>
        public Builder ToZoom(float percentZoomedOut) =>
            With(() => _toZoom = instance?.cameraInputController.PercentZoomedOutToZoomValue(percentZoomedOut) ?? _toZoom);

        public Builder OnComplete(Action? callback) => With(() => _callback = callback);

        /// <summary>For what opens there: it doesn't when the player has left the map meanwhile.</summary>
        public Builder OnArrival(Action open) => OnComplete(() =>
        {
            if (instance is { open: true }) open();
        });

        public void Show() => instance?.OpenWithZoom(_toPoint, _fromPoint, _initialZoom, _toZoom, _time, _delay, _callback);

        private Builder With(Action change)
        {
            change();
            return this;
        }
    }
}
