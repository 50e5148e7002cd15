using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Rules.Bots;

namespace Ruzizezare.Client.Game;

/// <summary>
/// A game scene without a picture, for games that no person watches: every animation is over at once, and the seats of people are played by
/// <see cref="Play"/>.
/// </summary>
public sealed class InstantBoard : Scene, IGameBoard, IGameEndScreen
{
    /// <summary>Chooses a move for a person's seat. Null takes the last one back instead, and then it is asked again.</summary>
    public Func<RuzizezareEngine, BotTurn, MoveInfo?> Play { get; set; } = static (_, turn) => turn.ChooseByScore();

    /// <summary>Whether a person pays for other dice.</summary>
    public Func<GameData, bool> WantsOtherDice { get; set; } = static _ => false;

    /// <summary>Whether a person offers to double the stake before rolling.</summary>
    public Func<GameData, bool> WantsToDouble { get; set; } = static _ => false;

    /// <summary>Whether a person accepts a double.</summary>
    public Func<GameData, bool> AcceptsDouble { get; set; } = static _ => true;

    /// <summary>What the end screen shows.</summary>
    public GameEnd? Result { get; private set; }

    public bool moveReversed { get; set; }
    public bool isTokenMoving => false;

    private static GameManager Manager => GameManager.I;
    private static GameData Game => Manager.gameData!;
    private static RuzizezareEngine Engine => Manager.gameEngine!;

    /// <summary>The player still has to choose between the dice and others.</summary>
    public bool IsUndoActive { get; private set; }

    public void Toss(Toss toss)
    {
        if (Manager.gameConfiguration!.isRemoteGame)
        {
            Soon(Manager.OnTossDone);
            return;
        }
        foreach (var player in Game.GetPlayers())
            Engine.DiceClicked(player.index);
        Soon(() =>
        {
            int[] dice = toss.dices!;
            if (dice[0] == dice[1])
            {
                Manager.StartToss(new Toss { dices = [Stage.Random.RollDie(), Stage.Random.RollDie()] });
                return;
            }
            Manager.OfflineGameStart(dice[0] > dice[1] ? 0 : 1);
            Manager.OnTossDone();
        });
    }

    public void StartGame(int index) => StartTurn(index);

    public void SwitchTurn(int index, int lastIndex) => StartTurn(index);

    public void SetReserve(int index, float timeLeft)
    {
    }

    public void EnableDiceRoll(int index) => StartTurn(index);

    public void RollDice(int index, List<int> dices) => Soon(() => Engine.RollComplete(index, Game.timeLeft));

    public void ActivateTokens(int playerIndex, Dictionary<int, List<int>> tokens)
    {
        if (!IsUndoActive)
            Soon(() =>
            {
                if (Play(Engine, new BotTurn(Game, playerIndex)) is { } move)
                    Engine.PlayToken(playerIndex, move.TokenIndex, move.Steps);
            });
    }

    public void MoveToken(TokenMove move, Action moved)
    {
        moveReversed = false;
        moved();
        PressDone();
    }

    public void ReverseMove(TokenMove move, Action moved)
    {
        moveReversed = true;
        moved();
    }

    public void ReStartTurn(int index) => PressDone();

    /// <summary>The clock of a turn stops for an offer to double, and goes on when both have agreed.</summary>
    public void PauseTimer(int index)
    {
        if (Game.isDoubleActive && Game.GetPlayer(index) is { playerType: not PlayerType.Self })
            AnswerDouble();
    }

    public void ResumeTimer(int index, float? left)
    {
        if (Game.GetPlayer(index) is { playerType: PlayerType.Self })
            Soon(() => Roll(index));
    }

    public void ResumeDouble(bool self)
    {
        if (!self)
            AnswerDouble();
    }

    public void EnableUndo(int cost, float seconds)
    {
        IsUndoActive = true;
        Soon(() =>
        {
            IsUndoActive = false;
            Engine.Undo(WantsOtherDice(Game));
        });
    }

    public void UpdateUndoHandler(bool activate) => Soon(() => Engine.RollComplete(Game.activeIndex, Game.timeLeft));

    public void Initialize(GameEnd result, Action<float>? showBracket)
    {
        Result = result;
        showBracket?.Invoke(0);
    }

    private void PressDone()
    {
        if (Manager.gameData is { previousMovesData: [.., var last] } && !Game.IsGameOver()
            && Game.GetPlayer(last.activeIndex) is { playerType: PlayerType.Self } && Engine.CanSwitchTurn())
            Soon(Manager.OnTurnEnd);
    }

    private void StartTurn(int index)
    {
        if (Game.IsPlayerBlocked(index))
            Soon(Engine.SwitchTurn);
        else if (Game.GetPlayer(index)!.playerType == PlayerType.Bot)
            Manager.gameAI!.RollDice(index);
        else if (Game.GetPlayer(index)!.playerType == PlayerType.Self)
            Soon(() =>
            {
                if (Game.isDoubleActive)
                    return;
                if (WantsToDouble(Game))
                    Manager.SendDouble(offered: true);
                else
                    Roll(index);
            });
    }

    private static void Roll(int index)
    {
        if (Engine.DiceClicked(index) != null)
            Engine.RollComplete(index, Game.timeLeft);
    }

    private void AnswerDouble() => Soon(() => Manager.SendDouble(accepted: AcceptsDouble(Game)));

    /// <summary>People act in the next frame; without any pause a whole game would be one call within another.</summary>
    private static void Soon(Action action) => Manager.Later(0, () =>
    {
        if (Manager.gameState != GameState.Reconnecting)
            action();
    });
}
