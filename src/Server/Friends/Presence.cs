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

/// <summary>Tells buddies of each other: which of them are online, and what they play.</summary>
internal sealed class Presence : IFeature, IUserRecordPart, IBackgroundPart
{
    private const string Away = "0:0:0";

    private readonly AccountStore accounts;
    private readonly Clients clients;
    private readonly Matchmaker matchmaker;
    private readonly PushLines push;
    private readonly Mailbox mailbox;
    private readonly Dictionary<long, string> statuses = []; // of those who are here

    public Presence(AccountStore accounts, Clients clients, Matchmaker matchmaker, PushLines push, ServerSettings settings)
    {
        (this.accounts, this.clients, this.matchmaker, this.push) = (accounts, clients, matchmaker, push);
        mailbox = new Mailbox(error => settings.Log($"A player's coming or going was not told: {error}"), static () => { });
        clients.CameOrWent += OnChanged;
        matchmaker.Moved += OnChanged;
    }

    public void AddTo(MessageHandlers handlers)
    {
        handlers.OnChange<StatusSet>(RouterHeader.Status, StatusPayloadURI.StatusSet, (connection, wish) =>
        {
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
        Tell(first, second);
        Tell(second, first);
    });

    public Task StopAsync() => mailbox.StopAsync();

    private void OnChanged(long account) => mailbox.Post(() =>
    {
        var (before, now) = (statuses.GetValueOrDefault(account, Away), Look(account));
        if (before == now)
            return;
        if (now == Away)
            statuses.Remove(account);
        else
            statuses[account] = now;
        foreach (var buddy in accounts.Change(books => books.Read<Relations>(account).Buddies))
        {
            Tell(buddy, account);
            if (before == Away)
                TellAbsent(buddy, account);
        }
    });

    /// <summary>A friend has come, and could be played with.</summary>
    private void TellAbsent(long listener, long subject)
    {
        if (accounts.Change(books => books.AreOnSpeakingTerms(listener, subject) ? (books.Find(subject)!.GameCode, books.Read<Profile>(subject).Name) : default) is { GameCode: { } gameCode } friend)
            push.Send(listener, new PayloadObject { type = PushType.FriendOnline, name = friend.Name, senderGameCode = gameCode });
    }

    private string Look(long account)
    {
        if (clients.Find(account) is null || accounts.Change(books => books.Read<Relations>(account).IsHidden))
            return Away;
        // Who only waits for a friend can be played with.
        var game = matchmaker.FindRoomOf(account) is { HasEnded: false } room && (room.IsPlaying || !room.Kind.IsByInvitation) ? room.Terms.Mode : 0;
        return string.Create(CultureInfo.InvariantCulture, $"1:{(int)game}:0");
    }

    private void Tell(long listener, long subject)
    {
        if (clients.Find(listener) is { } connection && accounts.Change(books => Describe(books, listener, subject)) is { } news)
            Send(connection, isWhole: false, new() { [news.GameCode] = news.Status });
    }

    /// <summary>Only buddies are told anything.</summary>
    private void Answer(Connection connection, List<string>? wanted)
    {
        var account = connection.Account;
        mailbox.Post(() =>
        {
            var buddies = accounts.Change(books =>
                books.Read<Relations>(account).Buddies.Select(buddy => Describe(books, account, buddy)).OfType<(string GameCode, string Status)>().ToList());
            Send(connection, isWhole: wanted is null, buddies.Where(buddy => wanted is null || wanted.Contains(buddy.GameCode)).ToDictionary());
        });
    }

    /// <summary>Null for a player who is no buddy.</summary>
    private (string GameCode, string Status)? Describe(Books books, long viewer, long subject) => books.AreBuddies(viewer, subject)
        ? (books.Find(subject)!.GameCode, books.AreOnSpeakingTerms(viewer, subject) ? statuses.GetValueOrDefault(subject, Away) : Away)
        : null;

    /// <summary>Both maps always go along: people of a missing one would not be counted.</summary>
    private static void Send(Connection connection, bool isWhole, Dictionary<string, string> buddies) =>
        connection.Send(RouterHeader.Status, StatusPayloadURI.StatusUpdate, new StatusUpdateMessage { Payload = new() { refresh = isWhole, list = [], buddiesList = buddies } });
}
