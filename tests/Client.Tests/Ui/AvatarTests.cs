/*
 * Shows players in Avatar widgets and checks which picture wins, what is asked of the network and
 * which frames look like the club's. PictureServer stands in for the outside world and notes the
 * requests and their secrets in order. Pictures arrive some time after Show, so the tests wait for
 * a condition before they look.
 */
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Ui;

public sealed class AvatarTests : IDisposable
{
    private readonly PictureServer server = new();
    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly));

    /// <summary>
    /// Field initializers run before this body, so the stage is already there when Launch.Current
    /// is set. xUnit builds a new instance for each case.
    /// </summary>
    public AvatarTests() => Launch.Current = server.Launch;

    public void Dispose() => driver.Dispose();

    [Fact]
    public void AReusedFaceNeverShowsThePlayerBefore()
    {
        var face = driver.Add(new Avatar());
        face.Show(new() { name = "Ada", profilePicURL = PictureServer.Address + "ada" });
        driver.WaitFor(() => face.Photo != null);
        // The next picture is still on its way when the face has become somebody else's.
        face.Show(new() { name = "Ben", profilePicURL = PictureServer.Address + "ben" });
        // Show drops the old photo at once and does not wait for the new one.
        Assert.Null(face.Photo);
        face.Show(new() { name = "Leyla", avatarID = "faces/leyla", profilePicURL = PictureServer.Address + "leyla" });
        // Only when Ben's picture has arrived could it land on the face that is Leyla's by now.
        driver.WaitFor(() => ResourceDownloader.I.GetExistingResource(PictureServer.Address + "ben") != null);
        Assert.Equal((null, "faces/leyla"), (face.Photo, face.Face));
        // Leyla's avatarID names a face that exists, so her address is never asked for.
        Assert.Equal(["ada", "ben"], server.Asked);

        face.Show(new() { name = "Ben", avatarID = "no such picture", profilePicURL = PictureServer.Address + "ben" });
        // An avatarID without a picture gives way to the photo. Ben's has been loaded before, so
        // it is there without waiting.
        Assert.Equal((true, null), (face.Photo != null, face.Face));
    }

    [Fact]
    public void TheNetworkLearnsWhoAsksForItsMembersPicturesAndNobodyElseDoes()
    {
        Launch.Current = server.Launch with { SocialNetwork = new SilentNetwork(new Uri(PictureServer.Address + "graph/")) };
        var (member, stranger, automaton) = (driver.Add(new Avatar()), driver.Add(new Avatar()), driver.Add(new Avatar()));
        automaton.Show(new PlayerData(new GameData(new GameConfiguration())) { avatarID = "faces/automaton" });
        member.Show(new PlayerMiniInfo { avatarID = "../12?x" });
        driver.WaitFor(() => member.Photo != null);
        stranger.Show(new PlayerMiniInfo { avatarID = "13", profilePicURL = PictureServer.Address + "elsewhere" });
        driver.WaitFor(() => stranger.Photo != null);
        // The slash and the question mark in the id arrive as %2F and %3F, so the id stays one
        // segment of the path. The stranger's own address goes before his id, and the automaton's
        // face needs no request.
        Assert.Equal(["graph/..%2F12%3Fx/picture", "elsewhere"], server.Asked);
        // The secret goes with the request to the network only; the picture from elsewhere is
        // fetched without one.
        Assert.Equal(["Bearer secret", null], server.Secrets);
        Assert.DoesNotContain(driver.Stage.Log.Entries, static entry => entry.Text.Contains("secret", StringComparison.Ordinal));
    }

    /// <summary>Whoever runs a server names the frame that its members wear.</summary>
    [Theory]
    [InlineData("vip_2", true)]
    [InlineData("plum", true)]
    [InlineData("pearls", false)]
    [InlineData("", false)]
    public void MembersWearTheClubsVioletWhateverTheirFrameIsCalled(string frame, bool isOfTheClub)
    {
        // "plum" belongs to the club because a pack names it, "vip_2" although none does. The pack
        // with an empty frame must not turn everybody without a frame into a member.
        ConfigManager.I.UpdateConfig(new VipConfig { vipFreePassPacks = [new() { frame = "" }], vipSubscriptionPacks = [new() { frame = "plum" }] });
        Avatar member = driver.Add(new Avatar()), player = driver.Add(new Avatar());
        member.SetFrame("vip_1");
        player.SetFrame(frame);
        Assert.Equal(isOfTheClub, player.Surface == member.Surface);
    }
}
