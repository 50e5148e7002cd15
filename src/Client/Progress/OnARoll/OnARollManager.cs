/*
 * Holds the player's data for the roll event and answers what the cards, widgets and modals ask of
 * it: state, capped win count, price and free rerolls. Data comes from the user record, is counted
 * forward at the end of a game and is replaced by the server's version when one arrives. Count
 * runs the event's clocks down and asks for new data when one expires. SetOnARollData raises
 * OnARollUpdate, while Read, OnGameEnd and ResetOnARollData change the data without an event.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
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
public sealed class OnARollManager : PlayerPart
{
    private static OnARollConfig Table => ConfigManager.I.GetConfig<OnARollConfig>();

    public OnARollData Data { get; private set; } = new();

    protected override void Read(UserPayload record) => Data = record.onARollData ?? new();

    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        // The game must have started during the event, have a valid configuration, and end while
        // the event is still active.
        if (result.wasOnARollLiveAtStart && config.IsValidConfigForOnARoll() && IsOnARollEventActive())
            Data.Count(hasWon);
        // The server's own count has the last word.
        if (result.onARollData is { } counted)
            Data = counted;
    }

    public override void OnMissedGame(UserPayload record) => SetOnARollData(record.onARollData ?? Data);

    public override void Count(double elapsed)
    {
        // The single | is needed: || would skip the second clock whenever the first ran out, and
        // nextStartTime would miss that step.
        if (!(RunsOut(ref Data.nextEndTime, elapsed) | RunsOut(ref Data.nextStartTime, elapsed)))
            return;
        // Cleared before asking, so wins of the old event do not stand while the answer is on its
        // way.
        ResetOnARollData();
        Ask(UserPayloadURI.OnARollData);
    }

    public void SetOnARollData(OnARollData data)
    {
        Data = data;
        EventManager.I.TriggerEvent(EventType.OnARollUpdate);
    }

    /// <summary>The roll that the last game has ended can be bought back now.</summary>
    public bool CanRecover() => Data.canRecover && IsOnARollEventActive() && Data.nextEndTime > Table.recoverBeforeEndInSeconds;

    public long GetRecoverCost() => Table.GetRecoverCost(Data.currentEventID, Data.recoverCount);

    public int GetFreeRerollCount() => Table.GetFreeRerollCountForEvent(Data.currentEventID);

    /// <summary>The server has taken the price.</summary>
    public void Recover(OnARollRecover answer)
    {
        if (answer.errorCode != 0)
        {
            // A refusal still updates recoverCount, because GetRecoverCost depends on it; the rest
            // of the data stays.
            Data.recoverCount = answer.onARollData?.recoverCount ?? Data.recoverCount;
            return;
        }
        SetOnARollData(answer.onARollData ?? Data);
        EventManager.I.TriggerEvent(EventType.OnARollRecovered);
    }

    /// <summary>Reminds a player who knows the event that it runs, once a day. The lobby asks for it by no check: only testers do.</summary>
    public void CheckForOnARollPriorityPopup()
    {
        var today = ClockTime.LocalNow.Day;
        if (GamePrefs.GetInt(Prefs.LastOnARollPopupSeen) == today || IntroductionMemory.IsNew(Prefs.OnARollFTUE) || !IsOnARollEventActive())
            return;
        WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, () =>
        {
            // Noted when the queued action runs, not when it is queued, so a popup that never
            // opens does not use up the day.
            GamePrefs.SetInt(Prefs.LastOnARollPopupSeen, today);
            GamePrefs.Flush();
            ModalManager.I.OpenModal(ModalNames.OnARollModal);
        });
    }

    public void ResetOnARollData()
    {
        // The clocks and the event ID are kept.
        Data.previousWinCount = Data.winCount = Data.recoverCount = 0;
        Data.canRecover = false;
    }

    public bool IsOnARollEventActive() => FeatureManager.I.IsFeatureUnlocked(FeatureType.ON_A_ROLL) && Data.nextEndTime > 0;

    /// <summary>
    /// Winning on past the maximum does not overfill a rail: with a maximum of 3, winCount 5 gives
    /// 3. An inactive event gives 0 whatever the data holds.
    /// </summary>
    public int GetOnARollWinCount() => IsOnARollEventActive() ? Math.Min(Data.winCount, Streaks.MaxOnARollWins) : 0;

    public OnARollState GetOnARollState()
    {
        // Locked is tested first, since a locked feature also counts as not active and would
        // otherwise read as Inactive.
        if (!FeatureManager.I.IsFeatureUnlocked(FeatureType.ON_A_ROLL))
            return OnARollState.Locked;
        if (!IsOnARollEventActive())
            return OnARollState.Inactive;
        return GetOnARollWinCount() == Streaks.MaxOnARollWins ? OnARollState.Complete : OnARollState.Running;
    }
}
