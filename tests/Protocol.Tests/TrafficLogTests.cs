/*
 * Checks that the log text of a message hides secret values, and that text which is not valid JSON
 * is cut off instead of being logged raw. TextOf works on the written bytes, so the messages go
 * through the codec first.
 */
using System.Text;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Tests;

public class TrafficLogTests
{
    [Fact]
    public void SecretsNeverReachTheLog()
    {
        // Every sensitive member holds the same word, so a single search of the joined texts
        // covers them all.
        var login = new UserGetMessage
        {
            RouterHeader = "us",
            PayloadURI = "UG",
            Payload = new() { name = "Zé", email = "secret", apid = "secret", apToken = "secret", pnToken = "secret", fbToken = "secret", idfa = "secret" },
        };
        var answer = new UserPayloadMessage { Payload = new() { apid = "secret", SessionID = "secret", coins = 7 } };

        var join = new RouterJoinMessage { Payload = new() { deviceId = "secret" } };
        var purchase = new CompletePurchaseMessage { Payload = new() { TransactionID = "secret" } };

        var text = string.Concat(new WireMessage[] { login, answer, join, purchase }.Select(message => TrafficLog.TextOf(WireCodec.Write(message))));

        Assert.DoesNotContain("secret", text);
        // Nulls stay visible, only values are masked, and the name is logged with its accent
        // unescaped.
        Assert.Contains("""{"PY":{"nm":"Zé","fbid":null,"apid":"***","apt":"***","email":"***","pnt":"***","fbt":"***","ill":false""", text);
        Assert.Contains("\"CO\":7", text);
    }

    /// <summary>
    /// A secret key hides its whole value, nested or not. At a fault the text stops with an
    /// ellipsis, even within a secret.
    /// </summary>
    [Theory]
    [InlineData("""{"fbt":{"a":["secret"]},"b":1}""", """{"fbt":"***","b":1}""")]
    [InlineData("""{"a":1,"fbt":"secret""", """{"a":1,"fbt":…""")]
    [InlineData("""{"a":1,"fbt":["secret",?""", """{"a":1,"fbt":…""")]
    [InlineData("fbt=secret", "…")]
    public void ABrokenMessageIsLoggedUpToItsFault(string json, string text) =>
        Assert.Equal(text, TrafficLog.TextOf(Encoding.UTF8.GetBytes(json)));
}
