// The engine's loop and the game's services are process-wide, so tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
