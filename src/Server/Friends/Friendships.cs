/*
 * Carries a buddy relation from request through answer to parting, and describes it for the user
 * record and the friends list. A request is kept twice, in Asked of the one and AskedBy of the
 * other, and both entries must change together. Ask and Answer both go through TryBefriend, the
 * one place here where two players become buddies. Messages for these steps are put together while
 * the books are open and sent afterwards; a player who is not connected gets none, and finds the
 * state in his record or by SendFriends.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Friends;

/// <summary>Players become buddies, and part again.</summary>
internal sealed class Friendships(AccountStore accounts, Clients clients, IEnumerable<IBuddyLimit> limits, Parts<IDeedPart> deeds, SocialMembers members, Acquaintances acquaintances, Challenges challenges, Looks looks, PlayerCards cards, ServerSettings settings) : IFeature, IUserRecordPart, IFarewellPart
{
    private const int RequestsAtOnce = 20;
    /// <summary>
    /// One more request every ten seconds once the 20 are used up, counted for each asking account.
    /// </summary>
    private const double RequestsPerSecond = .1;

    private readonly Paces requests = new(RequestsAtOnce, RequestsPerSecond, settings.LineClock);

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On<FriendsAndBuddiesGet>(RouterHeader.User, UserPayloadURI.FriendsAndBuddiesGet, SendFriends);
        handlers.OnChangeOnce<AddBuddy>(RouterHeader.User, UserPayloadURI.AddBuddy, Ask);
        handlers.OnChange<BuddyResponse>(RouterHeader.User, UserPayloadURI.BuddyResponse, Answer);
        handlers.OnChange<RemoveBuddyUserserver>(RouterHeader.User, UserPayloadURI.RemoveBuddy, Part);
    }

    public void AddTo(UserPayload record, Account account, Books books)
    {
        var relations = books.Read<Relations>(account.Id);
        (record.pendingBuddies, record.buddyRequestIds) = (DescribeRequests(books, relations), [.. FindAsked(books, relations)]);
        // The highest limit that any feature grants, not their sum, and at least the usual one.
        record.buddyLimit = limits.GetLimit(account.Id, books);
        record.synergy = CountGamesWith(relations.Buddies, account.Id, books);
    }

    /// <summary>
    /// The account must still be in the books when this runs, because its game code is looked up
    /// for the messages.
    /// </summary>
    public void SayFarewell(long account, Books books)
    {
        var relations = books.Read<Relations>(account);
        foreach (var other in relations.Buddies.Concat(relations.Asked))
            TellOfParting(other, books.Find(account)!.GameCode);
        // The set makes sure that somebody who stands in several lists is changed only once.
        foreach (var other in relations.FindKnown().ToHashSet())
            books.Change<Relations>(other, theirs => theirs.Forget(account));
    }

    /// <summary>Friends who play much together get on well. Friends are named as the clients do it: by their network, if they have one.</summary>
    private static Dictionary<string, int> CountGamesWith(List<long> buddies, long account, Books books)
    {
        // Counts only the games that MetPlayers still holds in Latest. Opponents without a code
        // are gathered under the empty one.
        var games = books.Read<MetPlayers>(account).Latest.CountBy(static met => met.Game.gameCode ?? "").ToDictionary();
        // Buddies without a common game are left out: with three games against one and none
        // against another, only the first appears, with 3. Two buddies must not share a name here,
        // or ToDictionary throws.
        return (from buddy in buddies
                let count = games.GetValueOrDefault(books.Find(buddy)!.GameCode)
                where count > 0
                orderby count descending
                select (Id: books.Read<SocialMember>(buddy).Id is { Length: > 0 } network ? network : books.Find(buddy)!.GameCode, count)).ToDictionary();
    }

    /// <summary>Always answered, for only then do clients look for what was written to them. One whose line was away learns what it has missed.</summary>
    private void SendFriends(Connection connection, FriendsAndBuddiesGet wish) => connection.Send(RouterHeader.User, UserPayloadURI.FriendsAndBuddiesGet, new FriendsAndBuddiesGetMessage
    {
        Payload = accounts.Change(books =>
        {
            var relations = books.Read<Relations>(connection.Account);
            return new FriendsAndBuddiesGet
            {
                gameBuddiesInfo = relations.Buddies.ConvertAll(buddy => looks.Describe(books, buddy)),
                fbFriendsInfo = wish.getFBFriends ? members.FindFriends(connection.Account, books).ConvertAll(friend => looks.Describe(books, friend)) : [],
                pendingBuddies = DescribeRequests(books, relations),
                buddyRequestIds = FindAsked(books, relations),
                challenges = [.. challenges.Find(connection.Account)],
            };
        }),
    });

    /// <summary>A request that comes to nothing is not answered, above all not for a blocked player.</summary>
    private Action? Ask(AddBuddy wish, long asker, Books books)
    {
        // The pace is checked first, so that a hasty player cannot cause accounts to be opened for
        // invented players by Acquaintances. Each attempt counts, even one that comes to nothing.
        // A second request is dropped while the first still waits in the other's AskedBy.
        if (!requests.TryTake(asker) || acquaintances.Find(books, asker, wish.gameCode) is not { } other || other.Id == asker || books.AreBuddies(asker, other.Id)
            || books.Read<Relations>(other.Id).AskedBy.Contains(asker))
            return null;
        // The quest is about asking. It would otherwise tell who has blocked the player.
        if (wish.firstRequest)
            deeds.Each(books, part => part.Count(QuestType.SendBuddyRequest, 1, asker, books));
        if (!books.AreOnSpeakingTerms(asker, other.Id))
            return null;
        // If the other one has already asked, this request is as good as a yes. If one of them has
        // no room, it goes on below and is filed as an ordinary request, so that both then wait
        // for each other.
        if (TryBefriend(books, asker, other.Id))
        {
            // Each has asked, and reads that the other has accepted.
            var (toAsker, toOther) = (DescribeAcceptance(books, other.Id), DescribeAcceptance(books, asker));
            return () =>
            {
                TellOfAnswer(asker, toAsker);
                TellOfAnswer(other.Id, toOther);
            };
        }
        // Asked is what the asker's own client shows as sent; AskedBy is what TryBefriend and the
        // check for repeated requests rely on.
        books.Change<Relations>(asker, relations => relations.Asked.Add(other.Id));
        books.Change<Relations>(other.Id, relations => relations.AskedBy.Add(asker));
        var request = DescribeRequest(books, asker);
        return () => clients.Find(other.Id)?.Send(RouterHeader.User, UserPayloadURI.AddBuddyRequest, new AddBuddyRequestMessage { Payload = request });
    }

    private void Answer(Connection connection, BuddyResponse answer)
    {
        var answerer = connection.Account;
        // Yields the asker's id, the message for the answerer and the one for the asker, which is
        // null if there is nothing to tell him. For an unknown code the id is 0 and is not used.
        var (asker, toAnswerer, toAsker) = accounts.Change(books =>
        {
            if (books.FindByGameCode(answer.gameCode ?? "") is not { } other)
                return (0, new BuddyResponse { gameCode = answer.gameCode }, null);
            // An answer that comes twice finds them buddies already.
            var areBuddies = books.AreBuddies(answerer, other.Id);
            // Both this and isRefused must be worked out before the requests are forgotten below,
            // for they read the same lists. A yes for which one side has no room ends as a
            // refusal: the request is dropped and the asker hears a no.
            var isAccepted = !areBuddies && answer.accepted && TryBefriend(books, answerer, other.Id);
            // Who waits for an answer hears a no, too, or he could not ask again. Both may have asked: whoever then declines wants nothing of it any more.
            var isRefused = !isAccepted && books.Read<Relations>(answerer) is var relations && (relations.AskedBy.Contains(other.Id) || relations.Asked.Contains(other.Id));
            books.ChangeBoth(answerer, other.Id, static (relations, partner) => relations.ForgetRequests(partner));
            var told = DescribeAnswer(books, other.Id);
            // A repeated yes is confirmed to the answerer once more, but the asker hears nothing
            // again: isAccepted is false, and no request is left that would make it a refusal.
            told.acceptedAck = isAccepted || areBuddies;
            return (other.Id, told, isAccepted ? DescribeAcceptance(books, answerer) : isRefused ? DescribeAnswer(books, answerer) : null);
        });
        connection.Send(RouterHeader.User, UserPayloadURI.BuddyResponse, new BuddyResponseMessage { Payload = toAnswerer });
        if (toAsker is not null)
            TellOfAnswer(asker, toAsker);
    }

    /// <summary>False if the other one has not asked, or one of the two has no room.</summary>
    private bool TryBefriend(Books books, long account, long asker)
    {
        // The request must stand in the AskedBy of the account that agrees, so the order of the
        // two arguments matters. Room means fewer buddies than the limit: with a limit of 10, nine
        // leave room and ten do not. On false nothing has been changed.
        if (!books.Read<Relations>(account).AskedBy.Contains(asker) || !limits.HasRoom(account, books) || !limits.HasRoom(asker, books))
            return false;
        // The same step runs on both records, each time with the id of the other player, so the
        // relation is always mutual.
        books.ChangeBoth(account, asker, static (relations, partner) =>
        {
            relations.ForgetRequests(partner);
            relations.Buddies.Add(partner);
        });
        return true;
    }

    private void Part(Connection connection, RemoveBuddyUserserver wish)
    {
        var (other, gameCode) = accounts.Change(books =>
        {
            // The default has no game code, and that is how the code below knows that nobody needs
            // to be told.
            if (books.FindByGameCode(wish.buddyGameCode ?? "") is not { } buddy || !books.AreBuddies(connection.Account, buddy.Id))
                return default;
            books.ChangeBoth(connection.Account, buddy.Id, static (relations, partner) => relations.Forget(partner));
            return (buddy.Id, books.Find(connection.Account)!.GameCode);
        });
        if (gameCode is not null)
            TellOfParting(other, gameCode);
    }

    /// <summary>The other one is no buddy any more, or nothing is left of what the two have asked each other.</summary>
    public void TellOfParting(long account, string other) =>
        clients.Find(account)?.Send(RouterHeader.User, UserPayloadURI.RemoveBuddy, new RemoveBuddyUserserverMessage { Payload = new() { gameCode = other } });

    private List<PendingBuddies> DescribeRequests(Books books, Relations relations) => relations.AskedBy.ConvertAll(asker => DescribeRequest(books, asker));

    /// <summary>
    /// The accounts in Asked must exist. SayFarewell has a departing account forgotten by those it
    /// knows.
    /// </summary>
    private static List<string> FindAsked(Books books, Relations relations) => relations.Asked.ConvertAll(asked => books.Find(asked)!.GameCode);

    private PendingBuddies DescribeRequest(Books books, long asker)
    {
        var card = cards.InRow(books.Find(asker)!, books);
        return new() { gameCode = card.gameCode, name = card.name, frameID = card.frameID };
    }

    /// <summary>
    /// Nothing is kept for an asker who is away; he sees the outcome in his lists of buddies and
    /// requests.
    /// </summary>
    private void TellOfAnswer(long asker, BuddyResponse answer) =>
        clients.Find(asker)?.Send(RouterHeader.User, UserPayloadURI.BuddyResponse, new BuddyResponseMessage { Payload = answer });

    /// <summary>
    /// Differs from a refusal only in the flag. The asker's side reads buddyAcceptedAck, while
    /// Answer sets acceptedAck for the one who answers.
    /// </summary>
    private BuddyResponse DescribeAcceptance(Books books, long accepter)
    {
        var answer = DescribeAnswer(books, accepter);
        answer.buddyAcceptedAck = true;
        return answer;
    }

    /// <summary>
    /// Sets neither flag, so sent to an asker as it is, it means no. Callers add the flag for a
    /// yes.
    /// </summary>
    private BuddyResponse DescribeAnswer(Books books, long other)
    {
        var card = cards.InRow(books.Find(other)!, books);
        return new() { gameCode = card.gameCode, name = card.name, avatarID = card.avatarID, frameID = card.frameID, XP = card.xp };
    }
}
