using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Server.Rooms;

// The end of a game, quitting, and whether there is another one.
internal sealed partial class Room
{
    private static readonly TimeSpan timeAfterEnd = TimeSpan.FromMinutes(2);
    private static readonly TimeSpan timeToBookAgain = TimeSpan.FromSeconds(2);

    /// <summary>The result waits for the books.</summary>
    private bool IsUnbooked => state == GameState.Over && Seats.Any(static seat => seat.Result is null);

    public void Quit(Seat seat, GameQuit quit)
    {
        if (IsCalledOffBy(seat))
        {
            matchmaker.ForgetSearch(this, seat.Account!.Value, Absence.PlayerLeft, seat.Result?.paid ?? 0);
            HearEnd(seat); // it is none of his, and has cost him nothing
            // At once: an opponent who gives up in the same moment would make him the winner.
            LetBotPlayOn(seat);
        }
        else if (state is GameState.Toss or GameState.Active)
            End(OpponentOf(seat), GetWinTypeWithout(seat), quit);
        else if (!IsUnbooked && !IsAwaitedInNext(seat))
        {
            // A client that hears that its player is free may join another game at once, so the seat has to be free by then.
            matchmaker.Leave(this, seat.Account!.Value, hasQuit: true);
            SayGoodbye(seat, quit);
        }
    }

    /// <summary>He has won a game of a series. Between two of them nobody can leave, so he has given this one up before he could hear of it.</summary>
    private bool IsAwaitedInNext(Seat seat) => seat.Result?.ranks?[seat.Index] == 1 && Kind.KeepsPlayers(this);

    /// <summary>The game waited for nobody, and the player who leaves could not know that it had begun. A client can keep silent about what it has heard, so this
    /// ends when the player throws, and a bot plays on: nobody wins by it. The opponent may have given up by then, and the bot goes on to the next game.</summary>
    private bool IsCalledOffBy(Seat seat) =>
        (state is GameState.Toss or GameState.Active || seat.Result?.ranks?[seat.Index] == 1)
        && seat.IsUnaware && Kind.GoesOnWithoutPlayer(this) && Kind.GetPrice(Terms) > 0;

    /// <summary>Tells what leaving now would cost.</summary>
    public void PredictWinType(Seat seat)
    {
        var winType = GetWinTypeWithout(seat);
        var isOnTicket = IsOnTicket(seat);
        Send(seat, GamePayloadURI.PredictWinType, new PredictWinTypeMessage
        {
            Payload = new PredictWinType
            {
                winType = winType,
                penaltyAmount = Kind.GetPenalty(this, winType),
                ticketPays = isOnTicket ? Terms.Cost : 0,
                question = isOnTicket ? "LOSE_YOUR_TICKET" : null,
            },
        });
    }

    public void AnswerRematch(Seat seat, Rematch answer)
    {
        if (state == GameState.Matching)
        {
            // The news that the other game begins came too late, or was lost with the line.
            if (answer.accepted)
                Welcome(seat);
            else
                Quit(seat, new GameQuit());
            return;
        }
        if (state != GameState.Over || IsUnbooked || IsAwaitedInNext(seat))
            return;
        if (answer.accepted && matchmaker.GetRefusal(Kind, Terms, seat.Account!.Value) is not JoinError.None and var refusal)
        {
            Send(seat, GamePayloadURI.Rematch, new RematchMessage { Payload = new Rematch { message = GameMessages.Explain(refusal) ?? "" } });
            return;
        }
        HearEnd(seat); // or he would not speak of another one
        (seat.WantsRematch, seat.HasGone) = (answer.accepted, !answer.accepted);
        TellOfRematch(seat);
        if (!answer.accepted)
            matchmaker.Leave(this, seat.Account!.Value);
        else if (OpponentOf(seat) is { IsBot: true } bot)
            next.Set(Pause(2, 5), () =>
            {
                bot.WantsRematch = true;
                TellOfRematch(bot);
                StartRematch();
            });
        else if (OpponentOf(seat).WantsRematch)
            // After a silence much comes at once: right behind this wish the same player may say that he goes home, or to another game. That has to be heard before the
            // rematch begins, or he would be led away from it.
            seat.Connection?.WhenHeard(() => Post(() =>
            {
                if (state == GameState.Over && seat.WantsRematch && OpponentOf(seat).WantsRematch)
                    StartRematch();
            }));
        else if (OpponentOf(seat).Account!.Value is var opponent && matchmaker.FindRoomOf(opponent) == this
            && accounts.Change(books => books.Find(opponent)!.Gold < Kind.GetPrice(Terms)))
            // The wish stands, but nobody has to wait for gold that may never come. Older clients lack this key and show it as it stands, so it can be read.
            Send(seat, GamePayloadURI.Rematch, new RematchMessage { Payload = new Rematch { message = "I need more gold first." } });
    }

    /// <summary>Tells the other player whether this one wants another game.</summary>
    private void TellOfRematch(Seat seat) => Send(OpponentOf(seat), GamePayloadURI.Rematch, new RematchMessage
    {
        Payload = new Rematch { accepted = seat.WantsRematch, message = seat.WantsRematch ? "WANT_REMATCH" : "OPPONENT_LEFT" },
    });

