/*
 * Offers signing in with Apple, or signing out, through the click handling of AccountButton. The
 * wording also depends on whether the social network is connected, so both states are read anew
 * whenever the button is enabled.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Lobby;

/// <summary>The player's Apple account. A player who has one of the social network, too, signs out there.</summary>
public sealed class AppleBtn : AccountButton
{
    public AppleBtn() => Name = "Apple";

    protected override LoginType Service => LoginType.Apple;

    protected override bool IsConnected => UserManager.I.IsAppleConnected(checkUser: true);

    protected override Task<bool> LogIn() => AppleLoginManager.LogIn();

    protected override void OnEnable()
    {
        base.OnEnable();
        var isMember = UserManager.I.IsFbConnected(checkUser: true);
        Text = (IsConnected, isMember) switch
        {
            (true, true) => "APPLE_CONNECTED",
            (true, false) => "SIGN_OUT",
            (false, true) => "CONNECT_WITH_APPLE",
            _ => "SIGN_IN_APPLE",
        };
        Icon = IsConnected && isMember ? Icons.CheckBold : null;
        // With both accounts connected the button only reports the state. Disabling it keeps a
        // click from reaching the logout question.
        Interactable = !(IsConnected && isMember);
    }
}
