namespace ShipBattle;

/// <summary>What began a battle: it says what giving up costs, and shows what the end has brought. A new kind of battle has a context of its own.</summary>
public interface BattleContext : QuestContext
{
    /// <summary>The key of the question before the player gives up.</summary>
    string ResignMessage { get; }

    /// <summary>The server has taken the report, and the battle's screen has closed.</summary>
    void ShowEnd(BattleOutcome outcome);

    /// <summary>The server hasn't waited for the report.</summary>
    void ShowRefusal(NetMsg.Response reply) => ErrorPanel.DoStandardErrorUnlockUI(reply);
}
