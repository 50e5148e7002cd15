/*
 * Handles the name field on the sheet: what was typed is tidied, checked and sent on, or taken
 * back with Escape.
 */
using System.Text.RegularExpressions;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

// The user writes his name where it stands.
public sealed partial class ProfileBottomSheet
{
    /// <summary>Escape takes back what was typed, and closes the sheet only after that.</summary>
    public override void OnBackBtn(EventData? data)
    {
        if (!playerName.IsFocused)
        {
            base.OnBackBtn(data);
            return;
        }
        // The old name is put back before the focus goes, so that whatever reads the field on
        // leaving finds nothing new.
        playerName.Text = profileData!.profileName;
        StopWriting();
    }

    private void StopWriting() => Stage.Input.SetFocus(null);

    private void OnNameWritten(string text)
    {
        if (!IsOwn || !IsActive)
            return;
        // Runs of blanks become one: "  Ana   Maria " turns into "Ana Maria". If that is the
        // present name, it is neither checked nor sent.
        var name = Blanks().Replace(text.Trim(), " ");
        var fault = name == profileData!.profileName ? null : PlayerName.FindFault(name);
        if (fault != null)
            ModalManager.I.OpenFloatMessage(fault);
        else if (name != profileData.profileName)
            UserManager.I.ChangeName(name);
        // The field returns to the profile's name in every case, so a refused name does not stay
        // standing.
        playerName.Text = profileData.profileName;
    }

    [GeneratedRegex(@"\s+")]
    private static partial Regex Blanks();
}
