using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Rules;

// The toss, the turns and their dice.
public sealed partial class GameData
{
    public void StartToss(Toss toss)
    {
        undoDisabled = false;
        tosses.AddRange(toss.dices ?? []);
        foreach (var player in GetPlayers())
            player.StartToss(toss);
    }

    /// <summary>A seat's die of the last toss; 0 before the first.</summary>
    public int GetToss(int index) => tosses.ElementAtOrDefault(tosses.Count - 2 + index);

    /// <summary>Begins play. False when the seat that is to begin is empty.</summary>
    public bool StartGame(GameStart start)
    {
        activeIndex = start.activeIndex;
        turnTime = timeLeft = start.turnTime;
        undoDisabled = start.undoDisabled;
        nextDoubleBet = start.nextDoubleBet;
        if (GetActivePlayer() is not { } player)
            return false;
        player.turnCount = 1;
        isFirstRoll = true;
        player.StartTurn(start.dices);
        return true;
    }

    /// <summary>Hands the turn over and returns the seat that had it.</summary>
    public int SwitchTurn(TurnSwitch turn)
    {
        int previous = activeIndex;
        if (turn.penaltyTimeLeft is { } reserve)
            GetActivePlayer()?.penaltyTimeLeft = reserve;
        activeIndex = turn.activeIndex;
        isFirstRoll = false;
        timeLeft = turnTime;
        nextUndoCost = turn.nextUndoCost;
        nextDoubleBet = turn.nextDoubleBet;
        EarnAmmo(turn.ammoDelta);
        ChangeAmmo(turn.ammoDataChange);
        if (GetActivePlayer() is { } player)
        {
            player.turnCount = turn.turnCountActiveUser;
            player.showIAA = turn.ShowIAAInTurn;
            player.CanShowAdBasedReRoll = turn.CanShowAdBasedReRoll;
            player.showRerollNudge = turn.rerollNudge;
            player.StartTurn(turn.dices);
        }
        return previous;
    }

    /// <summary>The next two dice of a game on the device: the first roll plays the dice of the toss, the player's own die first.</summary>
    public int[] GetNextRolls(int index, Random random, bool tossAsFirstRoll = true) =>
        isFirstRoll && tossAsFirstRoll ? [GetToss(index), GetToss(1 - index)] : [random.RollDie(), random.RollDie()];

    /// <summary>Reveals a player's dealt dice and returns them.</summary>
    public List<int> RollDice(int index) => GetPlayer(index)?.RollDices(canUndo: true) ?? [];

    /// <summary>Deals more dice and reveals them.</summary>
    public List<int> RollExtraDice(int index, int[] dices)
    {
        GetPlayer(index)?.AddDices(dices);
        return RollDice(index);
    }

    public void UpdateDice(int index, int[]? dices) => GetPlayer(index)?.UpdateDice(dices);

    public void UpdateOnUndoAck(UndoAck ack)
    {
        nextUndoCost = ack.nextUndoCost;
        totalGameUndoCheck = ack.totalGameUndoCheck;
        totalGameUndoLeft = ack.totalGameUndoLeft;
        freeRerollCount = ack.freeRerollCounts;
    }

    /// <summary>Turns in which the local player may still re-roll.</summary>
    public int GetUndoLeft() => maxUndoCount - (GetPlayer(selfIndex)?.undoCount ?? 0);
}
