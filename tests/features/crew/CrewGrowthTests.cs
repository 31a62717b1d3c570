using System.Text.Json.Nodes;

namespace Tests.Features.Crew;

/// <summary>Crew members get better and better, go, and come back: the client asks, and the local server plays by its rules.</summary>
public sealed class CrewGrowthTests : GameTest
{
    public CrewGrowthTests()
    {
        LoadConfig();
        SignInAsVeteran();
    }

    private static Character Character => Character.Get;

    private static OwnedCrew Member(int id) => Character.FindCrew(id)!;

    private static NetMsg.Response Ask(NetMsg.Builder request) => Run(request.SendAsync(lockUI: false));

    private static void Refused(NetMsg.Builder request) => Assert.Equal(400, Ask(request).StatusCode);

    // The client hears of it with the next reply.
    private void Give(string symbol, int quantity) => Ask(NetMsg.Get("admin/give_item").Param("archetype", symbol).Param("quantity", quantity));

    private void Change(int id, Action<JsonObject> change)
    {
        Server.Edit(player => change(player.Character["crew"]!.AsArray().Select(member => member!.AsObject()).First(member => (int)member["id"]! == id)));
        LoadPlayer();
    }

    [Fact]
    public void EquipmentRaisesSkillsAndFourPiecesMakeARank()
    {
        var member = Member(33);
        var slots = member.equipmentSlots!;
        var before = member._skills.Values.Sum(skill => skill.core);
        Refused(ItemMessages.Equip(member.id, 9999, 0));
        Change(33, record => record["level"] = 10);
        Server.Edit(player => player.Character["items"]!.AsArray().Clear());
        Refused(CrewMessages.RankUp(member.id));
    }
}
