/*
 * Counts the checkers borne off in each turn and reports them with the rolls they earn, then
 * credits the rolls when the game ends. The turn's part only writes news and leaves the books
 * alone; the end's part reads the sums in the result and pays them through AmmoPass.AddRolls.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;

namespace Ruzizezare.Server.Passes;

/// <summary>Checkers that are borne off in public games earn rolls, in steps, and dearer tables pay more.</summary>
internal sealed class PassGames(IEnumerable<AmmoPass> passes) : IGameTurnPart, IGameEndPart
{
    public void AddTo(TurnSwitch news, PlayedGame game, IReadOnlyList<TokenMove> moves, Books books)
    {
        var borneOff = moves.Count(static move => move.toBearingOff);
        if (borneOff == 0 || !game.Config.IsValidModeForReroZurer(isReroZurerAmmoEnabledForGame: false))
            return;
        foreach (var pass in passes.Where(pass => pass.CountsFor(books, game.Account)))
        {
            // The payout is a total for all checkers so far, so a turn earns the difference. If 4
            // checkers pay 2 rolls and 6 pay 5, going from 4 to 6 brings 3.
            var (payout, before) = (pass.GetPayout(game.Option), game.Extras.Ammo.GetValueOrDefault((int)pass.Ammo).ammoPicked);
            (news.ammoDelta ??= [])[(int)pass.Ammo] = new()
            {
                ammoPicked = borneOff,
                ammoRewardAwarded = AmmoPayout.GetTotalReward(payout, before + borneOff) - AmmoPayout.GetTotalReward(payout, before),
            };
        }
    }

    /// <summary>An event that has ended during the game takes nothing more.</summary>
    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        // AddRolls would save rolls for the next round while the event rests, so the entry is
        // removed instead, and the result does not promise them either.
        foreach (var pass in passes)
            if (!pass.IsLive(books, game.Account))
                result.ammoDelta?.Remove((int)pass.Ammo);
            else if (result.ammoDelta?.GetValueOrDefault((int)pass.Ammo).ammoRewardAwarded is > 0 and var rolls)
                pass.AddRolls(books, game.Account, rolls);
    }
}
