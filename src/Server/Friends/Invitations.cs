using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Friends;

/// <summary>Brings a player's invitation to a friend, and the friend's refusal back. A friend who accepts joins by the code of the room.</summary>
internal sealed class Invitations(Matchmaker matchmaker, AccountStore accounts, Challenges challenges, Parts<IDeedPart> deeds, Acquaintances acquaintances, ServerSettings settings) : IFeature
{
    // Far more than a player sends who looks for company. Each comes up on somebody's screen, and everybody's code stands on the boards.
    private const int InvitationsAtOnce = 20;
    private const double InvitationsPerSecond = .5;

    private readonly Paces hurry = new(InvitationsAtOnce, InvitationsPerSecond, settings.LineClock);

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On<GameInvite>(RouterHeader.Game, GamePayloadURI.GameInvite, Invite);
        handlers.On<RejectPrivateChallenge>(RouterHeader.Game, GamePayloadURI.RejectPrivateChallenge, Refuse);
        handlers.On<BuddyChallengeInfo>(RouterHeader.User, UserPayloadURI.ChallengeGameBuddy, static (_, _) => { }); // quests count the invitation itself
    }

    private void Invite(Connection connection, GameInvite wish, WireMessage message)
    {
        if (!hurry.TryTake(connection.Account))
            connection.Slow(Connection.CostOfHurry);
        var (friend, mayAsk, canCome) = accounts.Change(books => acquaintances.Find(books, connection.Account, wish.gameCode) is { } friend
            ? (friend.Id, books.AreOnSpeakingTerms(connection.Account, friend.Id), settings.HasCompanions || !books.Read<Users.Profile>(friend.Id).IsCompanion)
            : default);
        // A bot, or a friend who has deleted his account in this moment.
        if (!canCome)
        {
            if (matchmaker.FindRoomOf(connection.Account) is { } challenge)
                challenge.Post(() =>
                {
                    Count(connection);
                    challenge.OnAbsentInvited(wish.gameCode ?? "");
                });
            return;
        }
        if (mayAsk && matchmaker.FindRoomOf(connection.Account) is { } room)
            room.Post(connection, seat =>
            {
                if (room.Invite(seat) is { } invite && challenges.Bring(friend, invite, room))
                    Count(connection);
            }, isNumbered: message.Count != 0);
    }

    /// <summary>The player has done his part, whether or not the other one can come.</summary>
    private void Count(Connection connection) =>
        accounts.Change(books => deeds.Each(books, part => part.Count(QuestType.ChallengeGameBuddy, 1, connection.Account, books)));

    private void Refuse(Connection connection, RejectPrivateChallenge refusal)
    {
        var gameCode = accounts.Change(books => books.Find(connection.Account)!.GameCode);
        challenges.Decline(connection.Account, refusal.rejectedRoomID ?? "");
        if (matchmaker.FindRoom(refusal.rejectedRoomID ?? "") is { } room)
            room.Post(() => room.OnInviteRefused(gameCode));
    }
}
