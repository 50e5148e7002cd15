using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Rooms;

/// <summary>A player or bot who comes into a room; a bot has neither account nor connection.</summary>
internal sealed record Guest(PlayerInfo Card, long? Account = null, Connection? Connection = null);

// Coming and going.
internal sealed partial class Room
{
    private static readonly TimeSpan timeToComeBack = TimeSpan.FromSeconds(20), timeToKeepCode = TimeSpan.FromMinutes(5);

    private bool isIntroduced; // the players have had the time to see each other

    /// <summary>Where the players sat whose games had ended. Forgotten when this one begins, or a long series of games would be kept whole.</summary>
    public IReadOnlyList<(Room Last, Seat Seat)> Before { get; set; } = [];

    /// <summary>Seats a player or a bot in the free chair.</summary>
    public void Enter(Guest guest)
    {
        var seat = SitDown(guest);
        if (seats[1 - seat.Index] is { } waiting)
        {
            Send(waiting, GamePayloadURI.PlayerAdded, new PlayerInfoMessage { Payload = GetCard(seat, waiting) });
            AwaitHearing(waiting);
        }
        if (seat.Account is not null)
            Welcome(seat);
        Kind.OnSeatsChanged(this);
        GoOnMatching();
    }

    public void EnterBot() => EnterBot(Seats.Single().Player.GetPlayerInfo());

    /// <param name="peer">A player whose card the bot's is modelled on.</param>
    public void EnterBot(PlayerInfo peer) => Enter(new Guest(Kind.DescribeBot(this, peer, tables, random)));

    /// <summary>Seats two players who have agreed on another game.</summary>
    public void EnterTogether(IReadOnlyList<Guest> guests)
    {
        foreach (var guest in guests)
            SitDown(guest);
        if (IsRematch)
            foreach (var (_, last) in Before)
                seats[last.Index]!.Extras.Wins = last.Result!.winScores![last.Index];
        Kind.OnSeatsChanged(this);
        foreach (var player in Players)
            Welcome(player);
        GoOnMatching();
    }

    /// <summary>Answers a join, also one that is repeated because the first answer was lost.</summary>
    public void Welcome(Seat seat)
    {
        if (state == GameState.Matching)
            Send(seat, GamePayloadURI.RoomJoinAck, new RoomJoinAckMessage { Payload = GetJoinAck(seat) });
        else
            ShowState(seat);
        AwaitHearing(seat);
    }

    /// <summary>Before the news of an opponent comes, a player can call the search off or leave the last game's table, and must not pay for a game without
    /// sitting in it. So the game waits until the player is heard, unless it would go on without him.</summary>
    private void AwaitHearing(Seat seat)
    {
        seat.IsUnaware |= state == GameState.Matching && Seats.Count() == 2 && Kind.MayBegin(this) && !Kind.GoesOnWithoutPlayer(this);
        if (!seat.IsUnaware || seat.Connection is not { } connection)
            return;
        var opponent = seats[1 - seat.Index];
        connection.WhenHeard(() => Post(() =>
        {
            // The player may be on another line by now, or another opponent may have come.
            if (seat.Connection != connection || state == GameState.Matching && seats[1 - seat.Index] != opponent)
                return;
            seat.IsUnaware = false;
            BeginOnceHeard();
        }));
    }

    /// <summary>A player has gone who was still waiting, or whose game has ended.</summary>
    /// <param name="isReplaced">A bot is to take the player's place.</param>
    public void OnLeft(long account, bool isEmpty, bool isReplaced)
    {
        if (Seats.FirstOrDefault(seat => seat.Account == account) is not { } seat)
            return; // a bot has his place already
        if (state == GameState.Over)
            Book(books => MissedEnd.LeaveTable(books, account));
        if (isEmpty)
            CloseForGood();
        else if (state == GameState.Over)
        {
            var hasSaidSo = seat.HasGone;
            (seat.Connection, seat.WantsRematch, seat.HasGone) = (null, false, true);
            // Whoever follows a friend from the result to his table says no word. When a rematch begins, both have left.
            if (!hasSaidSo && seat.Result is { isRematchEnabled: true } && OpponentOf(seat).Account is { } other && matchmaker.FindRoomOf(other) == this)
                TellOfRematch(seat);
            if (OpponentOf(seat) is { IsBot: true, Account: { } companion })
                matchmaker.Leave(this, companion); // no opponent is left to play with
            Kind.OnSeatsChanged(this);
        }
        else if (state != GameState.Matching)
            LetBotPlayOn(seat);
        else if (IsRematch)
            LeadBack(OpponentOf(seat));
        else
        {
            if (!isReplaced && seats[1 - seat.Index] is { Account: not null } other)
                ReturnGifts(other);
            seats[seat.Index] = null;
            game.RemovePlayer(seat.Index);
            if (isReplaced)
            {
                var card = seat.Player.GetPlayerInfo();
                card.isBot = true;
                SitDown(new Guest(card));
            }
            Kind.TellOfLeaving(this, seat, isReplaced);
            Kind.OnSeatsChanged(this);
            GoOnMatching();
        }
    }

