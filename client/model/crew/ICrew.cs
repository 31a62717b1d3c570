namespace Game;

/// <summary>A crew member as screens show it, wherever it comes from.</summary>
public interface ICrew : IDisplayableCrew, ITraitOwner, ISkillValueOwner, ICrewInstance, IShipActionOwner;