    /// <summary>What the opponent has said of another game may be lost with the line.</summary>
    private void RepeatRematch(Seat seat)
    {
        if (seat.Result is { isRematchEnabled: true } && OpponentOf(seat) is { WantsRematch: true } or { HasGone: true })
            TellOfRematch(OpponentOf(seat));
    }

    private void StartRematch()
    {
        if (Players.All(static player => player.WantsRematch) && matchmaker.TryOpenFor([.. Seats.Select(seat => (this, seat))], Terms, MatchType.Rematch))
            return;
        CancelRematch();
        ForgetLater();
    }

    /// <summary>The opponent has left the rematch before it began. A client goes back to the result only if it is shown the whole table of before.</summary>
    private void LeadBack(Seat seat)
    {
        if (!matchmaker.Leave(this, seat.Account!.Value))
            return; // he has gone, too
        ReturnGifts(seat);
        var (last, place) = Before.Single(player => player.Seat.Account == seat.Account);
        var table = last.GetCheckAck(place);
        (table.gameEnd!.isRematchEnabled, table.gameEnd.ShowInterstitialAd, table.gameEnd.gameEndMessage) = (false, false, "OPPONENT_LEFT");
        Send(seat, GamePayloadURI.RoomCheckAck, new RoomCheckAckMessage { Payload = table });
    }

    /// <summary>There will be no other game, and neither player is to blame, so neither is named as the one who refused.</summary>
    private void CancelRematch()
    {
        foreach (var seat in Seats)
        {
            seat.WantsRematch = false;
            Send(seat, GamePayloadURI.Rematch, new RematchMessage { Payload = new Rematch { message = "" } });
        }
    }

    /// <summary>After a while the room is closed, even if a player has not fetched the result or not left.</summary>
    public void ForgetLater()
    {
        if (Kind.KeepsPlayers(this))
            next.Stop();
        else
            next.Set(timeAfterEnd, Forget);
    }

    private void Forget()
    {
        CancelRematch();
        foreach (var player in Players)
            matchmaker.Leave(this, player.Account!.Value);
    }

    private WinType GetWinTypeWithout(Seat loser) => state == GameState.Active ? Kind.GetWinTypeIfLeftBy(loser.Index, game) : WinType.Normal;

    /// <summary>The players hear of no result that was not paid. What cannot be booked now is tried again; until then the game stands
    /// still.</summary>
    /// <param name="quit">The loser has left the game.</param>
    private void End(Seat winner, WinType winType, GameQuit? quit = null)
    {
        clock.Pause();
        state = GameState.Over;
        if (!TryBook(books =>
            {
                PayOut(books, winner, winType, isQuit: quit is not null);
                foreach (var player in Players.Where(player => !player.IsBot && !IsAwaitedInNext(player)))
                    MissedEnd.Note(books, player, OpponentOf(player));
                Save(books);
                foreach (var room in Kind.FindEndedBy(this))
                    books.ForgetRoom(room);
                return true;
            }))
        {
            foreach (var seat in Seats)
                seat.Result = null;
            next.Set(timeToBookAgain, () => End(winner, winType, quit));
            return;
        }
        matchmaker.End(this);
        ForgetLater();
        foreach (var seat in Seats)
            if (quit is null || seat == winner)
            {
                Send(seat, GamePayloadURI.GameEnd, new GameEndMessage { Payload = seat.Result });
                AwaitHearingOfEnd(seat);
            }
            else
            {
                if (!Kind.KeepsPlayers(this))
                    matchmaker.Leave(this, seat.Account!.Value, hasQuit: true);
                SayGoodbye(seat, quit);
            }
        foreach (var seat in Seats)
            seat.News.ForEach(news => seat.Connection?.Send(news));
        SendWatchers(GamePayloadURI.GameEnd, new GameEndMessage { Payload = watchersResult });
        if (!Players.Any() && !Kind.KeepsPlayers(this))
            matchmaker.Close(this);
        Kind.OnEnded(this, winner);
    }

    private void SayGoodbye(Seat seat, GameQuit quit)
    {
        Send(seat, GamePayloadURI.QuitGameAck, new GameQuitMessage
        {
            Payload = new GameQuit
            {
                index = seat.Index,
                gameEnd = seat.Result,
                forceQuit = quit.forceQuit,
                quittingForChallenge = quit.quittingForChallenge,
            },
        });
        // He need not wait for it, and the room may be gone by then.
        seat.Connection?.WhenHeard(() => HearEnd(seat));
    }

    /// <summary>A client that has asked how the game stands before it heard the result takes no notice of it. So this waits for its turn.</summary>
    private void AwaitHearingOfEnd(Seat seat) => seat.Connection?.WhenHeard(() => Post(() => HearEnd(seat)));

    private void HearEnd(Seat seat)
    {
        if (seat.Account is { } account)
            accounts.Change(books => MissedEnd.Forget(books, account));
    }
}