    /// <summary>The player called the game off before he could hear of it. The others need not know.</summary>
    private void LetBotPlayOn(Seat gone)
    {
        gone.Player.isBot = true;
        var bot = seats[gone.Index] = new Seat(gone.Player, account: null, settings.LineClock) { HasSeenDice = gone.HasSeenDice, Result = gone.Result };
        Introduce(bot);
        Save();
        if (gone.IsAway && state != GameState.Over)
            TellOfLine(bot, isAway: false);
        Kind.OnSeatsChanged(this);
        if (state == GameState.Active && Active == bot)
            GoOn();
    }

    /// <summary>Whether a waiting player is connected: no opponent is sent to an empty chair. The matchmaker looks from outside.</summary>
    public bool IsAnybodyThere => Seats.All(static seat => seat.Connection is not { IsRetired: true });

    /// <summary>A line has broken. A game goes on, and the opponent knows why nothing happens; a player who still waits for one has a while to come
    /// back, and then gets the stake back.</summary>
    public void OnDisconnected(Connection connection) => Post(() =>
    {
        if (Seats.FirstOrDefault(seat => seat.Connection == connection) is not { } seat)
            return;
        if (state == GameState.Over)
            seat.WantsRematch = false; // the word that takes it back may be lost with the line
        else if (state != GameState.Matching)
            TellOfLine(seat, isAway: true);
        else if (Seats.Count() == 1 || !Kind.MayBegin(this))
        {
            seat.IsAway = true;
            AwaitReturn();
        }
    });

    /// <summary>Its only player has been away for a while, and no friend is to wait for him there. The matchmaker looks from outside.</summary>
    public bool IsDeserted { get; private set; }

    private void AwaitReturn() => next.Set(timeToComeBack, () =>
    {
        // He has told friends the code, and may be carrying his laptop to them.
        IsDeserted = Kind.IsByInvitation && Terms.ChallengedCode is null && Seats.Count() == 1;
        if (!IsDeserted)
        {
            ForgetAbsent();
            return;
        }
        // Whoever accepts one may leave a game of his own for it, and pay for that.
        EndInvitations(isTimeOver: false);
        next.Set(timeToKeepCode, ForgetAbsent);
    });

    private void ForgetAbsent()
    {
        foreach (var absent in Players.Where(static player => player.IsAway).ToArray())
            matchmaker.ForgetSearch(this, absent.Account!.Value);
    }

    /// <summary>After the end a client asks for nothing when its line is back, and still has to hear whether the opponent wants another game.</summary>
    public void OnLineBack(Connection connection) => Post(() =>
    {
        if (state != GameState.Over || Seats.FirstOrDefault(seat => seat.Account == connection.Account) is not { IsAway: false, HasGone: false } seat || seat.Connection == connection)
            return;
        var former = seat.Connection; // none yet if it is the server that has begun anew
        (seat.Connection, seat.WantsRematch) = (connection, false);
        // To hear it the client brings up the result again, and the advert before that was seen.
        seat.Result?.ShowInterstitialAd = false;
        // That he has heard the result may be lost with the line, too. His program shows it, or asks for it now. Where the answer hides it, he is told in words.
        if (connection.Run is { } run && run == former?.Run && !Kind.HidesResult(this))
            AwaitHearingOfEnd(seat);
        if (former is null || connection.Run == former.Run || connection.Device != former.Device)
            RepeatRematch(seat);
        else if (seat.Result is { isRematchEnabled: true })
        {
            // The program has begun anew, and its player stands in the lobby. He keeps his seat, for he may still have to hear how the game has ended.
            (seat.HasGone, OpponentOf(seat).WantsRematch) = (true, false);
            TellOfRematch(seat);
        }
    });

    /// <summary>A line has fallen silent. The opponent need not wait until it is given up to know why nothing happens.</summary>
    public void OnSilent(Connection connection) => Post(() =>
    {
        if (state is GameState.Toss or GameState.Active && Seats.FirstOrDefault(seat => seat.Connection == connection) is { } seat)
            NoticeSilence(seat);
    });

    /// <summary>It may be broken, or speak again.</summary>
    private void NoticeSilence(Seat seat)
    {
        if (seat.IsAway || seat.Connection is not { IsSilent: true } line)
            return;
        TellOfLine(seat, isAway: true);
        line.WhenHeard(() => Post(() =>
        {
            if (!seat.IsAway || seat.Connection != line)
                return;
            OnReturned(seat);
            if (game.isDoubleActive && seat != Active)
                ShowState(seat); // his time to answer has begun anew
        }));
    }

    private void OnReturned(Seat seat)
    {
        // Once a game is over, its players may have left the table already.
        if (state == GameState.Over)
            seat.IsAway = false;
        else if (state != GameState.Matching)
        {
            TellOfLine(seat, isAway: false);
            AskAgain(seat);
        }
        else
        {
            var wasDeserted = IsDeserted;
            seat.IsAway = false;
            GoOnMatching();
            if (wasDeserted)
                RenewInvitations(seat);
        }
    }

