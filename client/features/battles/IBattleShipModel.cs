using KelmSpace;

namespace ShipBattle;

/// <summary>A fighting ship as it is seen in space. A ship without a model never fires.</summary>
public interface IBattleShipModel
{
    void FireWeapon(IBattleShipModel? target, WeaponHit hit) { }
    void FireSuperWeapons(IBattleShipModel? target, WeaponHit hit) { }
    void ScheduleChargeFx(float timeToNextAttack, float duration) { }
    void CancelChargeFx() { }
    void SetStatusFX(UnitStatus status) { }
    void SetBoarded(bool boarded) { }
    void RepairHullFor(float seconds) { }
    void RepairShieldsFor(float seconds) { }
    void Death(bool isPlayer, float force) { }
}

/// <summary>Fights unseen. Its hits land at their deadline.</summary>
public sealed class UnseenShipModel : IBattleShipModel;
