/*
 * Runs the card for asking somebody to be a friend. OpenAddFriend empties and shows it, Enter
 * leads to SendRequest, and Respond puts the outcome on it. The card stays open afterwards, so
 * that the next one can be asked.
 */
using System.Globalization;

/// <remarks>The card with which the player asks somebody by number or address.</remarks>
public sealed partial class FriendPanel
{
    private SceneObject addFriend = null!;
    private TextEntry addressInput = null!;
    private SceneObject responseGroup = null!;
    private Text responseText = null!;
    private Text ownNumber = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        addressInput.OnEditEnded.Add(end =>
        {
            if (end.ByEnter) SendRequest();
        });
        // What was said about the last one is old news.
        addressInput.OnChanged.Add(text => responseGroup.SetActive(responseGroup.ActiveSelf && text.Length == 0));
    }

    private void OpenAddFriend()
    {
        // Without a character name the card doesn't open.
        if (!Character.Get.EnsureCharacterName(this)) return;
        addressInput.Value = "";
        responseGroup.SetActive(false);
        ownNumber.SetTextLocalized("FriendOwnNumber", new Tagged(Account.Instance.kelmid.ToString(CultureInfo.InvariantCulture)));
        addFriend.SetActive(true);
        addressInput.Focus();
    }

    private void CloseAddFriend() => addFriend.SetActive(false);

    private async void SendRequest()
    {
        var input = addressInput.Value.Trim();
        if (input.Length == 0)
        {
            Respond("FriendEnterTextWarning", "bad");
            return;
        }
        // A whole number is taken as a kelmid, so 12345 asks by number. Anything else goes out as
        // an address, also a number too large for a long.
        var request = long.TryParse(input, CultureInfo.InvariantCulture, out var kelmid) ? FriendMessages.InviteFriend(kelmid) : FriendMessages.InviteFriend(input);
        if (FriendErrors.TryShow(await request.SendAsync(lockUI: true), "FriendRequestTitle")) return;
        // Only success gets here; after a refusal the text stays, to be corrected. Emptying the
        // field doesn't hide the response, since only text in it does.
        addressInput.Value = "";
        Respond("FriendRequestSent", "good");
    }

    private void Respond(string key, string color)
    {
        responseText.SetTextLocalized(key);
        responseText.Color = Theme.Color(color);
        responseGroup.SetActive(true);
    }
}
