using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// How a game opens: the board comes in, the checkers fly to their places, and the dice decide who begins.
public sealed partial class GameBoard
{
    private const float BoardFall = .46f, BoardSettling = .16f, BoardHeight = 70, BoardBounce = 4;
    private const float TokenFlight = .3f, TokenInterval = .06f, TokenDistance = 600, TokenDistanceAtDesk = 60;
    private const float TossPause = .7f, DrawPause = 1.1f;

    /// <summary>The checkers come in with the board, and lie as soon as it does.</summary>
    private const float TokensAfterBoard = .1f;

    private readonly List<PlayerHandler> tossCompletedPlayer = [];
    private bool boardPlacementShown, tokenPlacementShown;

    /// <summary>The board is on its way, or the checkers are.</summary>
    private bool isBoardComing, isPlacing;

    /// <summary>Waits for both.</summary>
    private Toss? nextToss;

    /// <summary>Waits for the board.</summary>
    private Action? afterEntry;

    /// <summary>Brings the board in when the scene opens, or when it is to be shown again.</summary>
    public void ShowBoardPlacement(bool showAgain)
    {
        if (boardPlacementShown && !showAgain)
            return;
        isBoardComing = true;
        AudioManager.I.PlayEffect(AudioClipNames.boardEntry);
        Alpha = 0;
        Tween.Run(BoardFall, t =>
        {
            Alpha = Math.Min(1, t * 3);
            Shift = new Vector2(0, BoardHeight * (1 - t));
        }).With(Eases.InQuad).For(this).OnDone(() => Tween.Run(BoardSettling, t => Shift = new Vector2(0, BoardBounce * MathF.Sin(t * MathF.PI)))
            .With(Eases.Linear).For(this).OnDone(OnBoardEntryAnimationOver));
        After(TokensAfterBoard, TakeTokens);
    }

    public void AfterEntry(Action action)
    {
        if (isBoardComing)
            afterEntry = action;
        else
            action();
    }

    public void ShowBoard(bool show) => Alpha = show ? 1 : 0;

    /// <summary>Lets the checkers fly to their places, as soon as there is a board.</summary>
    public void ShowTokenPlacement()
    {
        if (tokenPlacementShown || !boardPlacementShown)
            return;
        tokenPlacementShown = true;
        isPlacing = true;
        ShowPlayerHandlers(true);
        foreach (var holder in holders)
            AnimateSamePointTokens(holder, token => FindWayIn(token.Spot));
    }

    /// <summary>From beside the board; or over its nearer edge, where something else stands beside it.</summary>
    private Vector2 FindWayIn(Vector2 spot) => isAtDesk
        ? spot with { Y = spot.Y < BoardPlan.Middle ? -TokenDistanceAtDesk : BoardPlan.Height + TokenDistanceAtDesk }
        : spot with { X = spot.X < BoardPlan.Bar ? -TokenDistance : BoardPlan.Width + TokenDistance };

    public void ShowPlayerHandlers(bool show)
    {
        FeatureLogger.Log(FeatureLogger.Feature.MatchmakingAnimations, "Show player handlers");
        foreach (var player in playerHandlers)
            player.Active = show;
    }

    public void ShowAllTokens(bool show)
    {
        foreach (var holder in holders)
            foreach (var token in holder.tokens)
                token.Active = show;
    }

    /// <summary>Throws a die for each player. The dice wait until the checkers have found their places.</summary>
    public void Toss(Toss toss)
    {
        if (isBoardComing || isPlacing)
        {
            nextToss = toss;
            return;
        }
        foreach (var player in Game!.GetPlayers())
            GetPlayerHandler(player.index).RollToss(toss.dices![player.index]);
        if (IsRemoteGame)
            OnTossDone(toss);
    }

    /// <summary>A die of a toss on the device lies still. With the other player's the toss is decided.</summary>
    public void OnOnePlayerToss(PlayerHandler player)
    {
        if (!tossCompletedPlayer.Contains(player))
            tossCompletedPlayer.Add(player);
        if (tossCompletedPlayer.Count < 2)
            return;
        tossCompletedPlayer.Clear();
        OnTossDone(new Toss { dices = [Game!.GetToss(0), Game.GetToss(1)] });
    }

    private void TakeTokens()
    {
        boardPlacementShown = true;
        if (Game?.GetPlayers().ToArray() is not [var first, var second])
            return;
        if (Manager.gameState == GameState.Active && first.turnCount + second.turnCount > 0)
        {
            tokenPlacementShown = true;
            ShowAllTokens(true);
        }
        else
            ShowTokenPlacement();
    }

    private void OnBoardEntryAnimationOver()
    {
        isBoardComing = false;
        afterEntry?.Invoke();
        afterEntry = null;
        if (!isPlacing && Game?.GetPlayers().Count() == 2)
            OnLaidOut();
    }

    /// <summary>The checkers of a stack come in one after another, those of all stacks together.</summary>
    private void AnimateSamePointTokens(TokenHolder holder, Func<TokenHandler, Vector2> from)
    {
        foreach (var (i, token) in holder.tokens.Index())
            token.FlyIn(from(token), i * TokenInterval, TokenFlight, () =>
            {
                AudioManager.I.PlayEffect(AudioClipNames.tokenEntry);
                if (isTokenMoving)
                    return;
                isPlacing = false;
                if (!isBoardComing)
                    OnLaidOut();
            });
    }

    /// <summary>Board and checkers lie still.</summary>
    private void OnLaidOut()
    {
        TellOfOpening();
        if (nextToss is not { } toss)
            return;
        nextToss = null;
        // On a slow machine the game may have begun meanwhile.
        if (Manager.gameState == GameState.Toss)
            Toss(toss);
    }

    private void OnTossDone(Toss toss)
    {
        var game = Game!;
        Manager.Later(TossPause, () => ShowTossResult(game, toss.dices!));
    }

    private void ShowTossResult(GameData game, int[] dices)
    {
        var self = Math.Max(0, game.GetSelfIndex());
        if (dices[0] == dices[1])
        {
            Say("TOSS_DRAW");
            // The equal dice lie there for as long as it takes to read why they are thrown again.
            if (!IsRemoteGame)
                Manager.Later(DrawPause, () => Manager.StartToss(new Toss { dices = [Stage.Random.RollDie(), Stage.Random.RollDie()] }));
            return;
        }
        tossJustEnded = true;
        var winner = dices[0] > dices[1] ? 0 : 1;
        // The lesson speaks for itself.
        if (Lesson == null)
            TellWhoBegins(winner, self);
        GetPlayerHandler(1 - self).PointAtBoards();
        if (IsRemoteGame)
            return;
        Manager.OfflineGameStart(winner);
        Manager.OnTossDone();
    }

    private void TellWhoBegins(int winner, int self)
    {
        if (Config!.isSpectator || !IsRemoteGame && !Config.againstAI)
            Say(LocaleManager.I.GetLocaleString("X_WON_TOSS", ("XYZ_NAME", Game!.GetPlayer(winner)?.name ?? "")));
        else if (winner != self)
            Say("OPPO_WON_TOSS");
        else if (!Explain(TrackerType.OnbGameObjective, static () => Say("YOU_WON_TOSS")))
            Say("YOU_WON_TOSS");
    }

    /// <summary>The board shows it, too: a player who is asked something is left to read that.</summary>
    private static void Say(string message, bool isOfTurn = false)
    {
        if (!ModalManager.I.IsScreenCovered)
            ModalManager.I.OpenFloatMessage(message, isOfTurn: isOfTurn);
    }
}
