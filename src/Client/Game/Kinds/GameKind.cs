using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>
/// What a kind of game decides on this side: who is met and how, what ends it, and what follows. This one is the open game on a server, for a
/// stake and against any player. Other kinds override what they do differently. One object serves all games of its kind, so it keeps nothing of
/// a single one.
/// </summary>
public class GameKind
{
    protected static GameManager Manager => GameManager.I;

    /// <summary>Where the server hears of these games. A header of its own is listened to without further ado.</summary>
    public virtual string RouterHeader => Protocol.Wire.RouterHeader.Game;

    /// <summary>Both throw a die to see who begins. Else the first turn comes at once.</summary>
    public virtual bool BeginsWithToss => true;

    /// <summary>A game of other players can be watched.</summary>
    public virtual bool CanBeWatched => false;

    /// <summary>The user can leave in the middle.</summary>
    public virtual bool CanBeLeft => true;

    /// <summary>The opponent is a player with a profile, who can be talked to and asked for another game.</summary>
    public virtual bool IsAgainstPeople => true;

    /// <summary>The game is one of those that the user's profile tells of.</summary>
    public virtual bool CountsInStatistics => true;

    /// <summary>The advert that may come after a turn.</summary>
    public virtual IaaAdType AdvertAfterTurn => IaaAdType.MidGameAd;

    /// <summary>At the end an advert can be watched for something on top.</summary>
    public virtual bool HasAdvertAtEnd => true;

    /// <summary>The board that every table of this kind has, whatever the players own; null for theirs.</summary>
    public virtual string? BoardId => null;

    /// <summary>What stands at the table for such a game; null for the variant that is played.</summary>
    public virtual string? Title => null;

    /// <summary>The gold that stands at the table: what a plain win brings.</summary>
    public virtual long GetPot(GameConfiguration game) => game.GetWinAmount(Manager.gameData?.betPool ?? game.roomCost, WinType.Normal);

    /// <summary>A search for an opponent of its own, for the lobby (without a board) and for the table. It is an <see cref="IMatchingScreen"/>,
    /// or shows what its <see cref="IGameSeries"/> tells it; null for the usual one.</summary>
    public virtual Node? MakeMatchingScreen(IGameBoard? board) => null;

    /// <summary>An end of its own, for the table. It is an <see cref="IGameEndScreen"/>; null for the usual one.</summary>
    public virtual Node? MakeEndScreen() => null;

    /// <summary>Whom the user goes to, if that is settled before the server seats an opponent. None is searched for then.</summary>
    public virtual PlayerMiniInfo? GetOpponent(GameConfiguration game) => null;

    /// <summary>What the opponent says before the game; null for nothing. Like all that he says here, a key of the texts.</summary>
    public virtual string? GetGreeting(GameConfiguration game) => null;

    /// <summary>What the opponent says in the end; null for what the server has him say.</summary>
    public virtual string? GetFarewell(GameConfiguration game, WinType winType, bool hasWon) => null;

    /// <summary>A player who leaves a running game loses what he has put in.</summary>
    public virtual bool CostsToLeave(GameConfiguration game) => game.roomCost > 0;

    /// <summary>Asked instead of the usual question when the user wants to leave in the middle.</summary>
    public virtual string? GetQuitQuestion(GameConfiguration game) => null;

    /// <summary>What the game that begins is part of; null when it stands for itself.</summary>
    internal virtual IGameSeries? MakeSeries(GameSession game) => null;

    /// <summary>What the way to the next game is called on the end screen; null if there is none.</summary>
    public virtual string? NextGame => "NEXT";

    /// <summary>A player who has won may want to go on with the next one.</summary>
    public virtual bool HasNextGameAfterWin => true;

    /// <summary>What the way back is called there, where it doesn't lead to the lobby as such.</summary>
    public virtual string? WayBack => null;

    /// <summary>Whether the user may play another game of the kind; if not, he is told why.</summary>
    public virtual bool MayPlayAgain() => true;

    /// <summary>Leads from the end of a game to the next one.</summary>
    public virtual void PlayNext(GameConfiguration last)
    {
        FirebaseManager.LogEvent("game_new_match");
        if (!CanPay(last, "game_end", afterAllIn: last.isAllInBet))
            return;
        // Who has lost everything has come by new gold since, and may have paid for it.
        if (last.isAllInBet && Manager.LastRank != 1)
            BeforeGame.AskToGoAllIn(Begin);
        else
            Begin();

        void Begin()
        {
            if (last.isAllInBet)
                last.roomCost = UserManager.I.userData!.gold;
            (last.matchType, last.gameStartSource, last.roomId) = (MatchType.None, GameStartSource.NextButton, "");
            BeforeGame.Start(last, () => PlayAnother(last));
        }
    }

    /// <summary>Leads to the same game once more, against the same opponent.</summary>
    protected static void PlayAgain(GameConfiguration last, string source)
    {
        FirebaseManager.LogEvent("game_new_match");
        if (!CanPay(last, source))
            return;
        (last.roomId, last.resumeGame, last.matchMakingFromRematch) = ("", false, true);
        PlayAnother(last);
    }

    /// <summary>Leads from the end of a game to where the user came from.</summary>
    public virtual void GoBack() => Manager.MoveToLobby();

    /// <summary>Whether the user has the stake for another game like this; if not, he is offered what is missing.</summary>
    /// <param name="isRematch">No ticket pays for that.</param>
    public static bool CanPay(GameConfiguration game, string source, bool afterAllIn = false, bool isRematch = false)
    {
        var stake = game.isAllInBet ? game.GetBetOption().betAmount : game.roomCost;
        if (stake < 1 || UserManager.I.userData is { } user && (user.gold >= stake || !isRematch && user.HasTicketFor(game)))
            return true;
        ModalManager.I.OpenLowGoldModal(game, source, afterAllIn);
        return false;
    }

    /// <summary>Begins another game without a visit to the lobby.</summary>
    protected static void PlayAnother(GameConfiguration game)
    {
        var end = Manager.gameEndScreen;
        Manager.Reload();
        Manager.Init(game);
        end?.Hide();
    }
}
