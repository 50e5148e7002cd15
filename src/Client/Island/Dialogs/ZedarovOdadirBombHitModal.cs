using System.Globalization;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Island;

public enum BombHitResponse
{
    Revived = 0,
    BombBlasted = 1,
    Error = 2,
}

/// <summary>
/// A chest held a bomb. While its fuse burns the player can pay for his bag, or let it go. The fuse waits while he is in the store, and while the server is
/// asked; when it has burned down without a line, the bag is lost as soon as there is one.
/// </summary>
public sealed partial class ZedarovOdadirBombHitModal : IslandDialog<BombHitResponse?>
{
    private const int MostShown = 4;   // gold, gems, hammers and more XP

    private double secondsLeft, wholeTime, lastLook;
    private bool isAsking, isDecided, isLost, isHeard;

    private static ZedarovOdadirManager? Island => ZedarovOdadirManager.Own;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.ZedarovOdadirBombReviveResponse] = data => Decide(((EventData<ZedarovOdadirLevelReviveResponse>)data!).value.ErrorCode, BombHitResponse.Revived);
        eventsToListen[EventType.ZedarovOdadirBombLostResponse] = data => Decide(((EventData<ZedarovOdadirLevelFailedResponse>)data!).value.ErrorCode, BombHitResponse.BombBlasted);
        eventsToListen[EventType.ZedarovOdadirGracePeriodActiveTimerEnd] = _ => CloseModal();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        (isAsking, isDecided, isLost, isHeard, lastLook) = (false, false, false, false, Stage.RealTime);
        revive.Waits = loseItAll.Waits = false;
        if (Island is not { BombGrantUiInfo: { } bomb, Data: { } island })
        {
            CloseModal();
            return;
        }
        secondsLeft = wholeTime = bomb.RevivalTimeInSeconds;
        ShowOffer(bomb, new(island.CurrKittyBagData!.StoredRewards!, island.CurrLevelData!.LevelNum, GetLevelToGoTo(island.CurrLevelData.LevelNum)));
        ShowTime();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        AudioManager.Instance?.StopEffectInLoop();
    }

    /// <summary>Time that the player could not see does not count.</summary>
    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        lastLook = Stage.RealTime;
    }

    protected override void Update()
    {
        base.Update();
        var passed = Stage.RealTime - lastLook;
        lastLook = Stage.RealTime;
        var isInFront = ModalManager.I.IsTopModal(this);
        Hiss(isInFront);
        if (secondsLeft <= 0 || isAsking || isDecided || !isInFront)
            return;
        secondsLeft -= passed;
        ShowTime();
        if (secondsLeft <= 0)
            LoseItAll(isTimeUp: true);
    }

    /// <summary>No player wants to hear it in the store.</summary>
    private void Hiss(bool burns)
    {
        if (burns == isHeard)
            return;
        isHeard = burns;
        if (burns)
            AudioManager.I.PlayEffectInLoop(IslandSounds.Wick);
        else
            AudioManager.I.StopEffectInLoop();
    }

    private void ShowTime()
    {
        var left = (int)Math.Ceiling(Math.Max(0, secondsLeft));
        seconds.Text = string.Create(CultureInfo.InvariantCulture, $"0:{left:00}");
        fuse.Remaining = wholeTime > 0 ? (float)(secondsLeft / wholeTime) : 1;
    }

    private void OnClickRevive()
    {
        if (isAsking || isLost || Island?.BombGrantUiInfo is not { } bomb)
            return;
        if (!UserManager.I.userData!.IsGemSufficient(bomb.RevivalCostInGems))
        {
            ModalManager.I.OpenStoreModal(StoreType.Gem, StoreSource.InGameGemButton);
            return;
        }
        isAsking = revive.Waits = true;
        ZedarovOdadirManager.Revive(this, static () => { }, GoOn);
    }

    private void LoseItAll(bool isTimeUp)
    {
        if (isAsking || isLost)
            return;
        (isAsking, isLost) = (true, isTimeUp);
        loseItAll.Waits = true;
        ZedarovOdadirManager.LoseAll(this, isTimeUp, static () => { }, GoOn);
    }

    /// <summary>There was no answer. It may still come, and ends this then; until that the player has his choice again, if there is time left.</summary>
    private void GoOn()
    {
        isAsking = isLost;
        revive.Waits = false;
        loseItAll.Waits = isLost;
        lastLook = Stage.RealTime;
    }

    private void Decide(int error, BombHitResponse answer)
    {
        if (isDecided)
            return;
        isDecided = true;
        Answer = error == 0 ? answer : BombHitResponse.Error;
        CloseModal();
    }

    private static int GetLevelToGoTo(int level) => ZedarovOdadirManager.Table.CheckPointLevels?.Where(checkpoint => checkpoint <= level).DefaultIfEmpty(1).Max() ?? 1;

    /// <summary>What the player stands to lose.</summary>
    private sealed record IslandPosition(IReadOnlyList<GameRewardsInfo> Bag, int Level, int LevelToGoTo);
}
