/*
 * Carries the id, texts and portrait of a continuum mission. Serialize fills the fields and the
 * properties only read them, so texts and portrait can be null and readers must allow for that.
 */
namespace Continuum;

public sealed class MissionInfo : ISerializable
{
    private int _id;
    private string? _title;
    private string? _description;
    private ImageRef? _portrait;

    public int ID => _id;
    public string? Title => _title;
    public string? Description => _description;
    public ImageRef? Portrait => _portrait;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref _id);
        s.Serialize("title", ref _title);
        s.Serialize("description", ref _description);
        s.Serialize("portrait", ref _portrait);
    }
}
