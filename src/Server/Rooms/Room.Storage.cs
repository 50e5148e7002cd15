using Microsoft.Data.Sqlite;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Rooms;

// A game outlives its server: it is written down whenever something is decided, and the next server goes on with it.
internal sealed partial class Room
{
    private bool isAsleep; // until the first player is back; the clocks stand
    private bool isClosed;

    /// <summary>The accounts of those who sit here.</summary>
    public IEnumerable<long> Accounts => Players.Select(static player => player.Account!.Value);

    /// <summary>Takes a game up where the last server left it. To be called before clients can reach the room.</summary>
    public void Restore(StoredRoom stored)
    {
        state = stored.Game.gameState;
        stored.Game.matchType = MatchType.None; // all who are listed sit at this table, also in a tournament
        game.Init(stored.Game);
        game.InitPointsData();
        game.isFirstRoll = stored.IsFirstRoll;
        foreach (var (i, seat) in stored.Seats.Index())
        {
            var player = game.GetPlayer(i)!;
            player.killCount = seat.KillCount;
            seats[i] = new Seat(player, seat.Account, settings.LineClock)
            {
                ReRolls = seat.ReRolls,
                DoublesOffered = seat.DoublesOffered,
                HasSeenDice = seat.HasSeenDice,
                Extras = seat.Extras,
                Result = seat.Result,
            };
            Introduce(seats[i]!);
        }
        CountPips();
        isAsleep = true;
        (IsPlaying, HasEnded) = (state != GameState.Over, state == GameState.Over);
    }

    /// <summary>A change of the books that undoes itself when it answers false. A disk that is full stops no game.</summary>
    private bool TryBook(Func<Books, bool> change)
    {
        try
        {
            return accounts.TryChange(change);
        }
        catch (SqliteException error)
        {
            settings.Log($"The books of a game cannot be written: {error.Message}");
            return false;
        }
    }

    private void Book(Action<Books> change) => TryBook(books =>
    {
        change(books);
        return true;
    });

    private bool IsKept => accounts.IsKept && (Players.Any() || Kind.KeepsPlayers(this));

    private void Save()
    {
        if (!IsKept)
            return;
        var json = WriteDown(); // before the books are open: everybody waits for them, three times a turn
        Book(books => books.WriteRoom(Id, json));
    }

    private void Save(Books books)
    {
        if (IsKept)
            books.WriteRoom(Id, WriteDown());
    }

    private string WriteDown()
    {
        var picture = Describe([.. Seats.Select(static seat => seat.Player.GetPlayerInfo())]);
        if (state == GameState.Active)
            picture.players![game.activeIndex].penaltyTimeLeft = clock.ReserveLeft;
        return new StoredRoom
        {
            Terms = Terms,
            Game = picture,
            IsFirstRoll = game.isFirstRoll,
            Seats = [.. Seats.Select(static seat => new StoredSeat
            {
                Account = seat.Account,
                ReRolls = seat.ReRolls,
                DoublesOffered = seat.DoublesOffered,
                KillCount = seat.Player.killCount,
                HasSeenDice = seat.HasSeenDice,
                Extras = seat.Extras,
                Result = seat.Result,
            })],
        }.Write();
    }

    /// <summary>Goes on with a game that has come over from the last server.</summary>
    public void WakeUp()
    {
        if (!isAsleep)
            return;
        isAsleep = false;
        // As after a line that breaks, the others have their reserve to come back, also to an offer of which they may not have heard.
        if (state is GameState.Toss or GameState.Active)
            foreach (var absent in Players.Where(static player => player is { IsBot: false, Connection: null }))
                absent.IsAway = true;
        if (state == GameState.Active)
            clock.Start(game.timeLeft, Active.Player.penaltyTimeLeft, RunOutOfTime);
        GoOn();
        Kind.OnWoken(this);
    }

    /// <summary>Something failed in the middle, and no player is connected who could go on: the game goes on by itself.</summary>
    private void PreventStandstill()
    {
        if (isAsleep || isClosed || next.IsSet || state is not (GameState.Toss or GameState.Active) || state == GameState.Active && clock.IsRunning && !Active.IsBot)
            return;
        settings.Log("A game stood still.");
        next.Set(Pause(2), GoOn);
    }

    /// <summary>Sees to the next thing that has to happen.</summary>
    private void GoOn()
    {
        if (state == GameState.Toss)
            AfterToss();
        else if (state == GameState.Over)
            ForgetLater();
        else if (game.isDoubleActive)
            AwaitAnswer();
        else if (Active.Player.playerState == PlayerState.DiceRoll)
            AwaitRoll();
        else
            PlayOn();
    }
}