    private void TellOfLine(Seat seat, bool isAway)
    {
        seat.IsAway = isAway;
        if (seats[1 - seat.Index] is not { } other)
            return;
        var card = GetCard(seat, other);
        if (isAway)
            card.playerState = PlayerState.Left;
        Send(other, GamePayloadURI.PlayerAdded, new PlayerInfoMessage { Payload = card });
        SendWatchers(GamePayloadURI.PlayerAdded, new PlayerInfoMessage { Payload = card });
    }

    private Seat SitDown(Guest guest)
    {
        var card = guest.Card;
        card.index = seats[0] is null ? 0 : 1;
        card.penaltyTimeLeft = Option.penaltyTime;
        if (BoardText.ReadPlaces(Terms.TestSetup?.initialBoardSetup, card.index, GameConfiguration.GetTokenCount(Terms.RoomType)) is { } places)
            BoardData.PlaceTokens(card, places);
        else if (Terms.TestSetup is { initialTokenPoints: { } points, initialTokenStates: { } states })
            BoardData.PlaceTokens(card, points[card.index], states[card.index]);
        else
            BoardData.PlaceTokens(card, Terms.RoomType);
        var seat = seats[card.index] = new Seat(game.AddPlayer(card)!, guest.Account, settings.LineClock) { Connection = guest.Connection };
        game.InitPointsData();
        Introduce(seat);
        if (seat.Account is not null)
            Book(books => features.AtStart.Each(books, part => part.AddTo(seat.Extras, Show(seat), books)));
        MarkCheckers();
        return seat;
    }

    private void Introduce(Seat seat)
    {
        if (seat is { Account: null, Player.playerStat: { } bot })
            matchmaker.Introduce(bot);
    }

    /// <summary>The best players of the league are announced before the toss.</summary>
    private double TimeForStars => Seats.Any(static seat => !string.IsNullOrEmpty(seat.Player.EntryEffectsId)) ? 3 : 0;

    /// <summary>It was opened for two players who have just played each other, and is for nobody else.</summary>
    public bool IsRematch => game.gameConfig.matchType == MatchType.Rematch;

    /// <summary>Sees to an opponent, or to the beginning.</summary>
    public void GoOnMatching()
    {
        if (state != GameState.Matching)
            return;
        isIntroduced = IsDeserted = false;
        if (Seats.Count() == 2 && Kind.MayBegin(this))
            // Who plays the same opponent again needs no introduction.
            next.Set(Pause(IsRematch ? 2 : Kind.GetIntroduction(Terms) + TimeForStars), EndIntroduction);
        else if (Players.Any(static player => player.IsAway))
            AwaitReturn();
        else if (Seats.Count() == 1 && Players.Any())
            AwaitOpponent();
        else
            next.Stop(); // a bot waits until it is sent away
    }

    /// <summary>The news of the opponent may still be on its way to a player. He has a while to be heard, and then the other one gets another opponent: a bot, if there are any.</summary>
    private void EndIntroduction()
    {
        isIntroduced = true;
        next.Set(timeToComeBack, () =>
        {
            foreach (var absent in Players.Where(static player => player.IsUnaware).ToArray())
                matchmaker.ForgetSearch(this, absent.Account!.Value, Absence.GameLost);
            // Or the same one could come again, and keep silent again.
            if (settings.HasBots && Kind.GetTimeToBot(Terms) is not null)
                matchmaker.SeatBot(this);
        });
        BeginOnceHeard();
    }

    private void BeginOnceHeard()
    {
        if (state == GameState.Matching && isIntroduced && !Players.Any(static player => player.IsUnaware))
            Begin();
    }

    /// <summary>If no opponent comes in time, a bot helps out or the player may go.</summary>
    private void AwaitOpponent()
    {
        if (Kind.IsForStrangers && settings.HasBots)
            matchmaker.TellOfWaiting(this);
        TimeSpan? bot = Kind.IsAgainstBot ? TimeSpan.Zero : settings.HasBots && Kind.GetTimeToBot(Terms) is var (shortest, longest) ? Pause(shortest, longest) : null;
        TimeSpan? end = Kind.GetTimeToAccept(Terms) > 0 ? TimeSpan.FromSeconds(TimeLeftToAccept) : null;
        if (bot is not null && (end is null || bot < end))
            next.Set(bot.Value, () => matchmaker.SeatBot(this));
        else if (end is not null)
            next.Set(end.Value, () => EndChallenge(isRefused: false));
        else
            next.Stop();
    }

    /// <summary>Stops the game where it stands. The next server goes on with it.</summary>
    public Task StopAsync()
    {
        mailbox.Post(() =>
        {
            if (!isAsleep && state is GameState.Toss or GameState.Active)
                Save();
            Close();
        });
        return mailbox.Done;
    }

    public void CloseForGood()
    {
        Close();
        Kind.OnClosed(this);
    }

    private void Close()
    {
        isClosed = true;
        EndInvitations(isTimeOver: false);
        next.Stop();
        clock.Pause();
        mailbox.Close();
    }
}
