/*
 * Shows a portrait with whatever labels, stars and button the widget has, filled from one of
 * several sources. Setting the avatar or its spec runs Refresh, which takes each detail from the
 * avatar first and from the spec where that is missing. Display infos and battles go straight to
 * ShowPictures and leave the stored avatar and spec as they were. SetInspected and SetAvailable
 * both decide whether the button reacts, so the later call wins.
 */
using Fleet;
using Leaderboard;

/// <summary>The portrait that stands for a player, with the name and what else is known.</summary>
public sealed class CrewAvatarDisplay : Component
{
    private static readonly Color _unavailable = new(0.5f, 0.5f, 0.5f);

    private WebSprite portrait = null!;
    private WebSprite? _background;
    private Text? crewName;
    private Text? levelTxt;
    private RarityDisplay? rarityDisplay;
    private Button? button;

    private int _inspectPlayerId;

    public CrewAvatar? CrewAvatar
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>The portrait's definition, for all that the avatar does not say.</summary>
    public CrewAvatarSpec? CrewAvatarSpec
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public void Reset()
    {
        CrewAvatar = null;
        CrewAvatarSpec = null;
    }

    public void Available()
    {
        SetAvailable(true);
        // Puts back the material that Unavailable took away, chosen in the same order as in
        // Refresh.
        portrait.ShowMaterial(CrewAvatar?.material ?? CrewAvatarSpec?.Material);
    }

    public void Unavailable()
    {
        SetAvailable(false);
        portrait.ShowMaterial(null);
    }

    public void SetFromFleetMember(FleetMember member)
    {
        // Goes first, because Refresh writes the avatar's short name into the label that the
        // member's display name then replaces.
        CrewAvatar = member.crewAvatar;
        levelTxt?.Value = FormatUtil.FormatAmount(member.level);
        crewName?.SetPlain(member.displayName);
        SetInspected(member.playerId);
    }

    public void SetFromPlayerDisplayInfo(IPlayerDisplayInfo player)
    {
        ShowPictures(player.Avatar, player.Background, player.Material);
        levelTxt?.Value = FormatUtil.FormatAmount(player.Level);
        crewName?.SetPlain(player.DisplayName);
        // The own player becomes 0, which turns the button off.
        SetInspected(player.PlayerId == Account.Instance.id ? 0 : player.PlayerId);
    }

    public void SetFromPvpBattle(ShipBattle.Battle battle) => ShowPictures(battle.opponentIcon, battle.opponentBackground, battle.opponentMaterial);

    /// <summary>Has the button, where there is one, lead to the profile of a player; 0 for nobody.</summary>
    public void SetInspected(int playerId)
    {
        _inspectPlayerId = playerId;
        if (button is null) return;
        button.Interactable = playerId != 0;
        // Taken off before it is added, so that repeated calls still leave one Inspect per press.
        button.OnClick.Remove(Inspect);
        button.OnClick.Add(Inspect);
    }

    private void Inspect()
    {
        // What can't be seen isn't worth a word.
        if (_inspectPlayerId != 0) LoginMessages.PlayerInspectFlow.Execute(_inspectPlayerId, lockUi: true, _ => { }).Forget();
    }

    private void Refresh()
    {
        var archetype = CrewAvatarSpec?.Archetype;
        ShowPictures(CrewAvatar?.icon ?? archetype?.Icon, CrewAvatar?.background ?? CrewAvatarSpec?.Background, CrewAvatar?.material ?? CrewAvatarSpec?.Material);
        // With both gone, the pictures have just been emptied, while name and stars keep their
        // last content.
        if (CrewAvatar is null && CrewAvatarSpec is null) return;
        crewName?.Value = CrewAvatar?.shortName ?? archetype?.ShortName ?? "";
        // Given as both value and maximum, so a maximum of 4 shows four filled stars; unknown
        // counts as 1.
        var rarity = CrewAvatar?.maxRarity ?? archetype?.MaxRarity ?? 1;
        rarityDisplay?.SetRarity(rarity, rarity);
    }

    private void ShowPictures(ImageRef? icon, ImageRef? background, AssetBundleReference? material)
    {
        portrait.ImageRef = icon;
        portrait.ShowMaterial(material);
        _background?.Object.SetActive(background is not null);
        _background?.ImageRef = background;
    }

    private void SetAvailable(bool available)
    {
        portrait.Color = available ? Color.White : _unavailable;
        button?.Interactable = available;
    }
}
