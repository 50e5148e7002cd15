using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Rooms;
using Profile = Ruzizezare.Server.Users.Profile;

namespace Ruzizezare.Server.Companions;

/// <summary>A player that the server itself plays. Companions come and go, and answer when players write to them.</summary>
internal sealed partial class Companion(long account, string device, Companions others)
{
    private const long EnoughGold = 200_000;
    private const int GamesUntilFriendship = 3;

    private CompanionLine? line; // while the companion is here
    private string? challenged; // the game code of the player that the companion waits for
    private string? opponent; // likewise, of the opponent

    public long Account => account;

    /// <summary>After months on a busy server a companion has as many friends as anybody may, and asks for no more: who accepted would hear nothing of it.</summary>
    public bool HasRoomForFriends(Books books) => books.Look<Relations>(account).Buddies.Count < BuddyLimits.Usual;

    /// <summary>Here, and at no table.</summary>
    public bool IsFree => line is not null && !others.IsPlaying(account);

    public void Live(bool isHere)
    {
        if (isHere)
            Come();
        else
            others.Later(60, 240, Come);
    }

    public void SitDown(string room, GameTerms terms)
    {
        if (IsFree)
            Join(new RoomJoin { roomId = room, gameMode = terms.Mode, gameType = GameType.Dudar, roomType = terms.RoomType, roomCost = terms.Cost });
    }

    internal void Hear(WireMessage message)
    {
        switch (message)
        {
            case AddBuddyRequestMessage { Payload: { } request }:
                others.Later(3, 10, () => Accept(request.gameCode));
                break;
            case BuddyResponseMessage { Payload: { } friend } when friend.buddyAcceptedAck || friend.acceptedAck:
                others.Later(4, 8, () => Write(friend.gameCode, Lines.Greetings));
                break;
            case LobbyChatReceived { Payload: { } words }:
                others.Later(4, 12, () => Answer(words));
                break;
            case FetchLobbyChatAck { Payload: { } missed }:
                ReadMail(missed);
                break;
            case InviteMessage { Payload: { } invite }:
                others.Later(2, 5, () => AnswerChallenge(invite));
                break;
            case RoomJoinAckMessage { Payload: { errorCode: 0 } room }:
                OnJoined(room);
                break;
            case PlayerInfoMessage { Payload: { } player }:
                opponent = player.gameCode;
                break;
            case GameEndMessage:
                others.Later(3, 6, AfterGame);
                break;
        }
        foreach (var habit in others.Habits)
            others.Post(() => habit.Hear(this, message));
    }

    /// <summary>Takes some time, as people do: the shortest and the longest, in seconds.</summary>
    public void Later(double shortest, double longest, Action action) => others.Later(shortest, longest, action);

    /// <summary>Sends the server a message, as a client does. Nothing happens if the companion has gone meanwhile.</summary>
    public void Say(string header, string? uri, WireMessage message)
    {
        if (line is null)
            return;
        (message.RouterHeader, message.PayloadURI) = (header, uri);
        others.Say(line, message);
    }

    private void Come()
    {
        line = new CompanionLine(this, others.Post, others.LineClock);
        Say(RouterHeader.Join, null, new RouterJoinMessage { Payload = new() { deviceId = device } });
        var waiting = others.Look(books =>
        {
            if (books.Find(account)!.Gold is < EnoughGold and var gold)
                books.Give(account, gold: EnoughGold - gold);
            return books.Read<Relations>(account).AskedBy.ConvertAll(asker => books.Find(asker)!.GameCode);
        });
        foreach (var asker in waiting)
            others.Later(3, 10, () => Accept(asker));
        foreach (var challenge in others.FindChallenges(account))
            others.Later(2, 5, () => AnswerChallenge(challenge));
        Say(RouterHeader.Chat, ChatPayloadURI.FetchLobbyChat, new LobbyChatInfoPayload { Payload = new() });
        others.Later(40, 90, LookAround);
        others.Later(300, 1200, Go);
    }

