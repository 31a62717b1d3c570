/*
 * Keeps two ships hovering behind the board and moves the player's along as the run advances.
 * BuildShips has to run before ShowShip and OnFrame, which use the models it creates. PlaceShips
 * sets _shipX from the nodes, at once or through a glide, and OnFrame reads it each frame.
 */
using KelmSpace;
using Space;

namespace Conflict;

/// <remarks>The player's ship goes along behind the board, towards whoever waits at its end.</remarks>
public sealed partial class ConflictBoard
{
    private const double GlideTime = 0.8;
    private const float Distance = 6;

    private Tween? _glide;
    private float _shipX;

    private ShipModel Ours { get; set; } = null!;
    private ShipModel Theirs { get; set; } = null!;
    private float TheirX => Place(_columns - 1, 1).X + 2.8f;

    /// <summary>The model of the player's ship.</summary>
    public void ShowShip(string? model) => Ours.Class = ShipModel.ClassOf(model, ShipClass.Cruiser);

    protected override void OnFrame()
    {
        // Wrapped each hour before the cast, as a float loses precision when the clock grows
        // large.
        var time = (float)(Clock.Time % 3600);
        Hover(Ours, new(_shipX, 2.2f, 8.2f), time);
        Hover(Theirs, new(TheirX, 1.6f, 9.5f), time + 40);
    }

    private static void Hover(ShipModel ship, Vector3 at, float time)
    {
        // The bobbing moves the parent and the rocking turns the ship itself, so the heading in
        // the parent's rotation stays untouched.
        ship.Object.Parent!.Transform.LocalPosition = at + new Vector3(0, MathF.Sin(time * 0.5f) * 0.1f, 0);
        ship.Transform.LocalAngles = new(MathF.Sin(time * 0.37f) * 1.5f, 0, MathF.Sin(time * 0.29f) * 2.5f);
    }

    private void BuildShips()
    {
        Ours = AddShip(new(1, 0.02f, -0.12f), 0.78f);
        Theirs = AddShip(new(-1, -0.12f, -0.5f), 1.1f);
        Theirs.Class = ShipClass.Warship;
        Theirs.Fire = new(1, 0.42f, 0.2f, 0.6f);
    }

    private ShipModel AddShip(Vector3 ahead, float scale)
    {
        var hold = new SceneObject("hold", World).Transform;
        (hold.LocalRotation, hold.LocalScale) = (Angles.Look(ahead), Vector3.One * scale);
        return new SceneObject("ship", hold.Object).Add<ShipModel>();
    }

    /// <summary>It is where the last challenge was played, or before the first one, and keeps its distance from the other.</summary>
    private void PlaceShips(IReadOnlyList<BoardNode> nodes)
    {
        // The furthest column with a result, or -1 when nothing has been played.
        var played = nodes.Where(node => node.IsDone).Select(node => node.X).DefaultIfEmpty(-1).Max();
        // Before the first challenge the ship aims 0.8 past column 0; with column 2 played, 1.4
        // past column 2. The minimum keeps it at least 6 short of the other ship.
        var goal = Math.Min(Place(Math.Max(0, played), 1).X + (played < 0 ? 0.8f : 1.4f), TheirX - Distance);
        _glide?.Kill();
        // With nothing played the ship is set in place at once, so a new board doesn't begin with
        // a glide from an old position.
        if (played < 0) _shipX = goal;
        else _glide = Tween.To(this, static board => board._shipX, static (board, x) => board._shipX = x, goal, GlideTime).Ease(Ease.InOutSine);
    }
}
