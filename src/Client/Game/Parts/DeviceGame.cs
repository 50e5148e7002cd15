using System.Collections;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>What a server does for other games, a game on the device does here.</summary>
internal sealed class DeviceGame(GameSession game)
{
    /// <summary>What each player has, in seconds: for a turn, and behind it for the whole game.</summary>
    public const int TurnTime = 40, Reserve = 90;

    public void Begin() => game.StartRoutine(SeatPlayers());

    /// <summary>Seats both players and throws the dice for the first move.</summary>
    private IEnumerator SeatPlayers()
    {
        yield return Wait.Until(() => game.Table.Board != null);
        var config = game.Configuration;
        game.Board.Initialize();
        for (int seat = 0; seat < 2; seat++)
        {
            var player = new PlayerInfo
            {
                index = seat,
                id = seat == 0 ? "0" : "1",
                name = config.playerNames?.ElementAtOrDefault(seat),
                playerType = seat == 1 && config.againstAI ? PlayerType.Bot : PlayerType.Self,
            };
            if (config.customBoardSetup)
                BoardData.PlaceTokens(player, config.initialTokenPoints![seat], config.initialTokenStates![seat]);
            else
                BoardData.PlaceTokens(player, config.roomType);
            game.Seats.Add(player);
        }
        var random = game.Stage.Random;
        game.Play.Toss(new Toss { isFirstToss = true, dices = [random.RollDie(), random.RollDie()] });
    }

    /// <summary>The toss is decided.</summary>
    public void Start(int activeIndex)
    {
        if (game.State != GameState.Toss)
            return;
        game.Data.isFirstRoll = true;
        game.Play.Start(new GameStart
        {
            activeIndex = activeIndex,
            gameState = GameState.Active,
            dices = game.Data.GetNextRolls(activeIndex, game.Stage.Random),
            playerCount = 2,
            turnTime = TurnTime,
        });
    }

    /// <summary>The user who leaves has lost, unless the last checker was off already.</summary>
    public void Quit()
    {
        GameReports.GameQuit(game.Configuration, game.AI != null);
        if (UserManager.I.userData == null)
        {
            game.MoveToLobby();
            return;
        }
        var self = game.Data.GetSelfPlayer()!;
        var result = game.Data.GetGameEnd(self.playerState == PlayerState.Completed ? self.index : self.GetOpponentIndex());
        result.gameEndMessage = "WELL_DONE";
        game.Ending.Finish(result);
        game.Leaving.GoOn();
    }
}