    private void Go()
    {
        if (!IsFree)
        {
            others.Later(60, 120, Go);
            return;
        }
        others.SayFarewell(line!);
        line!.Close();
        line = null;
        if (!others.TryFallAsleep(account))
            others.Later(60, 300, Come);
    }

    /// <summary>Now and then a companion would like to play with a friend who is here, too.</summary>
    private void LookAround()
    {
        if (line is null)
            return;
        others.Later(40, 90, LookAround);
        if (!IsFree)
            return;
        foreach (var habit in others.Habits)
            others.Post(() => habit.LookAround(this));
        var friends = others.Look(books => books.Read<Relations>(account).Buddies
            .FindAll(buddy => books.AreOnSpeakingTerms(account, buddy) && !books.Read<Relations>(buddy).IsHidden && !books.Read<Profile>(buddy).IsCompanion)
            .ConvertAll(buddy => (Id: buddy, books.Find(buddy)!.GameCode)));
        if (friends.Find(friend => others.MayChallenge(friend.Id)).GameCode is { } friend)
            Join(new RoomJoin { gameMode = GameMode.Private, gameType = GameType.Dudar, roomType = RoomType.Classic, challengedGameCode = challenged = friend });
    }

    private void OnJoined(RoomJoinAck room)
    {
        var me = account.ToString(System.Globalization.CultureInfo.InvariantCulture);
        opponent = room.players?.FirstOrDefault(player => player.id != me)?.gameCode;
        if (challenged is not null && room.challengedGameCode == challenged)
            Say(RouterHeader.Game, GamePayloadURI.GameInvite, new GameInviteMessage { Payload = new() { type = "game-invite", gameCode = challenged } });
        challenged = null;
    }

    private void AnswerChallenge(Invite invite)
    {
        if (IsFree)
            Join(new RoomJoin { roomId = invite.roomId, gameMode = invite.gameMode, gameType = invite.gameType, roomType = invite.roomType });
        else
            Say(RouterHeader.Game, GamePayloadURI.RejectPrivateChallenge, new RejectChallengeMessage { Payload = new() { rejectedRoomID = invite.roomId } });
    }

    /// <summary>Writes to the opponent who is a friend, and may ask another one to become a friend.</summary>
    private void AfterGame()
    {
        if (opponent is null)
            return;
        var isFriend = others.Look(books => books.FindByGameCode(opponent) is { } player && books.AreBuddies(account, player.Id));
        if (isFriend && others.Happens(.4))
            Write(opponent, Lines.AfterGame);
        else if (!isFriend && others.Happens(.5) && others.TryChange(books => TryChooseFriend(opponent, books)))
            Say(RouterHeader.User, UserPayloadURI.AddBuddy, new AddBuddyMessage { Payload = new() { gameCode = opponent } });
    }

    /// <summary>People ask whom they have met several times, and only once. A player who has another request to answer is left in peace.</summary>
    private bool TryChooseFriend(string gameCode, Books books)
    {
        var me = books.Find(account)!.GameCode;
        if (!HasRoomForFriends(books) || books.FindByGameCode(gameCode) is not { } player || books.Read<Relations>(player.Id).AskedBy.Count > 0 || books.Read<CompanionRecord>(account).Asked.Contains(gameCode)
            || books.Read<MetPlayers>(player.Id).Latest.Count(met => met.Game.gameCode == me) < GamesUntilFriendship)
            return false;
        books.Change<CompanionRecord>(account, record => record.Asked.Add(gameCode));
        return true;
    }

    private void Accept(string? asker) =>
        Say(RouterHeader.User, UserPayloadURI.BuddyResponse, new BuddyResponseMessage { Payload = new() { gameCode = asker, accepted = true } });

    private void Join(RoomJoin wish) => Say(RouterHeader.Game, GamePayloadURI.RoomJoin, new RoomJoinMessage { Payload = wish });
}
