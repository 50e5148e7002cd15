using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Game;

/// <summary>How a game ends, and what shows then.</summary>
internal sealed class Ending(GameSession game)
{
    /// <summary>Medals and meters count together before the result shows, and it tells the same once more.</summary>
    public const double TimeToCount = .5;

    /// <summary>The result has come, and the board still shows the last moves. The player may close the program meanwhile, and the server tells him no more.</summary>
    public void Announce(GameEnd result)
    {
        if (game is { Series: null, Configuration.isSpectator: false })
            UnseenEnd.Keep(result, game.Data);
    }

    public void End(GameEnd result, bool fromRCA)
    {
        // A result that names no winner is none. What the room check brings then has to do.
        if (!fromRCA && (result.ranks == null || result.winScores == null))
        {
            game.CatchingUp.Begin();
            return;
        }
        ModalManager.I.CloseLoaderModal();
        ModalManager.I.CloseModalByName(ModalNames.DoublingOffer);
        if (game.Series is { } series)
        {
            series.EndGame(result, fromRCA);
            return;
        }
        if (game.Configuration.isRemoteGame)
            UnfinishedGame.Forget();
        else
            GameReports.DeviceGameEnded(game.Configuration, result.ranks?.ElementAtOrDefault(game.Data.selfIndex) == 1);
        Finish(result, fromRCA);
    }

    public void Finish(GameEnd result, bool fromRCA = false)
    {
        var config = game.Configuration;
        Book(result, fromRCA);
        bool hasWon = game.Data.GetSelfPlayer() is { rank: 1 };
        // An opponent who has just been left says no word of good-bye.
        if (!result.IsGivenUp && game.Kind.GetFarewell(config, result.winType, hasWon) is { } farewell)
            result.gameEndMessage = farewell;
        game.State = GameState.Over;
        game.Board.OnGameEnd();
        if (game.Leaving.FollowsChallenge())
            return;
        if (!hasWon || !game.Board.Explain(TrackerType.OnGameWin, () => Show(result)))
            Show(result);
    }

    public void Book(GameEnd result, bool fromRCA)
    {
        foreach (var player in game.Data.GetPlayers())
            player.rank = result.ranks?.ElementAtOrDefault(player.index) ?? 0;
        if (game.Configuration is { isRemoteGame: true, isSpectator: false })
            game.Purse.Close(result, fromRCA);
    }

    private void Show(GameEnd result)
    {
        if (game.Configuration is { isRemoteGame: true, isSpectator: false })
            UnseenEnd.Keep(result, game.Data);
        if (result.ShowInterstitialAd)
            game.ShowWhenFree(WaitlistType.AdsManager, checkNoAd: true, static () => AdBreaks.Show(IaaAdType.EndGameAd, static () => { }));
        game.ShowWhenFree(WaitlistType.GameEndScreen, checkNoAd: true, () =>
        {
            UnseenEnd.ForgetOnceSeen();
            game.Manager.gameEndScreen?.Initialize(result);
            FirebaseManager.LogEvent("game_end_screen");
        }, result.ShowInterstitialAd ? double.PositiveInfinity : TimeToCount);
    }

    /// <summary>Another game takes the place of the result.</summary>
    public void Hide()
    {
        game.Manager.gameEndScreen?.Hide();
        game.Table.Banner?.Active = false;
    }

    public void OnRematch(Rematch answer)
    {
        if (game.State == GameState.Over)
            game.Manager.gameEndScreen?.OnRematchResponse(answer);
    }
}
