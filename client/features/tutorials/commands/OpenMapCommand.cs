/// <summary>Opens the star map over a dispute or mission, or over a point.</summary>
[TutorialCommandType("open_map")]
public sealed class OpenMapCommand : TutorialCommand
{
    private Vector2 target;
    private string? symbol;

    public override void Serialize(IStreamSerializer s)
    {
        s.Serialize("target", ref target);
        s.Serialize("symbol", ref symbol);
    }

    public override void Execute(Action onComplete)
    {
        // The symbol is sought among the disputes, then among the missions. If neither yields a
        // marker, the target from the data serves instead.
        var point = string.IsNullOrEmpty(symbol) ? target
            : Character.Get.disputes.Find(dispute => dispute.symbol == symbol)?.marker ?? Character.Get.GetMissionBySymbol(symbol)?.marker ?? target;
        // (0, 0) counts as no place: the map stays closed, and the command completes anyway.
        if (point != Vector2.Zero) SectorMapPanel.Open().ToPoint(point).Show();
        onComplete();
    }
}
