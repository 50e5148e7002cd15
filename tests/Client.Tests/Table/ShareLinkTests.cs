/*
 * Writes a share link into a chat message and reads it back, then hands the reader foreign and
 * damaged links, which must give null, not an exception, unless their PY value can be read.
 */
using Ruzizezare.Client.Table;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Tests.Table;

public sealed class ShareLinkTests
{
    [Theory]
    [InlineData("""Tom & "Jerry" = 100 % \ #1 + ?PY=""")]
    [InlineData("محمد العربي")]
    public void ALinkKeepsAnyName(string name)
    {
        // Text stands on both sides of the link, with a question mark before it, so the reader has
        // to find both ends.
        var message = $"Come & play? {ShareLink.Write(new ShareData { name = name, roomId = "1234567" })} \nSee you!";
        Assert.Equal((name, "1234567"), ShareLink.Read(message) is { } read ? (read.name, read.roomId) : default);
    }

    [Theory]
    [InlineData("https://links.example/?a=b&PY={\\\"RI\\\":\\\"7\\\"}&c=d", "7")]
    [InlineData("ruzizezare://invite?PY=%7B%22RI", null)]
    [InlineData("ruzizezare://invite?PY=null", null)]
    [InlineData("ruzizezare://invite?PY=\\x", null)]
    [InlineData("ruzizezare://purchase?payment_id=7", null)]
    public void LinksOfOthersAreReadWithCare(string link, string? room) => Assert.Equal(room, ShareLink.Read(link)?.roomId);
}
