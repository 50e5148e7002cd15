/*
 * Takes presents of lucky dice from a sender to friends and lets the city's player answer. A
 * client's wish goes through Send, which checks each receiver, puts an entry into the friend's
 * box, tells the friend and notes the present in the sender's record. A present to the city's
 * player instead sets an alarm in ReplyLater, which opens the sender's box once the wait is over
 * and announces what has appeared there. That alarm lives in memory only, so GetNews sets it again
 * at sign-in.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Platform.Push;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Users;
using Profile = Ruzizezare.Server.Users.Profile;

namespace Ruzizezare.Server.Cards;

/// <summary>Carries lucky dice between friends, each once a day. They are worth gold, so no player receives one from a stranger.</summary>
internal sealed class LuckyDiceGifts(AccountStore accounts, LuckyDiceBoxes boxes, SocialMembers members, Clients clients, PushLines push, Parts<IDeedPart> deeds, ServerSettings settings)
    : IFeature, IAfterSignIn, IBackgroundPart
{
    /// <summary>
    /// The alarms of ReplyLater run their actions here, until StopAsync ends it.
    /// </summary>
    private readonly Mailbox replies = new(error => settings.Log($"The city does not reply: {error}"), static () => { });

    public void AddTo(MessageHandlers handlers) => handlers.OnClaim<SendRezezErer>(RouterHeader.User, UserPayloadURI.SendRezezErer, (wish, account, books) =>
    {
        // Reaching some of the friends counts as success: two of five give no error and a count of
        // 2. Only when nobody is reached is the wish refused.
        var reached = Send(wish.friends ?? [], account, books);
        return new SendRezezErerAckMessage
        {
            PayloadURI = UserPayloadURI.SendRezezErerAck,
            Payload = new() { errorCode = reached.Count == 0 ? RequestError.Refused : 0, successSend = reached.Count, requestSendCount = reached.Count, friends = [.. reached] },
        };
    });

    /// <summary>The server that was to bring the city's reply may have ended since.</summary>
    public IEnumerable<WireMessage> GetNews(long account, Books books)
    {
        if (books.Read<LuckyDiceRecord>(account).ReplyAt is not null)
            ReplyLater(account);
        return [];
    }

    /// <summary>A player who isn't there then finds it at the next sign-in.</summary>
    public void ReplyLater(long account) => new Alarm(settings.Clock, replies).Set(LuckyDiceBoxes.UntilReply / settings.Haste + TimeSpan.FromMilliseconds(50), () =>
    {
        var news = accounts.Change(books =>
        {
            // Counted before Open, which is what adds a reply that is due. With 3 entries before
            // and 4 after, Skip(3) leaves just the new one; if nothing was added, nobody is told
            // anything.
            var before = books.Read<LuckyDiceRecord>(account).Held.Count;
            return boxes.Open(account, books).Held.Skip(before).ToArray();
        });
        foreach (var entry in news)
            Tell(account, entry);
    });

    public Task StopAsync() => replies.StopAsync();

    /// <summary>The friends that it has reached.</summary>
    private List<string> Send(string[] friends, long account, Books books)
    {
        // The whole loop works on this one record, so each present noted in it counts when the
        // next friend is checked.
        var (dice, cap) = (boxes.Open(account, books), boxes.GetCap(account, books));
        var (sender, known, reached) = (books.Find(account)!.GameCode, FindFriends(account, books), new List<string>());
        // Distinct drops a repeated id. A friend listed under both names still comes up twice, but
        // both lead to the same game code, under which the first present is already noted.
        foreach (var id in friends.Distinct())
        {
            // An id that belongs to no friend gives null here, which TryGive turns down.
            if (id == LuckyDiceBoxes.CityPlayer ? !boxes.MaySend(dice, id, cap) : !TryGive(known.GetValueOrDefault(id)))
                continue;
            if (id == LuckyDiceBoxes.CityPlayer)
            {
                boxes.NoteSent(dice, id);
                ReplyLater(account);
            }
            reached.Add(id);
        }
        books.Write(account, dice);
        if (reached.Count > 0)
            deeds.Each(books, part => part.Count(QuestType.SendRezezErer, reached.Count, account, books));
        return reached;

        bool TryGive(Account? friend)
        {
            // The giving stands last because it changes the friend's box, so a present that fails
            // an earlier check leaves no trace there. If the box takes nothing, the sender's
            // record stays as it was, too.
            if (friend is null || !boxes.MaySend(dice, friend.GameCode, cap) || !books.AreOnSpeakingTerms(account, friend.Id) || boxes.TryGive(friend.Id, sender, books) is not { } entry)
                return false;
            boxes.NoteSent(dice, friend.GameCode, books.Look<Profile>(account).IsCompanion);
            Tell(friend.Id, entry);
            push.Send(friend.Id, new PayloadObject { type = PushType.LuckyDice, name = books.Read<Profile>(account).Name, gameCode = sender });
            return true;
        }
    }

    /// <summary>By both names that clients may call them.</summary>
    private Dictionary<string, Account> FindFriends(long account, Books books)
    {
        // A friend with the game code "AB12" and the social id "77" gets two keys for the same
        // account. Someone who is both buddy and social friend is looked up once, thanks to
        // Distinct.
        var friends = new Dictionary<string, Account>();
        foreach (var friend in books.Read<Relations>(account).Buddies.Concat(members.FindFriends(account, books)).Distinct().Select(friend => books.Find(friend)!))
        {
            friends[friend.GameCode] = friend;
            if (books.Read<SocialMember>(friend.Id).Id is { Length: > 0 } id)
                friends[id] = friend;
        }
        return friends;
    }

    /// <summary>
    /// Reaches only a player who is connected; for others the entry waits in the box.
    /// </summary>
    private void Tell(long account, string entry) =>
        clients.Find(account)?.Send(new ReceiveRezezErerMessage { RouterHeader = RouterHeader.SendRezezErer, Payload = new() { sender = entry } });
}
