/*
 * Keeps the last told status of each player who is here, and tells friends when it changes.
 * Connections, room moves, changes to a player and sign-ins all lead to OnChanged, which works out
 * the status anew and compares it with the stored one. Connected friends get a message, and a
 * player's arrival may also bring them a push. This work and the answers to status requests are
 * posted to one mailbox, because the stored statuses have no lock of their own.
 */
using System.Globalization;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Platform.Push;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Users;
using Profile = Ruzizezare.Server.Users.Profile;

namespace Ruzizezare.Server.Friends;

/// <summary>Tells friends of each other: which of them are online, and what they play.</summary>
internal sealed class Presence : IFeature, IUserRecordPart, IBackgroundPart
{
    /// <summary>
    /// Stands for a player who is not here, and equally for one who hides or is blocked, so a
    /// friend cannot tell these apart.
    /// </summary>
    private const string Away = "0:0:0";

    private readonly AccountStore accounts;
    private readonly Clients clients;
    private readonly Matchmaker matchmaker;
    private readonly SocialMembers members;
    private readonly Looks looks;
    private readonly PushLines push;
    private readonly Mailbox mailbox;
    /// <summary>
    /// Touched only by work posted to the mailbox. A missing entry means Away.
    /// </summary>
    private readonly Dictionary<long, string> statuses = []; // of those who are here

    public Presence(AccountStore accounts, Clients clients, Matchmaker matchmaker, SocialMembers members, PlayerChanges changes, Looks looks, PushLines push, ServerSettings settings)
    {
        (this.accounts, this.clients, this.matchmaker, this.members, this.looks, this.push) = (accounts, clients, matchmaker, members, looks, push);
        mailbox = new Mailbox(error => settings.Log($"A player's coming or going was not told: {error}"), static () => { });
        // The mailbox must exist before these subscriptions, since OnChanged posts to it.
        clients.CameOrWent += OnChanged;
        matchmaker.Moved += OnChanged;
        changes.Changed += OnChanged;
    }

    public void AddTo(MessageHandlers handlers)
    {
        handlers.OnChange<StatusSet>(RouterHeader.Status, StatusPayloadURI.StatusSet, (connection, wish) =>
        {
            // Stored before OnChanged runs, because Look reads the wish from the books. Hiding
            // then reaches friends as a departure, and showing oneself again as an arrival.
            accounts.Change(books => books.Change<Relations>(connection.Account, relations => relations.IsHidden = wish.status));
            OnChanged(connection.Account);
        });
        handlers.On<StatusGet>(RouterHeader.Status, StatusPayloadURI.StatusGet, (connection, _) => Answer(connection, wanted: null));
        handlers.On<List<string>>(RouterHeader.Status, StatusPayloadURI.BuddyStatusGet, Answer);
    }

    /// <summary>A player who signs in is online from now on.</summary>
    public void AddTo(UserPayload record, Account account, Books books) => OnChanged(account.Id);

    /// <summary>Two players have fallen out, or made it up.</summary>
    public void TellPair(long first, long second) => mailbox.Post(() =>
    {
        // Neither stored status has changed, but what each may see of the other has, so both are
        // told anew. After a block each sees the other as Away.
        Tell(first, second);
        Tell(second, first);
    });

    public Task StopAsync() => mailbox.StopAsync();

    private void OnChanged(long account) => mailbox.Post(() =>
    {
        // Comes before the comparison, for a new name or face leaves the status as it was and
        // would be lost behind the early return.
        looks.Show(account);
        var (before, now) = (statuses.GetValueOrDefault(account, Away), Look(account));
        if (before == now)
            return;
        // The new status must be in place before the loop, because Tell reads it from the
        // dictionary.
        if (now == Away)
            statuses.Remove(account);
        else
            statuses[account] = now;
        // Union tells a friend who is both a buddy and a network friend just once. The array is
        // filled inside the transaction, as the query reads the books.
        foreach (var friend in accounts.Change(books => books.Read<Relations>(account).Buddies.Union(members.FindFriends(account, books)).ToArray()))
        {
            Tell(friend, account);
            // Only the step out of Away can bring a push; going from one game to another does not.
            if (before == Away)
                TellAbsent(friend, account);
        }
    });

    /// <summary>A friend has come, and could be played with.</summary>
    private void TellAbsent(long listener, long subject)
    {
        // A blocked pair yields the default tuple, whose null game code fails the pattern, so
        // nothing is sent.
        if (push.Reaches(listener) && accounts.Change(books => books.AreOnSpeakingTerms(listener, subject) ? (books.Find(subject)!.GameCode, books.Read<SocialMember>(subject).Id, books.Read<Profile>(subject).Name) : default) is { GameCode: { } gameCode } friend)
            push.Send(listener, new PayloadObject { type = PushType.FriendOnline, name = friend.Name, senderGameCode = gameCode, frameId = friend.Id });
    }

    private string Look(long account)
    {
        if (clients.Find(account) is null || accounts.Change(books => books.Read<Relations>(account).IsHidden))
            return Away;
        // Who only waits for a friend can be played with.
        var game = matchmaker.FindRoomOf(account) is { HasEnded: false } room && (room.IsPlaying || !room.Kind.IsByInvitation) ? room.Terms.Mode : 0;
        // A player in no game gives "1:0:0", and so does one waiting in an invitation room. In a
        // room of mode 2 it would be "1:2:0".
        return string.Create(CultureInfo.InvariantCulture, $"1:{(int)game}:0");
    }

    private void Tell(long listener, long subject)
    {
        if (clients.Find(listener) is not { } connection)
            return;
        var news = accounts.Change(books => Describe(books, listener, other => other == subject));
        // Someone who is no friend of the listener leaves both maps empty, and no message goes
        // out.
        if (news is { buddiesList.Count: > 0 } or { list.Count: > 0 })
            Send(connection, news);
    }

    private void Answer(Connection connection, List<string>? wanted)
    {
        var account = connection.Account;
        mailbox.Post(() =>
        {
            // Without a list all friends are described. Codes of strangers in a list have no
            // effect, since Describe goes through friends only.
            var news = accounts.Change(books => Describe(books, account, other => wanted is null || wanted.Contains(books.Find(other)!.GameCode)));
            news.refresh = wanted is null;
            Send(connection, news);
        });
    }

    /// <summary>Only friends are told anything: of buddies by their game codes, of friends in a network by their ids there. Both maps always go along, for
    /// people of a missing one would not be counted.</summary>
    private StatusUpdate Describe(Books books, long viewer, Func<long, bool> isWanted)
    {
        // ToDictionary throws on a repeated key, so game codes and network ids must each be unique
        // among a viewer's friends.
        return new()
        {
            buddiesList = books.Read<Relations>(viewer).Buddies.Where(isWanted).ToDictionary(buddy => books.Find(buddy)!.GameCode, StatusOf),
            list = members.FindFriends(viewer, books).Where(isWanted).ToDictionary(friend => books.Read<SocialMember>(friend).Id, StatusOf),
        };

        string StatusOf(long other) => books.AreOnSpeakingTerms(viewer, other) ? statuses.GetValueOrDefault(other, Away) : Away;
    }

    private static void Send(Connection connection, StatusUpdate news) =>
        connection.Send(RouterHeader.Status, StatusPayloadURI.StatusUpdate, new StatusUpdateMessage { Payload = news });
}
