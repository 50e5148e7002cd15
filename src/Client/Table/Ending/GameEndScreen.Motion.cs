using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Table;

// All is told within 2.3 seconds, and a click beside the buttons tells it at once. Times count from the moment in which the result appears.
public sealed partial class GameEndScreen
{
    /// <summary>The last checker should be seen to arrive.</summary>
    private const float AppearsAfter = .4f;

    private const float RoomSeconds = .24f, FlightSeconds = .5f, SceneAt = .25f, SceneSeconds = .3f, TitleSeconds = .4f, Rise = 24;
    private const float CoinsAt = .6f, CoinSeconds = .3f, CoinsApart = .04f, LevelAt = .9f;
    private const float CardsAt = 1.1f, CardSeconds = .26f, CardsApart = .08f, ShelfAt = 1.3f;
    private const float ControlsAt = 1.5f, ControlsWorkAt = 1.9f, ControlsWorkAfterClick = .3f, WordsAt = 2.4f;
    private const float LeaveSeconds = .18f, CollectSeconds = .5f;

    /// <summary>Between the two rounds of a tournament the player need not press anything.</summary>
    private const float BracketAfter = 6, FinalAfter = 3;

    private const int Coins = 12;

    private Sequence? motion;
    private Sequence? arrival; // of gold or gems in the purse
    private string? countedRoom; // whose gold the player has seen come or go

    /// <summary>The next game is about to begin.</summary>
    public void Hide()
    {
        arrival?.Kill(complete: true);
        initialized = false;
        opponentsAnswer = null;
        message.Active = false;
        CancelCalls(nameof(Present));
        CancelCalls(nameof(LetControlsWork));
        CancelAutoNextMatch();
        motion?.Kill();
        if (!Active)
            return;
        TakesInput = false;
        WaitlistManager.I.tempPause = false;
        ReturnFaces();
        motion = new Sequence().Append(page.ShiftTo(new Vector2(0, -Rise), LeaveSeconds)).Join(page.FadeTo(0, LeaveSeconds));
        // The search comes over the room; the next game on this table shows behind it.
        if (Stage.Scenes.Active?.Find<MatchingScreen>() is { IsOpen: true } search)
        {
            search.Welcome(selfProfile.ProfileHolder);
            motion.Wait(RoomSeconds);
        }
        else
            motion.Join(room.FadeTo(0, RoomSeconds));
        motion.Call(() => Active = false);
        motion.For(this);
    }

    /// <summary>A click beside the buttons: the player has seen enough, or wants to look longer.</summary>
    public void OnClick(PointerEvent pointer) => ShowAll();

    private void ShowAll()
    {
        if (motion is not { IsPlaying: true })
            return;
        var worked = controls.TakesInput;
        coinLayer.Children.Clear();
        arrival?.Kill(complete: true);
        motion.Kill(complete: true);
        if (worked || !IsCallPlanned(nameof(LetControlsWork)))
            return;
        // The second of two quick clicks still means the motion.
        CancelCalls(nameof(LetControlsWork));
        After(ControlsWorkAfterClick, LetControlsWork, nameof(LetControlsWork));
    }

    private void Present(Action<float>? showBracket)
    {
        Active = TakesInput = true;
        AudioManager.I.PlayEffect(IsFestive ? "game_won" : "game_lost");
        (page.Alpha, page.Shift, room.Alpha) = (1, Vector2.Zero, 0);
        // What is hidden cannot be pressed, and the click that ended the game neither starts another nor buys anything.
        controls.TakesInput = level.TakesInput = cards.TakesInput = shelf.TakesInput = selfProfile.CatchesPointer = opponentProfile.CatchesPointer = false;
        motion = new Sequence();
        motion.Insert(0, room.FadeTo(1, RoomSeconds)).CallAt(RoomSeconds, () => Manager.gameBoard?.ShowPlayerHandlers(false));
        BringPlayers(motion);
        ShowScene(motion);
        MoveGold(motion);
        if (level.Active)
            motion.Insert(LevelAt, level.Add(User!.xp - gameEnd.xp, gameEnd.xp));
        foreach (var (number, card) in cards.Children.Where(static card => card.Active).Index())
            Enter(motion, card, CardsAt + CardsApart * number, CardSeconds);
        if (shelf.Active)
            motion.Insert(ShelfAt, shelf.Appear());
        Enter(motion, controls, ControlsAt, RoomSeconds, rise: 0);
        Enter(motion, belongings, SceneAt, RoomSeconds, rise: 0);
        motion.For(this);
        motion.OnKill(static () => WaitlistManager.Instance?.tempPause = false);
        LetOpponentSpeak();
        if (showBracket == null)
            After(ControlsWorkAt, LetControlsWork, nameof(LetControlsWork));
        else
            After(BracketAfter, () =>
            {
                Hide();
                showBracket(FinalAfter);
            }, nameof(Present));
    }

    private void LetControlsWork()
    {
        controls.TakesInput = level.TakesInput = cards.TakesInput = shelf.TakesInput = true;
        selfProfile.CatchesPointer = opponentProfile.CatchesPointer = PlayerProfile.CanOpen;
        StartCountdown();
    }

