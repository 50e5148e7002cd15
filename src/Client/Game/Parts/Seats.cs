using System.Collections;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>Who plays: the players come one by one or all at once, and the board shows them when both are there.</summary>
internal sealed class Seats(GameSession game)
{
    /// <summary>Longer than a game takes to begin if both lines are slow. The server speaks more often than that.</summary>
    private const double LongestPause = 6;

    public bool AreTaken => game.Data.GetPlayers().Count() == 2;

    public void Fill(RoomJoinAck answer)
    {
        if (game.Series is { } series)
            series.Fill(game.Data, answer);
        else
        {
            // A rematch is another game. What the one before still had to show must not come over it.
            game.Data = new GameData(game.Configuration);
            game.Data.Init(answer);
        }
        Purse.ShowAll();
        RecogniseOpponent();
    }

    public void Fill(RoomCheckAck answer)
    {
        game.Data = new GameData(game.Configuration);
        game.Data.Init(answer);
        if (answer.gameEnd == null)
            Purse.ShowAll();
        RecogniseOpponent();
    }

    public void Add(PlayerInfo player)
    {
        if (game.Series is { } series)
        {
            series.AddPlayer(player);
            return;
        }
        game.Data.AddPlayer(player);
        RecogniseOpponent();
        if (game.ShowsSearch)
            game.Search?.UpdatePlayers();
        else if (AreTaken)
            OnMatchFound();
    }

    public void UpdateStats(PlayerStat stat)
    {
        if (game.State is GameState.Active or GameState.Over or GameState.Toss)
            game.Data.AddPlayerStat(stat);
        game.Series?.UpdateStats(stat);
        EventManager.I.TriggerEvent(EventType.PlayerStatFetched, stat.index);
    }

    public void OnMatchFound(bool withSound = true)
    {
        if (withSound)
            game.Board.AfterEntry(static () => AudioManager.I.PlayEffect(AudioClipNames.match));
        game.Board.Initialize();
        game.Board.LoadBoardAssets();
        if (!game.ShowsSearch)
            game.Board.ShowTokenPlacement();
        game.Ending.Hide();
        game.Board.ShowPlayerHandlers(true);
        // After a search it stands already. A friend's table has none, and on a line that has stalled the toss comes right behind him.
        game.Line.Read(false);
        BeforeToss.Show(game.Data, () => game.Line.Read(true));
        EventManager.I.TriggerEvent(EventType.HideMatchingScreen);
        game.Leaving.OnBegun();
        foreach (var modal in new[] { ModalNames.CommonModal, ModalNames.LoaderModal, ModalNames.JoinRoomModal, ModalNames.AllFriendsModal })
            ModalManager.I.CloseModalByName(modal);
        if (game.State == GameState.Matching && game.Data.GetOpponentPlayer() is { } opponent)
            game.StartRoutine(TellWhoIsAwaited(game.Data, opponent.index), nameof(TellWhoIsAwaited));
    }

    /// <summary>The game begins once the server has heard both players. Whoever sits before a still board meanwhile reads that it is the other one's line.</summary>
    private IEnumerator TellWhoIsAwaited(GameData met, int opponent)
    {
        yield return Wait.Seconds(LongestPause);
        if (!IsAwaited() || game.Stage.Time - Network.HeardAt > LongestPause)
            yield break;
        game.Manager.TellPresence(opponent, isThere: false);
        yield return Wait.Until(() => !IsAwaited());
        if (game.Data == met)
            game.Manager.TellPresence(opponent, isThere: true);

        bool IsAwaited() => game.Data == met && AreTaken && game.State == GameState.Matching && !game.Line.IsQueued<Toss>();
    }

    /// <summary>An opponent whom the user was led to keeps the name and face that were shown before, whatever the server says.</summary>
    private void RecogniseOpponent()
    {
        if (game.Kind.GetOpponent(game.Configuration) is { } known && game.Data.GetOpponentPlayer() is { } opponent)
            (opponent.name, opponent.avatarID, opponent.countryCode) = (known.name, known.avatarID, known.countryCode);
    }
}
