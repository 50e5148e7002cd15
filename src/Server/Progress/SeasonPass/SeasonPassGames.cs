using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;

namespace Ruzizezare.Server.Progress;

/// <summary>Every checker that is borne off in a public game brings season points, and dearer tables bring more of them.</summary>
internal sealed class SeasonPassGames(SeasonPass seasons) : IGameStartPart, IGameEndPart
{
    public void AddTo(GameExtras extras, PlayedGame game, Books books) => extras.WasSeasonPassLive = seasons.IsLive(books, game.Account);

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        if (!game.Extras.WasSeasonPassLive || !game.Config.IsValidModeForSeasonPoints())
            return;
        var points = (int)(game.Player.goalCount * game.Option.spMultiplier);
        seasons.Change(books, game.Account, pass => pass.Points += points);
        result.seasonPoints = points;
    }
}
