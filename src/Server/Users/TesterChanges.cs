using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Users;

/// <summary>Gives testers the purse, the level and the rating that they want to try something with. Servers for players refuse.</summary>
internal sealed class TesterChanges(AccountStore accounts, GameTables tables, ServerSettings settings) : IFeature
{
    private const int Unchanged = -1;

    public void AddTo(MessageHandlers handlers) => handlers.On<CustomDataUpdate>(RouterHeader.User, UserPayloadURI.CustomDataUpdate, (connection, wish) =>
    {
        if (!settings.IsDevelopment)
            throw new WireException("A player wants what only testers get.");
        connection.Send(new CustomUpdateMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.CustomDataUpdate,
            Payload = accounts.Change(books => Apply(books, connection.Account, wish)),
        });
    });

    /// <summary>Answers with what has changed.</summary>
    private CustomDataUpdate Apply(Books books, long account, CustomDataUpdate wish)
    {
        SetPurse(books, account, wish);
        books.Change<Profile>(account, profile =>
        {
            if (wish.level >= 0 || wish.xp >= 0)
                SetXp(profile, (int)tables.Levels.GetMinXpForLevel(wish.level) + Math.Max(0, wish.xp), wish.showLevelup);
            if (wish.userRating >= 0)
                profile.Rating.Rating = wish.userRating;
        });
        return new CustomDataUpdate
        {
            gold = wish.gold,
            gems = wish.gems,
            level = wish.level,
            xp = wish.xp,
            showLevelup = wish.showLevelup,
            userRating = wish.userRating,
            superBoostTime = Unchanged,
            seasonPassTier = Unchanged,
            xpBoostWinStreak = Unchanged,
            onARollWinCount = Unchanged,
            onARollRecoverCount = Unchanged,
            reroZurerPoints = Unchanged,
            reroZurerDiceRolls = Unchanged,
            vadavariReroPoints = Unchanged,
            vadavariReroDiceRolls = Unchanged,
        };
    }

    private static void SetPurse(Books books, long account, CustomDataUpdate wish)
    {
        var purse = books.Find(account)!;
        books.Give(account, wish.gold < 0 ? 0 : wish.gold - purse.Gold, wish.gems < 0 ? 0 : wish.gems - purse.Gems);
    }

    /// <summary>Levels that are to be celebrated bring their rewards; those that the player has no more bring none.</summary>
    private void SetXp(Profile profile, int xp, bool celebrates)
    {
        if (celebrates && xp > profile.Xp)
        {
            profile.AddXp(xp - profile.Xp, tables.Levels);
            return;
        }
        profile.Xp = xp;
        profile.PendingLevelUps.RemoveAll(level => level > tables.Levels.GetLevelForXp(xp));
    }
}