    /// <summary>The faces come from their panels at the table, and the pot from between them.</summary>
    private void BringPlayers(Sequence steps)
    {
        selfProfile.ProfileHolder.PutBack();
        opponentProfile.ProfileHolder.PutBack();
        heap.PutBack();
        if (Manager.gameBoard is not GameBoard board)
            return;
        foreach (var (player, profile) in new[] { (selfPlayer, selfProfile), (opponentPlayer, opponentProfile) })
            steps.Insert(0, profile.ProfileHolder.ComeFrom(board.GetPlayerHandler(player.index).dpContainer, FlightSeconds));
        if (DeskPlan.Now != null && board.Stake is { } pot)
            steps.Insert(0, heap.ComeFrom(pot, FlightSeconds));
        else
            Enter(steps, heap, SceneAt, SceneSeconds, rise: 0);
    }

    /// <summary>The table has its own faces and its pot again.</summary>
    private void ReturnFaces()
    {
        if (Manager.gameBoard is not GameBoard board)
            return;
        board.ShowPlayerHandlers(true);
        foreach (var panel in board.playerHandlers)
            panel.dpContainer.Alpha = 1;
        board.Stake?.Alpha = 1;
    }

    private void ShowScene(Sequence steps)
    {
        burst.Turn();
        title.Scale = new Vector2(.6f);
        steps.Insert(SceneAt, title.ScaleTo(1, TitleSeconds).With(Eases.Spring));
        Enter(steps, title, SceneAt, SceneSeconds / 2, rise: 0);
        Enter(steps, centrepiece, SceneAt, SceneSeconds);
        Enter(steps, burst, SceneAt, SceneSeconds, rise: 0);
        foreach (var part in (Node[])[gold, reason, level, .. selfProfile.Additions, .. opponentProfile.Additions])
            Enter(steps, part, SceneAt, SceneSeconds, rise: 0);
        confetti.Restart();
    }

    /// <summary>Coins go from the sum to the winner while it counts. After a heavy loss the loser has more to pay first.</summary>
    private void MoveGold(Sequence steps)
    {
        // Whoever comes back from a rematch that was called off has seen it before.
        var change = !IsOwn || gameData.roomId == countedRoom ? 0 : selfWon ? gameEnd.coinsWon : -gameEnd.coinsLost;
        countedRoom = gameData.roomId;
        // The stake of a rematch that never began may have come back, or the price of a gift that came too late.
        if (IsOwn && Manager.series == null)
            Purse.ShowAll(change);
        if (!gold.Active)
        {
            User?.See(GameCurrencyType.Gold, change);
            return;
        }
        var (winner, loser) = selfWon ? (selfProfile, opponentProfile) : (opponentProfile, selfProfile);
        var at = CoinsAt;
        if (gameEnd.coinsLost > 0 && gameEnd.winType != WinType.Normal)
        {
            steps.CallAt(at, () => Fly(Coins / 2, loser.ProfileHolder, gold));
            at += CoinSeconds;
        }
        ShowGold(0);
        CountIn(at, new EventDataCurrency { type = GameCurrencyType.Gold, grant = change });
        steps.CallAt(at, () => Fly(Coins, gold, winner.ProfileHolder));
        steps.Insert(at, Tween.Run(UserData.CountSeconds, ShowGold));
    }

    /// <summary>Counts gold and gems into the purse on this page. A player who goes on before the end of it has seen all of them.</summary>
    private void CountIn(float after, params IReadOnlyList<EventDataCurrency> won)
    {
        arrival?.Kill(complete: true);
        arrival = new Sequence();
        foreach (var flight in won)
            arrival.Insert(after, User!.CountIn(flight.type, flight.grant));
    }

    /// <summary>What the player takes on this page flies into the purse that it shows. He has it already.</summary>
    public void Receive(IReadOnlyList<EventDataCurrency> won)
    {
        // The answer may come when he is on his way into the next game. There his panel counts it.
        if (!TakesInput)
        {
            CountIn(0, won);
            return;
        }
        foreach (var flight in won)
        {
            var (picture, counter) = flight.type == GameCurrencyType.Gem ? ("gem", gems) : ("coin", purse);
            new CoinStream { Picture = picture, Apart = CoinsApart, Seconds = CollectSeconds }.Fly(coinLayer, flight.originPos, counter.Find<Sprite>()!.WorldPosition);
        }
        CountIn(CollectSeconds, won);
    }

    private void Fly(int count, Node from, Node to)
    {
        if (motion is { IsPlaying: true })
            new CoinStream { Count = count, Apart = CoinsApart, Seconds = CoinSeconds, Fan = 20 }.Fly(coinLayer, from.WorldPosition, to.WorldPosition);
    }

    private static void Enter(Sequence steps, Node node, float at, float seconds, float rise = Rise)
    {
        (node.Alpha, node.Shift) = (0, new Vector2(0, -rise));
        steps.Insert(at, node.FadeTo(1, seconds));
        if (rise > 0)
            steps.Insert(at, node.ShiftTo(Vector2.Zero, seconds).With(Eases.Out));
    }
}
