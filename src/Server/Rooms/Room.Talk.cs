using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server.Rooms;

// What the players tell each other. The seat is the sender's own, whatever the message says.
internal sealed partial class Room
{
    private const int MaxChatLength = 200;

    public void Say(Seat seat, Chat line)
    {
        if (line.message is not { Length: > 0 and <= MaxChatLength })
            throw new WireException("A chat line is empty or too long.");
        SendOthers(seat, GamePayloadURI.ChatMessage, new ChatMessage
        {
            Payload = new Chat { activeIndex = seat.Index, message = line.message, isQuickChat = line.isQuickChat },
        });
    }

    public void ShowEmoji(Seat seat, Emoji emoji) => SendOthers(seat, GamePayloadURI.EmojiMessage, new EmojiMessage
    {
        Payload = new Emoji { activeIndex = seat.Index, emoji = emoji.emoji },
    });

    public void SendStat(Seat seat, GetPlayerStat wanted)
    {
        if (Seats.FirstOrDefault(other => other.Index == wanted.index) is not { } owner)
            throw new WireException("A player asks for a seat that is empty.");
        Send(seat, GamePayloadURI.PlayerStat, new PlayerStatMessage { Payload = GetCard(owner, seat).playerStats });
    }
}
