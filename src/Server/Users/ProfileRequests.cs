/*
 * Answers a client that asks for another player's profile by game code. The handler finds the
 * account and copies it, together with its profile record, into the answer within one change of
 * the books, and sends the answer after that change is over. A code that leads nowhere is answered
 * too, with the ids of the request and an error code. Nothing is written to the books here.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Users;

/// <summary>Tells players about each other. They know one another by their game codes: an id of a social network proves nothing here.</summary>
internal sealed class ProfileRequests(AccountStore accounts, ServerSettings settings) : IFeature
{
    public void AddTo(MessageHandlers handlers) => handlers.On<GetProfile>(RouterHeader.User, UserPayloadURI.GetProfile, Answer);

    private void Answer(Connection connection, GetProfile wanted)
    {
        _ = connection.Account; // strangers are told nothing
        // A missing code is looked up as an empty one. Null comes out when no account is found,
        // and the answer below turns that into ProfileError.Deleted.
        var found = accounts.Change(books => books.FindByGameCode(wanted.friendGameCode ?? "") is { } account ? Describe(account, books) : null);
        connection.Send(new GetProfileAckMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.GetProfile,
            Payload = new GetProfileAck
            {
                profile = found ?? new() { gameCode = wanted.friendGameCode, fbid = wanted.fbid },
                errorCode = found == null ? ProfileError.Deleted : ProfileError.None,
            },
        });
    }

    /// <summary>
    /// Needs the books of a running change, so it is called from within one. Rating and Trophies go
    /// into the answer as the very objects that the profile holds, not as copies, so changing the
    /// answer would change them too.
    /// </summary>
    private Protocol.Friends.Profile Describe(Account account, Books books)
    {
        var profile = books.Read<Profile>(account.Id);
        var games = profile.Games;
        return new()
        {
            gameCode = account.GameCode,
            name = profile.Name,
            avatarId = profile.AvatarId,
            countryCode = profile.CountryCode,
            coins = account.Gold,
            xp = profile.Xp,
            killCount = games.killCount,
            gamesPlayed = games.gamesPlayed,
            twoGamesWon = games.twoGamesWon,
            privateGamesWon = games.privateGamesWon,
            gamesWon = games.gamesWon,
            winStreak = games.winStreak,
            totalEarnings = games.totalEarnings,
            ruzizezareWins = games.ruzizezareWins,
            gammonWins = games.gammonWins,
            doublesOffered = games.doublesOffered,
            ageInSeconds = (long)(settings.Clock.GetUtcNow() - account.Created).TotalSeconds,
            RatingData = profile.Rating,
            trophyData = profile.Trophies,
        };
    }
}
