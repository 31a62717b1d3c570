/// <summary>Those who sit at the long table: whoever has spoken last, each on a seat of their own until somebody needs it.</summary>
public sealed class ChatGuests : Component
{
    private readonly List<WebSprite> seats = [];

    // Each seat and the moment at which its guest last spoke.
    private readonly Dictionary<int, int> _spoken = [];
    private int _moment;

    public void Clear()
    {
        _spoken.Clear();
        foreach (var seat in seats) seat.ImageRef = null;
    }

    public void Welcome(IReadOnlyList<ChatLine> lines)
    {
        foreach (var picture in lines.Where(line => !line.IsOwn).Select(line => line.Member.crewAvatar?.fullBody).OfType<ImageRef>()) Seat(picture);
    }

    private void Seat(ImageRef picture)
    {
        var at = seats.FindIndex(seat => ImageRef.Equivalent(seat.ImageRef, picture));
        if (at < 0) at = seats.FindIndex(seat => seat.ImageRef is null);
        if (at < 0) at = _spoken.MinBy(spoken => spoken.Value).Key;
        _spoken[at] = ++_moment;
        seats[at].ImageRef = picture;
    }
}
