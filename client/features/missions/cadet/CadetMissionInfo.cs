/*
 * Carries the texts and pictures of one cadet challenge. Schedule finds it by its id, and
 * CadetChallengePanel uses image for the running or next challenge and imageSmall for the cards of
 * the week.
 */
namespace Cadet;

/// <summary>The announcement of a cadet challenge.</summary>
public sealed class CadetMissionInfo : ISerializable
{
    public int id;
    public string? title;
    public string? speaker;
    public string? description;
    public ImageRef? portrait;
    public string? requirement;
    public ImageRef? image;
    public ImageRef? imageSmall;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("title", ref title);
        s.Serialize("speaker", ref speaker);
        s.Serialize("description", ref description);
        s.Serialize("portrait", ref portrait);
        s.Serialize("requirement", ref requirement);
        s.Serialize("image", ref image);
        s.Serialize("image_small", ref imageSmall);
    }
}
