using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Lobby;

/// <summary>The player's account of the social network.</summary>
public sealed class FacebookLoginBtn : AccountButton
{
    public FacebookLoginBtn() => Name = "Account";

    /// <summary>Without a network there is nothing to sign in to.</summary>
    public static bool IsUseful => Launch.Current.SocialNetwork != null;

    protected override LoginType Service => LoginType.Facebook;

    protected override bool IsConnected => UserManager.I.IsFbConnected(checkUser: true);

    protected override Task<bool> LogIn() => SocialSignIn.LogIn();

    protected override void OnEnable()
    {
        base.OnEnable();
        Text = IsConnected ? "SIGN_OUT" : "LOGIN_WITH_FB";
    }
}
