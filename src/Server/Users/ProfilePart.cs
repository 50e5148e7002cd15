using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>The player's name, purse and career. Without it no sign-in is possible.</summary>
internal sealed class ProfilePart(ServerSettings settings)
{
    /// <summary>The lobby opens one arena below the dearest stake that the player can pay, not at that stake.</summary>
    private const int OneArenaBelowTheDearest = 2;

    /// <summary>Of the name that each sign-in gets, by which usage events of one visit are told from those of another.</summary>
    private const int SessionLength = 16;

    public void AddTo(UserPayload record, Account account, Books books)
    {
        var profile = books.Read<Profile>(account.Id);
        record.userId = account.UserId;
        record.gameCode = account.GameCode;
        record.SessionID = books.Secrets.GetHexString(SessionLength, lowercase: true);
        record.name = profile.Name;
        record.countryCode = profile.CountryCode;
        record.avatarId = profile.AvatarId;
        record.diceID = profile.DiceId;
        record.coins = account.Gold;
        record.gems = account.Gems;
        record.betTickets = books.GetTickets(account.Id);
        record.xp = profile.Xp;
        record.pendingLevelUps = profile.PendingLevelUps;
        record.gameStat = profile.Games;
        record.RatingData = profile.Rating;
        record.trophyData = profile.Trophies;
        record.undoNotUsed = !profile.HasReRolled;
        record.now = settings.Clock.GetUtcNow().ToUnixTimeSeconds();
        record.ageInSeconds = (int)(settings.Clock.GetUtcNow() - account.Created).TotalSeconds;
        record.lastGame = books.Read<LastGame>(account.Id).Room;
        record.increasingBetOrder = OneArenaBelowTheDearest;
    }
}
