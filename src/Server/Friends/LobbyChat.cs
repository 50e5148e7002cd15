using System.Globalization;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Platform.Push;
using Ruzizezare.Server.Users;
using Profile = Ruzizezare.Server.Users.Profile;

namespace Ruzizezare.Server.Friends;

/// <summary>
/// Carries lines between friends. Each one is kept until its reader has surely got it: clients know a line that comes twice, but none that got lost
/// with the connection.
/// </summary>
internal sealed class LobbyChat(AccountStore accounts, Clients clients, SocialMembers members, PushLines push, ServerSettings settings) : IFeature, IUserRecordPart
{
    private const int MaxLength = 200;
    private const int MaxKept = 100; // of each writer: no friend pushes out what another has written
    private const int WordsAtOnce = 8;
    private const double WordsPerSecond = 1;

    private readonly Paces words = new(WordsAtOnce, WordsPerSecond, settings.LineClock);

    public void AddTo(MessageHandlers handlers)
    {
        handlers.OnClaim<LobbyChatMessage>(RouterHeader.Chat, ChatPayloadURI.SendLobbyChat, Answer);
        handlers.On<LobbyChatInfo>(RouterHeader.Chat, ChatPayloadURI.FetchLobbyChat, (connection, _) => Deliver(connection));
        handlers.On<LobbyChatInfo>(RouterHeader.Chat, ChatPayloadURI.DeleteLobbyChat, (connection, _) => Forget(connection));
        handlers.OnClaim<LobbyChatUserPref>(RouterHeader.User, UserPayloadURI.LobbyChatMuteUser, Mute);
        handlers.OnChange<LobbyChatUserPref>(RouterHeader.User, UserPayloadURI.LobbyChatDisableNotification, Silence);
    }

    public void AddTo(UserPayload record, Account account, Books books)
    {
        var relations = books.Read<Relations>(account.Id);
        record.lobbyChatMutedUsers = relations.Muted.ConvertAll(muted => books.Find(muted)!.GameCode);
        record.lobbyChatNotificationDisabled = relations.IsChatSilent;
    }

    /// <summary>The writer hears that the line has arrived here. What was lost on the way is sent again, and still reaches the reader only once.</summary>
    private ChangeAckMessage Answer(LobbyChatMessage message, long writer, Books books)
    {
        if (message.message is not { Length: > 0 and <= MaxLength })
            throw new WireException("A line to a friend is empty or too long.");
        if (!words.TryTake(writer))
            clients.Find(writer)?.Slow(Connection.CostOfHurry);
        Carry(message, writer, books);
        return new() { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.ChangeAck, Payload = new() };
    }

    /// <summary>Whose line it is, the connection says, not the line. A writer does not learn that a friend wants to hear nothing.</summary>
    private void Carry(LobbyChatMessage message, long writer, Books books)
    {
        if (books.FindByGameCode(message.recipientGameCode ?? "") is not { Id: var reader } || !books.AreBuddies(writer, reader) && !members.FindFriends(writer, books).Contains(reader)
            || !books.AreOnSpeakingTerms(writer, reader) || books.Read<Relations>(reader).Muted.Contains(writer))
            return;
        var line = new Line { From = writer, Text = message.message!, Type = message.msgType, At = settings.Clock.GetUtcNow() };
        books.Change<Mail>(reader, mail =>
        {
            // The reader tells two lines apart by their moments, and several may come at once after a silence.
            if (mail.Lines is [.., var last] && line.At <= last.At)
                line.At = last.At.AddTicks(1);
            mail.Lines.Add(line);
            if (mail.Lines.Count(kept => kept.From == writer) > MaxKept)
                mail.Lines.Remove(mail.Lines.Find(kept => kept.From == writer)!);
        });
        var letter = Describe(books, line, reader);
        clients.Find(reader)?.Send(RouterHeader.Chat, ChatPayloadURI.SendLobbyChat, new LobbyChatReceived { Payload = letter });
        if (!books.Read<Relations>(reader).IsChatSilent)
            push.Send(reader, new PayloadObject { type = PushType.LobbyChat, name = letter.name ?? "", gameCode = letter.gameCode ?? "", frameId = letter.fbID ?? "" });
    }

    private void Deliver(Connection connection)
    {
        var last = accounts.Change(books =>
        {
            // What is written from now on follows these.
            var lines = books.Read<Mail>(connection.Account).Lines;
            connection.Send(RouterHeader.Chat, ChatPayloadURI.FetchLobbyChatAck, new FetchLobbyChatAck { Payload = lines.ConvertAll(line => Describe(books, line, connection.Account)) });
            return lines.LastOrDefault()?.At;
        });
        if (last is not null)
            OnceHeard(connection, lines => lines.ForEach(line => line.IsHeard |= line.At <= last));
    }

    /// <summary>The client has stored what it fetched. If its line breaks it says so again on the next one, and what was sent since may be lost.</summary>
    private void Forget(Connection connection) => OnceHeard(connection, static lines => lines.RemoveAll(static line => line.IsHeard));

    private void OnceHeard(Connection reader, Action<List<Line>> change) => reader.WhenHeard(() => accounts.Change(books =>
    {
        if (books.Read<Mail>(reader.Account) is not { Lines: [_, ..] lines } mail)
            return;
        change(lines);
        books.Write(reader.Account, mail);
    }));

    /// <summary>Silences a friend in the chat, or lets a silenced one be heard again.</summary>
    private static LobbyChatMuteUserAckMessage Mute(LobbyChatUserPref wish, long account, Books books)
    {
        var friend = books.FindByGameCode(wish.gameCode ?? "");
        if (friend is not null)
            books.Change<Relations>(account, relations =>
            {
                if (!relations.Muted.Remove(friend.Id))
                    relations.Muted.Add(friend.Id);
            });
        return new()
        {
            PayloadURI = UserPayloadURI.LobbyChatMuteUserAck,
            Payload = new() { error = friend is null ? "1" : "0", gameCode = wish.gameCode, fbid = wish.fbID },
        };
    }

    private void Silence(Connection connection, LobbyChatUserPref wish)
    {
        accounts.Change(books => books.Change<Relations>(connection.Account, relations => relations.IsChatSilent = wish.notificationStatus));
        connection.Send(RouterHeader.User, UserPayloadURI.LobbyChatDisableNotificationAck, new LobbyChatDisableNotificationAckMessage
        {
            Payload = new() { error = "0", isDisabled = wish.notificationStatus },
        });
    }

    private LobbyChatMessage Describe(Books books, Line line, long reader) => new()
    {
        name = books.Read<Profile>(line.From).Name,
        gameCode = books.Find(line.From)!.GameCode,
        fbID = books.Read<SocialMember>(line.From).Id, // by which a friend in a network is known
        message = line.Text,
        msgType = line.Type,
        timeDifference = (long)(settings.Clock.GetUtcNow() - line.At).TotalSeconds,
        recipientGameCode = books.Find(reader)!.GameCode,
        timestamp = line.At.UtcTicks.ToString(CultureInfo.InvariantCulture),
    };

    /// <summary>What was written to a player and may not have arrived.</summary>
    internal sealed class Mail : IRecord
    {
        public static string Key => "Mail";

        public List<Line> Lines = [];
    }

    internal sealed class Line
    {
        public long From;
        public string Text = "";
        public LobbyChatType Type;
        public DateTimeOffset At;
        public bool IsHeard; // with all that was fetched
    }
}
