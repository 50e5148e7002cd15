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
            Tell(seat, GamePayloadURI.ChatMessage, new ChatMessage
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
        Tell(seat, GamePayloadURI.GiftMessage, new GiftMessage
        {
            Payload = new GiftPayload { sender = seat.Index, receiver = wish.receiver, giftId = wish.giftId },
        });
    }

    /// <summary>An opponent whose line is away hears it when he is back. So he does if the line has only fallen silent and then breaks.</summary>
    private void Tell(Seat speaker, string uri, WireMessage message)
    {
        message.Count = settings.Secrets.Next(1, int.MaxValue); // by which a client knows what it is told twice
        if (seats[1 - speaker.Index] is { Connection: not null } listener)
        {
            listener.Missed.Add((uri, message));
            if (listener.Connection.IsClosed)
            {
                SendWatchers(uri, message);
                return;
            }
        }
        SendOthers(speaker, uri, message);
        ForgetOnceHeard(seats[1 - speaker.Index]);
    }

    private void ForgetOnceHeard(Seat? listener)
    {
        if (listener is not { Connection: { } line, Missed: { Count: > 0 } missed })
            return;
        var last = missed[^1];
        line.WhenHeard(() => Post(() => missed.RemoveRange(0, missed.IndexOf(last) + 1)));
    }

    public void SendStat(Seat seat, GetPlayerStat wanted)
    {
        if (Kind.FindCareer(this, wanted.index) is not { } career)
            throw new WireException("A player asks for a seat that is empty.");
        Send(seat, GamePayloadURI.PlayerStat, new PlayerStatMessage { Payload = career });
    }

    public PlayerStat? FindCareer(int seat) => Seats.FirstOrDefault(other => other.Index == seat) is { } owner ? GetCard(owner, viewer: null).playerStats : null;
}
