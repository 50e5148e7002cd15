/*
 * Plays the server by hand: Heard collects what GameManager.I sends and Say delivers an answer,
 * both after a trip through WireCodec, so a field that the wire format drops is missing in tests
 * too.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Tests.Game;

/// <summary>A server whose words a test speaks one by one.</summary>
internal sealed class GameLine
{
    private int sequence;

    public GameLine() => GameManager.I.Sending += message => Heard.Add(WireCodec.ReadMessage(WireCodec.Write(message), Sender.Client));

    public List<WireMessage> Heard { get; } = [];

    public string Header { get; init; } = RouterHeader.Game;

    /// <summary>
    /// A RoomJoinAck restarts the numbering at 1, so the message after it gets 2. The purse is
    /// updated before GameManager.I handles the message.
    /// </summary>
    public void Say(string uri, WireMessage message)
    {
        (message.RouterHeader, message.PayloadURI, message.Sequence) = (Header, uri, sequence = uri == GamePayloadURI.RoomJoinAck ? 1 : sequence + 1);
        var heard = WireCodec.ReadMessage(WireCodec.Write(message), Sender.Server);
        UserManager.I.TakePurse(heard);
        GameManager.I.OnMessage(heard);
    }
}
