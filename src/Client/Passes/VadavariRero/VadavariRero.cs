/*
 * Holds the player's propellers and points for this pass, together with two countdowns: to the end
 * of the event and to the start of the next. Read and SetVadavariReroData replace Data as a whole,
 * while OnGameEnd, Count and AddVadavariReroPoints change it in place without raising the update
 * event.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Passes;

/// <summary>The player's second ammo pass: games win propellers, and these roll the points that lead from tier to tier.</summary>
public sealed class VadavariRero : PlayerPart
{
    public VadavariReroData Data { get; private set; } = new();

    protected override void Read(UserPayload record) => Data = record.VadavariReroData ?? new();

    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon) => Data.propeller += result.AmmoRewardOf(AmmoType.VadavariRero);

    public override void Count(double elapsed)
    {
        var isOver = RunsOut(ref Data.secondsToEventEnd, elapsed);
        // The single | runs the second countdown even when the first has just ended; || would skip
        // it for that step. Either end asks for new data, but only the first tells the player that
        // the event is over.
        if (isOver | RunsOut(ref Data.secondsToStartNextEvent, elapsed))
            Ask(UserPayloadURI.VadavariReroData);
        if (isOver)
            AtEnd(static () =>
            {
                EarnedAmmo.TellOfEnd("VADAVARI_RERO", AmmoType.VadavariRero, static (game, hasAmmo) => game.IsValidModeForVadavariRero(hasAmmo));
                EventManager.I.TriggerEvent(EventType.OnVadavariReroOver);
            });
    }

    public void SetVadavariReroData(VadavariReroData data, bool notifyListeners = true)
    {
        Data = data;
        if (notifyListeners)
            EventManager.I.TriggerEvent(EventType.VadavariReroDataUpdate);
    }

    public void AddVadavariReroPoints(int delta) => Data.vadavariReroPoints += delta;

    public bool IsVadavariReroCompleted()
    {
        var table = ConfigManager.I.GetConfig<VadavariReroConfig>();
        return table.GetTierForVadavariReroPoints(Data.vadavariReroPoints) >= table.GetMaxTier();
    }
}
