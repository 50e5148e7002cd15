using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Play.Table;

public class EndTests
{
    /// <summary>The result arrives while his checker is on its way, and he has another one to move.</summary>
    [Fact]
    public async Task WhoeverIsMovingWhenTheOtherOneGivesUpHasWonAtOnce()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var mover = table.PlayUntil(static player => player.See<GameBoard, bool>(static board => board.isTokenMoving)
            && player.Look(static game => game.activeIndex == game.selfIndex && game.HasMoves(game.selfIndex)));
        table.OpponentOf(mover).Do(static () => GameManager.I.SendGameQuit());
        mover.Live(3);
        Assert.Equal(GameState.Over, mover.Ask(static () => GameManager.I.gameState));
    }
}
