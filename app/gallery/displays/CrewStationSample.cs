/*
 * Shows up to two crew members who stand in a battle station, each on a card that carries the
 * bonus for command skill.
 */
namespace App;

internal sealed class CrewStationSample : Sample
{
    protected override void Show()
    {
        foreach (var member in Character.Get.crew.Where(c => c.PassiveStatus == CrewPassiveStatus.InBattleStation).Take(2))
        {
            var card = Add<CrewCard>("CrewStationCard");
            card.crew = member;
            // Add has noted CrewCard alone, so the part that the card brings along is noted by
            // hand.
            Classes.Add(nameof(CrewCardBattleStations));
            var station = card.Get<CrewCardBattleStations>()!;
            station.SetBonus(Skill.command_skill);
            station.ShowBonus(member.HasSkill(Skill.command_skill));
        }
    }
}
