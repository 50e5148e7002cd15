/*
 * Holds the pass data as one part of the player. Read fills it from the user payload, OnGameEnd
 * adds the dice won, and Count runs the two event clocks down between answers. When a clock runs
 * out, fresh data is asked for, and SetReroZurerData puts it in place of the old.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Passes;

/// <summary>The player's first ammo pass: games win tumbler dice, and these roll the points that lead from tier to tier.</summary>
public sealed class ReroZurer : PlayerPart
{
    public ReroZurerData Data { get; private set; } = new();

    protected override void Read(UserPayload record) => Data = record.reroZurerData ?? new();

    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon) => Data.tumblerDice += result.AmmoRewardOf(AmmoType.ReroZurer);

    public override void Count(double elapsed)
    {
        var isOver = RunsOut(ref Data.secondsToEventEnd, elapsed);
        // The single | lets both clocks run in each call; with || the second would miss the step
        // in which the first ran out.
        if (isOver | RunsOut(ref Data.secondsToStartNextEvent, elapsed))
            Ask(UserPayloadURI.ReroZurerData);
        if (isOver)
            AtEnd(static () =>
            {
                EarnedAmmo.TellOfEnd("RERO_ZURER", AmmoType.ReroZurer, static (game, hasAmmo) => game.IsValidModeForReroZurer(hasAmmo));
                EventManager.I.TriggerEvent(EventType.OnReroZurerOver);
            });
    }

    public void SetReroZurerData(ReroZurerData data, bool notifyListeners = true)
    {
        Data = data;
        if (notifyListeners)
            EventManager.I.TriggerEvent(EventType.ReroZurerDataUpdate);
    }

    public void AddReroZurerPoints(int delta) => Data.reroZurerPoints += delta;

    public bool IsReroZurerCompleted()
    {
        var table = ConfigManager.I.GetConfig<ReroZurerConfig>();
        return table.GetTierForReroZurerPoints(Data.reroZurerPoints) >= table.GetMaxTier();
    }
}
