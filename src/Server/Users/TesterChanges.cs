/*
 * Handles a tester's wish for other values, such as gold or a rating, and throws unless the server
 * runs in development. The handler prepares an answer whose fields stand at unchanged and hands it
 * with the wish to the tester parts. Those, Purse and Rating among them, book what concerns them
 * and enter it in the answer, which then goes back.
 */
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Users;

/// <summary>Gives testers what they want to try something with. Servers for players refuse.</summary>
internal sealed class TesterChanges(Parts<ITesterPart> parts, ServerSettings settings) : IFeature
{
    /// <summary>
    /// Negative because 0 can be wished for: Purse and Rating take only values below 0 as no wish.
    /// </summary>
    private const int Unchanged = -1;

    public void AddTo(MessageHandlers handlers) => handlers.OnClaim<CustomDataUpdate>(RouterHeader.User, UserPayloadURI.CustomDataUpdate, (wish, account, books) =>
    {
        if (!settings.IsDevelopment)
            throw new WireException("A player wants what only testers get.");
        var news = new CustomDataUpdate
        {
            gold = Unchanged,
            gems = Unchanged,
            level = Unchanged,
            xp = Unchanged,
            userRating = Unchanged,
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
        parts.Each(books, part => part.Apply(wish, news, account, books));
        return new CustomUpdateMessage { Payload = news };
    });
}
