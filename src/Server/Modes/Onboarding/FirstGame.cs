/*
 * Sets the terms of a free game against the weakest bot, open only to a player for whom FirstGames
 * says it is due. GetRefusal hands the cost in the terms to FirstGames.IsNext, and GetPrize pays
 * out that same cost, though GetPrice takes nothing for it.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Rules.Bots;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Modes.Onboarding;

/// <summary>A new player's first game. It costs nothing and still brings the stake that is named, and no loss is a heavy one.</summary>
internal sealed class FirstGame(FirstGames games) : GameKind
{
    public override bool IsAgainstBot => true;

    public override bool HasRematch => false;

    public override bool Includes(GameTerms terms) => terms is { Mode: GameMode.Onboarding, RoomType: RoomType.Classic, Suite: SuiteType.Regular, IsTournament: false };

    public override JoinError GetRefusal(GameTerms terms, long account, Books books) => games.IsNext(terms.Cost, account, books) ? JoinError.None : JoinError.NotOffered;

    public override double GetIntroduction(GameTerms terms) => 2;

    public override BotLevel GetBotLevel(Room room) => BotLevels.Weakest;

    public override long GetPrice(GameTerms terms) => 0;

    /// <summary>
    /// The win type plays no part, so a win brings exactly the amount that IsNext has compared with
    /// the player's progress.
    /// </summary>
    public override long GetPrize(Room room, WinType winType) => room.Terms.Cost;

    public override long GetPenalty(Room room, WinType winType) => 0;

    public override WinType GetWinTypeIfLeftBy(int seat, GameData game) => WinType.Normal;
}
