using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Tests.Lobby;

[Collection(RealTime.Name)]
public sealed class SocialSignInTests
{
    [Fact]
    public void WhoeverSignsOutLeavesNothingOfHimselfBehind()
    {
        using var server = new ScriptedServer();
        using var driver = server.StartClient();
        string[] identity =
        [
            Prefs.Fbid, Prefs.Apid, Prefs.FbToken, Prefs.FbLimitedToken, Prefs.ApIdToken, Prefs.Name, Prefs.Email, Prefs.AppleEmail, Prefs.UserId, Prefs.FbPicUrl, Prefs.PnToken,
            Prefs.BranchReferrer,
        ];
        foreach (var key in identity)
            GamePrefs.SetString(key, "former");
        UserManager.I.userData = new UserData(new UserPayload { userId = "former", name = "former", fbid = "former", gameCode = "former" });
        UserManager.I.SignOut();
        Assert.All(identity, static key => Assert.Equal("", GamePrefs.GetString(key)));

        Network.Connect();
        driver.WaitFor(() => server.Count(UserPayloadURI.UserGet) > 0);
        Assert.DoesNotContain("former", System.Text.Encoding.UTF8.GetString(WireCodec.Write(server.Find<UserGetMessage>())) + System.Text.Encoding.UTF8.GetString(WireCodec.Write(server.Find<RouterJoinMessage>())));
    }
}
