using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server.Rooms;

// What the players tell each other. The seat is the sender's own, whatever the message says, and no player can flood the other.
internal sealed partial class Room
{
    private const int MaxChatLength = 200;

    public void Say(Seat seat, Chat line)
    {
        if (line.message is not { Length: > 0 and <= MaxChatLength })
            throw new WireException("A chat line is empty or too long.");
        if (seat.Words.TryTake())
            SendOthers(seat, GamePayloadURI.ChatMessage, new ChatMessage
            {
                Payload = new Chat { activeIndex = seat.Index, message = line.message, isQuickChat = line.isQuickChat },
            });
    }

    public void ShowEmoji(Seat seat, Emoji emoji)
    {
        if (seat.Words.TryTake())
            SendOthers(seat, GamePayloadURI.EmojiMessage, new EmojiMessage { Payload = new Emoji { activeIndex = seat.Index, emoji = emoji.emoji } });
    }

    /// <summary>The price is that of the table. A client that had less shows the gift all the same, so it is told what it has.</summary>
    public void GiveGift(Seat seat, GiftPayload wish)
    {
        var gift = tables.GetConfig<GiftConfig>().GetGiftById(wish.giftId ?? "");
        if (gift.name is null || (uint)wish.receiver >= seats.Length)
            throw new WireException("A player gives what there is not.");
        var (gold, gems) = gift.costType == GameCurrencyType.Gem ? (0, gift.cost) : (gift.cost, 0);
        if (!TryBook(books => books.TryTake(seat.Account!.Value, gold, gems)))
        {
            ShowState(seat);
            return;
        }
        seat.Player.coins -= gold;
        SendOthers(seat, GamePayloadURI.GiftMessage, new GiftMessage
        {
            Payload = new GiftPayload { sender = seat.Index, receiver = wish.receiver, giftId = wish.giftId },
        });
    }

    public void SendStat(Seat seat, GetPlayerStat wanted)
    {
        if (Kind.FindCareer(this, wanted.index) is not { } career)
            throw new WireException("A player asks for a seat that is empty.");
        Send(seat, GamePayloadURI.PlayerStat, new PlayerStatMessage { Payload = career });
    }

    public PlayerStat? FindCareer(int seat) => Seats.FirstOrDefault(other => other.Index == seat) is { } owner ? GetCard(owner, viewer: null).playerStats : null;
}
