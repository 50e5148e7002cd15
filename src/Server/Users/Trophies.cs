/*
 * Books the trophies of a finished game and remembers which ones the player has seen. At the end
 * of a game in a mode that counts, the profile gets the gain or loss and the result tells the
 * change. A separate request from the client copies the current and highest totals into the viewed
 * ones.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Games;

namespace Ruzizezare.Server.Users;

/// <summary>The trophies that games win and lose.</summary>
internal sealed class Trophies(AccountStore accounts) : IFeature, IGameEndPart
{
    public void AddTo(MessageHandlers handlers) => handlers.On(RouterHeader.User, UserPayloadURI.UpdateViewedTrophies, View);

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        if (!game.Config.IsValidModeForTrophy())
            return;
        var profile = books.Read<Profile>(game.Account);
        var trophies = profile.Trophies;
        // Nobody loses trophies that were never won.
        var change = game.IsWinner ? game.Option.trophyGain : -Math.Min(game.Option.trophyLoss, trophies.Trophy);
        // With 5 trophies and a loss of 8 the change is -5, so the total stops at 0.
        trophies.Trophy += change;
        trophies.MaxTrophyReached = Math.Max(trophies.MaxTrophyReached, trophies.Trophy);
        books.Write(game.Account, profile);
        // Tells what was really booked, -5 in that example, not the loss that the option names.
        result.trophyDelta = new TrophyData { Trophy = change };
    }

    /// <summary>The player has seen the trophies that were won so far.</summary>
    private void View(Connection connection) => accounts.Change(books => books.Change<Profile>(connection.Account, static profile =>
        (profile.Trophies.LastViewedTrophies, profile.Trophies.MaxViewedTrophies) = (profile.Trophies.Trophy, profile.Trophies.MaxTrophyReached)));
}
