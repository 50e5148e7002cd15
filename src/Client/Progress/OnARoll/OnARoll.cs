/*
 * Keeps the player's wins in the event and derives its state from them. Data arrives whole through
 * Read or SetOnARollData, and games change it in between. Count runs both timers down; when one
 * ends, it clears the counters and asks for new data.
 */
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Progress;

public enum OnARollState
{
    Locked = 0,
    Inactive = 1,
    Running = 2,
    Complete = 3,
}

/// <summary>The event that rewards three wins in a row.</summary>
public sealed class OnARoll : PlayerPart
{
    private const int MaxOnARollWins = 3;

    public OnARollData Data { get; private set; } = new();

    protected override void Read(UserPayload record) => Data = record.onARollData ?? new();

    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        if (config.IsValidConfigForOnARoll() && IsOnARollEventActive())
            CountGame(hasWon);
        // The result's recover count is taken over even from a game that did not count for the
        // event.
        OnGameQuit(result);
    }

    public override void OnGameQuit(GameEnd result)
    {
        if (result.onARollData is { } recovered)
            Data.recoverCount = recovered.recoverCount;
    }

    public override void Count(double elapsed)
    {
        // The single | runs both timers on each call. With ||, the start timer would miss the time
        // of the call in which the end runs out.
        if (!(RunsOut(ref Data.nextEndTime, elapsed) | RunsOut(ref Data.nextStartTime, elapsed)))
            return;
        ResetOnARollData();
        Ask(UserPayloadURI.OnARollData);
    }

    public void SetOnARollData(OnARollData data)
    {
        Data = data;
        EventManager.I.TriggerEvent(EventType.OnARollUpdate);
    }

    public void ResetOnARollData()
    {
        Data.previousWinCount = Data.winCount = Data.recoverCount = 0;
        Data.canRecover = false;
    }

    public bool IsOnARollEventActive() => FeatureManager.I.IsFeatureUnlocked(FeatureType.ON_A_ROLL) && Data.nextEndTime > 0;

    /// <summary>
    /// winCount may grow beyond three, so it is capped here: 5 wins read as 3, which
    /// GetOnARollState needs to find Complete.
    /// </summary>
    public int GetOnARollWinCount() => IsOnARollEventActive() ? Math.Min(Data.winCount, MaxOnARollWins) : 0;

    public OnARollState GetOnARollState()
    {
        if (!FeatureManager.I.IsFeatureUnlocked(FeatureType.ON_A_ROLL))
            return OnARollState.Locked;
        if (!IsOnARollEventActive())
            return OnARollState.Inactive;
        return GetOnARollWinCount() == MaxOnARollWins ? OnARollState.Complete : OnARollState.Running;
    }

    /// <summary>Only a full count can be lost.</summary>
    private void CountGame(bool hasWon)
    {
        // Must come before winCount changes, since the state is derived from it. A loss at 3 wins
        // can be recovered and sets the count to 0; a loss at 2 leaves it at 2.
        Data.canRecover = !hasWon && GetOnARollState() == OnARollState.Complete;
        if (Data.canRecover)
        {
            Data.winCount = 0;
            return;
        }
        if (hasWon)
            Data.winCount++;
        Data.previousWinCount = Data.winCount;
    }
}
