using System.Text.RegularExpressions;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

// The user writes his name where it stands.
public sealed partial class ProfileBottomSheet
{
    private const int ShortestName = 3, LongestName = 10;

    /// <summary>Escape takes back what was typed, and closes the sheet only after that.</summary>
    public override void OnBackBtn(EventData? data)
    {
        if (!playerName.IsFocused)
        {
            base.OnBackBtn(data);
            return;
        }
        playerName.Text = profileData!.profileName;
        StopWriting();
    }

    private void StopWriting() => Stage.Input.SetFocus(null);

    private void OnNameWritten(string text)
    {
        if (!IsOwn || !IsActive)
            return;
        var name = Blanks().Replace(text.Trim(), " ");
        var fault = name == profileData!.profileName ? null : FindFault(name);
        if (fault != null)
            ModalManager.I.OpenFloatMessage(fault);
        else if (name != profileData.profileName)
            UserManager.I.ChangeName(name);
        playerName.Text = profileData.profileName;
    }

    private static string? FindFault(string name) =>
        name.Length is < ShortestName or > LongestName ? "RULE_EDIT_NAME"
        : !name.All(PlayerName.IsLetter) ? "CODE_ONLY_ALPHA"
        : null;

    [GeneratedRegex(@"\s+")]
    private static partial Regex Blanks();
}
