/// <summary>
/// Kinds of mission; Standard is zero, so an unset field reads as Standard.
/// </summary>
public enum MissionType
{
    Standard,
    Cadet,
    Expedition,
    Continuum,
}
