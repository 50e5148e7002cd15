using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Rooms;

// What the players tell each other. The seat is the sender's own, whatever the message says, and no player can flood the other.
internal sealed partial class Room
{
    private const int MaxChatLength = 200, MostMissed = 50;

    public void Say(Seat seat, Chat line)
    {
        if (line.message is not { Length: > 0 and <= MaxChatLength })
            throw new WireException("A chat line is empty or too long.");
        if (!seat.Words.TryTake())
            seat.Connection?.Slow(Connection.CostOfHurry);
        if (!IsSilencedFor(seat))
            Tell(seat, GamePayloadURI.ChatMessage, new ChatMessage
            {
                Payload = new Chat { activeIndex = seat.Index, message = line.message, isQuickChat = line.isQuickChat },
            });
    }

    public void ShowEmoji(Seat seat, Emoji emoji)
    {
        if (seat.Words.TryTake() && !IsSilencedFor(seat))
            SendOthers(seat, GamePayloadURI.EmojiMessage, new EmojiMessage { Payload = new Emoji { activeIndex = seat.Index, emoji = emoji.emoji } });
    }

    /// <summary>The price is that of the table. A client that had less shows the gift all the same, so it is told what it has.</summary>
    public void GiveGift(Seat seat, GiftPayload wish)
    {
        if (tables.GetConfig<GiftConfig>().GetGiftById(wish.giftId ?? "").name is null || (uint)wish.receiver >= seats.Length)
            throw new WireException("A player gives what there is not.");
        if (!seat.Words.TryTake())
            seat.Connection?.Slow(Connection.CostOfHurry);
        if (IsSilencedFor(seat))
            return; // the price is back in his purse with the next word that he hears
        var (gold, gems) = GetPrice(wish);
        var isReceiverGone = state == GameState.Over && OpponentOf(seat) is { Account: not null, Connection: null };
        if (isReceiverGone || !TryBook(books => books.TryTake(seat.Account!.Value, gold, gems)))
        {
            ShowState(seat);
            return;
        }
        seat.Player.coins -= gold;
        if (gold > 0)
            SendOthers(seat, GamePayloadURI.RoomPurchaseAck, new RoomPurchaseAckMessage { Payload = new() { index = seat.Index, coins = seat.Player.coins } });
        Tell(seat, GamePayloadURI.GiftMessage, new GiftMessage
        {
            Payload = new GiftPayload { sender = seat.Index, receiver = wish.receiver, giftId = wish.giftId },
        });
    }

    /// <summary>His opponent hears nothing of him, and he doesn't learn it.</summary>
    private bool IsSilencedFor(Seat speaker) => seats[1 - speaker.Index] is { Account: { } listener }
        && accounts.Change(books => features.Silences.Any(part => part.Separates(speaker.Account!.Value, listener, books)));

    private (int Gold, int Gems) GetPrice(GiftPayload wish)
    {
        var gift = tables.GetConfig<GiftConfig>().GetGiftById(wish.giftId!);
        return gift.costType == GameCurrencyType.Gem ? (0, gift.cost) : (gift.cost, 0);
    }

    /// <summary>Pays back what a player has given to an opponent who has gone without hearing of it.</summary>
    private void ReturnGifts(Seat giver) => Book(books =>
    {
        foreach (var (gold, gems) in OpponentOf(giver).Missed.Select(static word => word.Message).OfType<GiftMessage>().Select(gift => GetPrice(gift.Payload!)))
            books.Give(giver.Account!.Value, gold, gems);
    });

    /// <summary>What is said into a line that has fallen silent may be lost with it. The opponent is told again when he comes back on another one.</summary>
    private void Tell(Seat speaker, string uri, WireMessage message)
    {
        message.Count = settings.Secrets.Next(1, int.MaxValue); // no other word of any table has it
        SendOthers(speaker, uri, message);
        if (seats[1 - speaker.Index] is not { Account: not null } listener)
            return;
        if (listener.Missed.Count == MostMissed)
            listener.Missed.RemoveAt(0);
        listener.Missed.Add((uri, message));
        ForgetOnceHeard(listener);
    }

    private void TellMissed(Seat listener)
    {
        foreach (var (uri, message) in listener.Missed)
            Send(listener, uri, message);
        ForgetOnceHeard(listener);
    }

    private void ForgetOnceHeard(Seat listener)
    {
        if (listener is { Connection: { } line, Missed: [.., var last] missed })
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
